import startSqlite from '@sqlite.org/sqlite-wasm';
import { vi } from 'vitest';
import type { Run } from '../openSqlite';
import { runAll } from '../statements';

/** An SQLite file in memory. Tests that call `vi.mock('@/native/sqlite/openSqlite')` keep the phone's database in one. */
export async function memorySqlite(): Promise<Run> {
  const { oo1 } = await startSqlite();
  const file = new oo1.DB();
  return async <Row>(...statements: Parameters<Run>) => runAll(file, statements) as Row[];
}

export const openSqlite = vi.fn(async (prepare: (run: Run) => Promise<unknown>) => {
  const run = await memorySqlite();
  await prepare(run);
  return run;
});
