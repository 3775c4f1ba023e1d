import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { type AddressInfo, connect, createServer } from 'node:net';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { fileURLToPath } from 'node:url';

/**
 * The folder in which a server keeps its state: `sandbox/data`, or the one that `DATA` names. Two servers on one folder
 * would overwrite each other's people, so the second one says so and ends.
 */
export async function dataFolder() {
  const folder = process.env.DATA ?? fileURLToPath(new URL('./data', import.meta.url));
  await mkdir(folder, { recursive: true });
  const file = join(folder, 'in-use');
  if (await isAnswered(await readFile(file, 'utf8').catch(() => ''))) {
    console.error(`Another server uses ${folder}. End that one first, or name another folder: DATA=/tmp/zef npm start`);
    process.exit(1);
  }
  // The next server asks this port for the word. It falls silent when this process ends, also by a crash.
  const word = randomUUID();
  const server = createServer((socket) => socket.end(word)).listen(0, '127.0.0.1');
  await once(server, 'listening');
  server.unref();
  await writeFile(file, `${(server.address() as AddressInfo).port} ${word}`);
  return folder;
}

async function isAnswered(note: string) {
  const [port, word] = note.split(' ');
  if (!word) return false;
  const socket = connect(Number(port), '127.0.0.1');
  // By now the port may belong to a program that waits for a question.
  socket.setTimeout(1000, () => socket.destroy());
  return (await text(socket).catch(() => '')) === word;
}
