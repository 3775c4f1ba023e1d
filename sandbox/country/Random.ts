import { createHash } from 'node:crypto';

/** Random choices that are the same each time for the same name. */
export class Random {
  #state: number;

  constructor(name: string) {
    this.#state = createHash('sha256').update(name).digest().readUInt32LE();
  }

  /** From `from` to `to`, both included. */
  whole(from: number, to: number) {
    this.#state = (this.#state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.#state ^ (this.#state >>> 15), 1 | this.#state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return from + (((mixed ^ (mixed >>> 14)) >>> 0) % (to - from + 1));
  }

  pick<Item>(items: readonly Item[]) {
    return items[this.whole(0, items.length - 1)]!;
  }

  digits(length: number) {
    return Array.from({ length }, () => this.whole(0, 9)).join('');
  }
}
