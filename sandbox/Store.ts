import { mkdir, open, readFile, rename } from 'node:fs/promises';
import { join } from 'node:path';

/** Keeps one record in one file. Even after a crash the file is complete: it holds the old record or the new one. */
export class Store<Content extends object> {
  #saved: Promise<void> = Promise.resolve();
  #next: Promise<void> | undefined;

  private constructor(
    private readonly file: string,
    private readonly seed: () => Content,
    readonly content: Content,
  ) {}

  static async open<Content extends object>(folder: string, seed: () => Content) {
    await mkdir(folder, { recursive: true });
    const file = join(folder, 'bank.json');
    // Only a missing file means a new record. If an existing one can't be read, the next save would overwrite it.
    const text = await readFile(file, 'utf8').catch((error: NodeJS.ErrnoException) => {
      if (error.code === 'ENOENT') return '{}';
      throw error;
    });
    return new Store(file, seed, { ...seed(), ...(JSON.parse(text) as Partial<Content>) });
  }

  /** Resolves when the record as it is now is in the file. All calls during one write share the next write. */
  save() {
    this.#next ??= this.#saved
      .catch(() => undefined)
      .then(async () => {
        this.#next = undefined;
        await this.#write();
      });
    this.#saved = this.#next;
    return this.#saved;
  }

  reset() {
    Object.assign(this.content, this.seed());
    return this.save();
  }

  async #write() {
    const file = await open(`${this.file}.new`, 'w');
    try {
      await file.writeFile(JSON.stringify(this.content));
      await file.sync();
    } finally {
      await file.close();
    }
    await rename(`${this.file}.new`, this.file);
  }
}
