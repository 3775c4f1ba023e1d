import { EventEmitter, once } from 'node:events';
import { Refusal } from './Refusal';

/** One answer, or one after another as a stream. */
export type Result = object | void | AsyncIterable<object>;

/** An answer in a form that can be kept in a file. */
export interface KeptAnswer {
  at: number;
  status: number;
  isStream: boolean;
  parts: string[];
}

const isStream = (result: Result): result is AsyncIterable<object> => !!result && Symbol.asyncIterator in result;

/**
 * The answer to one request. The work runs once and to its end, even if the connection breaks. When the same request
 * comes again, it gets the same answer.
 */
export class Answer {
  #told: number;
  #hasEnded: boolean;
  #failure: unknown;
  #progress = new EventEmitter().setMaxListeners(0);

  private constructor(
    readonly kept: KeptAnswer,
    hasEnded: boolean,
  ) {
    this.#told = hasEnded ? kept.parts.length : 0;
    this.#hasEnded = hasEnded;
  }

  static again(kept: KeptAnswer) {
    return new Answer(kept, true);
  }

  /** Each part is sent only once `save` has written the state: a payment that was confirmed survives a crash. */
  static to(work: () => Result | Promise<Result>, encode: (part: object) => string, save: () => Promise<void>) {
    const answer = new Answer({ at: Date.now(), status: 200, isStream: false, parts: [] }, false);
    void answer.#follow(work, encode, save);
    return answer;
  }

  /** The parts as they come. `kept.status` is known once the first one is there. */
  async *parts() {
    for (let index = 0; ; index++) {
      while (index >= this.#told && !this.#hasEnded) await once(this.#progress, 'progress');
      if (index >= this.#told) break;
      yield this.kept.parts[index]!;
    }
    if (this.#failure) throw this.#failure;
  }

  async #follow(work: () => Result | Promise<Result>, encode: (part: object) => string, save: () => Promise<void>) {
    const tell = async (part: string) => {
      this.kept.parts.push(part);
      await save();
      this.#told++;
      this.#progress.emit('progress');
    };
    try {
      const result = await work();
      this.kept.isStream = isStream(result);
      if (isStream(result)) for await (const part of result) await tell(`${encode(part)}\n`);
      else await tell(encode(result ?? {}));
    } catch (error) {
      if (this.#told) this.#failure = error;
      else await this.#refuse(error, tell);
    }
    this.#hasEnded = true;
    this.#progress.emit('progress');
  }

  async #refuse(error: unknown, tell: (part: string) => Promise<void>) {
    const { status, body } = Refusal.from(error);
    this.kept.status = status;
    this.kept.isStream = false;
    this.kept.parts = [];
    try {
      await tell(JSON.stringify(body));
    } catch (failure) {
      this.#failure = failure;
    }
  }
}
