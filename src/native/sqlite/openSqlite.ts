import { WorkerCalls } from '../workerCalls';
import type { Statement } from './statements';
import { warn } from '../warn';

/** Runs all statements or, if one fails, none. Returns the rows of the last. */
export type Run = <Row>(...statements: Statement[]) => Promise<Row[]>;

/**
 * Opens the SQLite file in the browser's private storage, and lets `prepare` bring its tables up to date. If that fails,
 * or another window has the file, it can be tried again.
 */
export async function openSqlite(prepare: (run: Run) => Promise<unknown>): Promise<Run> {
  // A worker that could not open the file never can.
  const worker = new WorkerCalls<Statement[], unknown[]>(
    () => new Worker(new URL('sqlite.worker.ts', import.meta.url), { type: 'module' }),
  );
  const run: Run = <Row>(...statements: Statement[]) => worker.ask(statements) as Promise<Row[]>;
  try {
    await prepare(run);
    // A browser may delete the file when the phone runs out of space, unless it agrees to this. It refuses at first, until
    // somebody has used the app for a while.
    navigator.storage.persist().catch(warn);
    return run;
  } catch (failure) {
    worker.close();
    throw failure;
  }
}
