import startSqlite from '@sqlite.org/sqlite-wasm';
import type { Run } from '@/native';
import { runAll } from '@/native/sqlite/statements';

/** An SQLite file in memory, for tests of what is kept on the phone. */
export async function memorySqlite(): Promise<Run> {
  const { oo1 } = await startSqlite();
  const file = new oo1.DB();
  return async <Row>(...statements: Parameters<Run>) => runAll(file, statements) as Row[];
}

/** Stands in for `@/native/sqlite/openSqlite`. */
export async function openSqlite(prepare: (run: Run) => Promise<unknown>) {
  const run = await memorySqlite();
  await prepare(run);
  return run;
}
