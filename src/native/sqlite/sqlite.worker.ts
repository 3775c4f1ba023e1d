import startSqlite, { type Database } from '@sqlite.org/sqlite-wasm';
import wasm from '@sqlite.org/sqlite-wasm/sqlite3.wasm?url';
import { answerCalls } from '../workerCalls';
import { IN_OTHER_WINDOW, NO_FILES, runAll, type Statement } from './statements';
import { warn } from '../warn';

/** How long a window that was closed or loaded anew may still hold the file. */
const PATIENCE = 3000;

let file: Promise<Database> | undefined;

answerCalls(async (statements: Statement[]) => runAll(await (file ??= open()), statements));

async function open() {
  await assureFiles();
  const [{ installOpfsSAHPoolVfs }] = await Promise.all([startSqlite(), holdAlone()]);
  // Without `preserveOnInitFailure` a file that can't be opened would be deleted.
  const { OpfsSAHPoolDb } = await installOpfsSAHPoolVfs({ preserveOnInitFailure: true });
  keepCode().catch(warn);
  return new OpfsSAHPoolDb('/app.db');
}

async function assureFiles() {
  try {
    await navigator.storage.getDirectory();
  } catch (failure) {
    throw new Error(NO_FILES, { cause: failure });
  }
}

/**
 * SQLite is too large to be fetched for people who never use it. Those who do can open the file without a network from then
 * on: the service worker answers from this cache, and adds newer versions to its own.
 */
async function keepCode() {
  const files = [location.href, wasm];
  const known = await Promise.all(files.map((file) => caches.match(file, { ignoreVary: true })));
  if (!known.every(Boolean)) await (await caches.open('database')).addAll(files);
}

/** Only one window can have the file. This one has it until the worker ends. */
const holdAlone = () =>
  new Promise<void>((resolve, reject) => {
    const untilTheEnd = () => {
      resolve();
      return new Promise<never>(() => {});
    };
    navigator.locks
      .request('app.db', { signal: AbortSignal.timeout(PATIENCE) }, untilTheEnd)
      .catch(() => reject(new Error(IN_OTHER_WINDOW)));
  });
