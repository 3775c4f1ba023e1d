import startSqlite, { type Database } from '@sqlite.org/sqlite-wasm';
import { answerCalls } from '../workerCalls';
import { runAll, type Statement } from './statements';

/** How long a window that was closed or loaded anew may still hold the file. */
const PATIENCE = 3000;

let file: Promise<Database> | undefined;

answerCalls(async (statements: Statement[]) => runAll(await (file ??= open()), statements));

async function open() {
  await holdAlone();
  const { installOpfsSAHPoolVfs } = await startSqlite();
  // Without `preserveOnInitFailure` a file that can't be opened would be deleted.
  const { OpfsSAHPoolDb } = await installOpfsSAHPoolVfs({ preserveOnInitFailure: true });
  return new OpfsSAHPoolDb('/app.db');
}

/** Only one window can have the file. This one has it until the worker ends. */
const holdAlone = () =>
  new Promise<void>((resolve, reject) => {
    const untilTheEnd = () => {
      resolve();
      return new Promise<never>(() => {});
    };
    navigator.locks.request('app.db', { signal: AbortSignal.timeout(PATIENCE) }, untilTheEnd).catch(reject);
  });
