import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { newToken } from './logins';
import { Refusal } from './wire/Refusal';

/** Photos, each in a file of its own: the state's file is written whole at every change. */
export class Photos {
  constructor(private readonly folder: string) {}

  /** Keeps a JPEG picture in base64, and gives the name under which it is kept. */
  async add(base64: string) {
    const picture = Buffer.from(base64, 'base64');
    if (picture.toString('hex', 0, 3) !== 'ffd8ff') throw new Refusal('ValidationException');
    const name = newToken();
    await mkdir(this.folder, { recursive: true });
    await writeFile(this.#file(name), picture);
    return name;
  }

  read(name: string) {
    return readFile(this.#file(name), 'base64');
  }

  async remove(name: string) {
    await rm(this.#file(name), { force: true });
  }

  async clear() {
    await rm(this.folder, { recursive: true, force: true });
  }

  #file(name: string) {
    return join(this.folder, `${name}.jpg`);
  }
}
