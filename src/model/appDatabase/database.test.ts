/*
 * Exercises sign-in, writes and the opening of the file on a mocked `openSqlite`. The first tests
 * go the whole way, from the functions for users through `database` to SQL. Those about versions
 * call `bringUpToDate` directly on a file that `versionTwo` has prepared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type Run, sql } from '@/native';
import { memorySqlite } from '@/native/sqlite/__mocks__/openSqlite';
import { isRefusal } from '../Sending';
import { bringUpToDate } from './openDatabase';

vi.mock('@/native/sqlite/openSqlite');

// `database` keeps the opened file and its queue in module variables, so `fresh` must import after
// this reset, or tests would share their rows.
beforeEach(() => vi.resetModules());
const fresh = async () => ({ ...(await import('./database')), ...(await import('./users')) });

test('who signs in takes the place of who was, under the address in small letters', async () => {
  const { database, login, logout, getCurrentUser } = await fresh();
  expect(await getCurrentUser()).toBe(null);
  for (const typed of [' Ali@X.com ', 'sara@x.com', 'ali@x.com']) await login(typed);
  expect(await getCurrentUser()).toMatchObject({ email: 'ali@x.com' });
  expect(await database.read(sql`select email, is_logged_in as isIn from users order by email`)).toEqual([
    { email: 'ali@x.com', isIn: 1 },
    { email: 'sara@x.com', isIn: 0 },
  ]);
  await logout();
  expect(await getCurrentUser()).toBe(null);
});

test('a write that fails changes nothing, and the next one works', async () => {
  const { database, login, getCurrentUser } = await fresh();
  await login('ali@x.com');
  // The delete alone would succeed. The insert names a table that doesn't exist, so the user
  // survives only if both are undone together.
  const failing = database.write(() => [sql`delete from users`, sql`insert into nothing values (1)`]);
  // Queued before the failure is awaited, so it shows that a rejected write doesn't block those
  // behind it.
  const next = login('sara@x.com');
  await expect(failing).rejects.toThrow('nothing');
  await next;
  expect(await getCurrentUser()).toMatchObject({ email: 'sara@x.com' });
  expect(await database.read(sql`select * from users`)).toHaveLength(2);
});

// Each text has to match one of the `reasons` in openDatabase, which is where the code comes from.
test.each([
  ['Another window has the file', 'openInOtherWindow'],
  ['The browser keeps no files', 'noFilesInPrivateWindow'],
  ['QuotaExceededError: The operation failed', 'phoneIsFull'],
])('a file that could not be opened is opened at the next use, and people are told why: %s', async (reason, code) => {
  const { getCurrentUser } = await fresh();
  const { openSqlite } = await import('@/native/sqlite/openSqlite');
  // Rejects a single time. The failed opening is then dropped from `opened`, so the last call of
  // this test opens the file anew.
  vi.mocked(openSqlite).mockRejectedValueOnce(new Error(reason));
  const failure = await getCurrentUser().catch((each: unknown) => each);
  expect(failure).toMatchObject({ errorCode: code });
  expect(isRefusal(failure)).toBe(true);
  expect(await getCurrentUser()).toBe(null);
});

/** A file as version 2 left it, with a group and an expense. */
async function versionTwo(): Promise<Run> {
  const run = await memorySqlite();
  await run(
    sql`create table users (id text primary key not null, is_deleted integer not null default 0,
      row_version integer not null default 0, email text, is_logged_in integer, created_at integer not null)`,
    sql`create table sorvanik (id text primary key not null, is_deleted integer not null default 0, title text)`,
    sql`create table expense (id text primary key not null, is_deleted integer not null default 0, title text)`,
    sql`insert into sorvanik (id, title) values ('a', 'Trip')`,
    sql`insert into expense (id, title) values ('b', 'Dinner')`,
    sql`pragma user_version = 2`,
  );
  return run;
}

test('a file of version 2 keeps its rows in version 3', async () => {
  const run = await versionTwo();
  await bringUpToDate(run);
  // By now the file says version 3, so this run returns early; adding the same columns again would
  // fail.
  await bringUpToDate(run);
  expect(await run(sql`select title, user_id from sorvanik`)).toEqual([{ title: 'Trip', user_id: null }]);
  expect(await run(sql`select title, group_id from expense`)).toEqual([{ title: 'Dinner', group_id: null }]);
  expect(await run(sql`pragma user_version`)).toEqual([{ user_version: 3 }]);
});

// Version 0 is refused because this file already has tables; only an empty file at 0 gets them
// created.
test.each([sql`pragma user_version = 0`, sql`pragma user_version = 1`, sql`pragma user_version = 4`])(
  'a file of another version is refused, and stays as it is: $text',
  async (setVersion) => {
    const run = await versionTwo();
    await run(setVersion);
    const before = await run(sql`select * from sqlite_schema`);
    await expect(bringUpToDate(run)).rejects.toThrow('version');
    expect(await run(sql`select * from sqlite_schema`)).toEqual(before);
  },
);
