import { IN_OTHER_WINDOW, NO_FILES, openSqlite, type Run, type Statement, sql } from '@/native';

const VERSION = 3;

/** Deleted rows stay in the file, marked. */
const tables = [
  sql`create table users (
    id text primary key not null, is_deleted integer not null default 0, row_version integer not null default 0,
    email text, is_logged_in integer, created_at integer not null)`,
  sql`create table sorvanik (
    id text primary key not null, is_deleted integer not null default 0, row_version integer not null default 0,
    sorvanik_id text, title text, logoCode text, members text, created_at integer not null default 0,
    total_amount_expenses integer not null default 0, balanced_debt integer not null default 0,
    current_member_total_expenses_amount integer not null default 0)`,
  sql`create table expense (
    id text primary key not null, is_deleted integer not null default 0, row_version integer not null default 0,
    expense_id text, title text, total_amount integer, debtors text, encoded_receipt_photo text, category text,
    created_date text not null default '', transaction_date text, creditor_member_id text)`,
  sql`create index users_email on users (email)`,
  sql`create index users_is_logged_in on users (is_logged_in)`,
];

/** What brings a file of version 2 to version 3. */
const migrations = [
  sql`alter table sorvanik add column user_id text`,
  sql`create index sorvanik_user_id on sorvanik (user_id)`,
  sql`alter table expense add column group_id text`,
  sql`create index expense_group_id on expense (group_id)`,
  sql`pragma user_version = 3`,
];

/** Leaves a file alone whose version it doesn't know. */
export async function bringUpToDate(run: Run) {
  const [file] = await run<{ version: number; tables: number }>(
    sql`select user_version as version, (select count(*) from sqlite_schema) as tables from pragma_user_version`,
  );
  const { version, tables: known } = file!;
  if (version === VERSION) return;
  if (version === 2) await run(...migrations);
  else if (!version && !known) await run(...tables, ...migrations);
  else throw new Error(`app.db has version ${version}, which this app can't read`);
}

/** What went wrong by the words in which SQLite or the browser says it, and the code of a text that says what to do. */
const reasons: [RegExp, string][] = [
  [new RegExp(IN_OTHER_WINDOW), 'openInOtherWindow'],
  [new RegExp(NO_FILES), 'noFilesInPrivateWindow'],
  // Without room a file can't grow, which SQLite takes for a broken disk.
  [/SQLITE_(FULL|IOERR)|QuotaExceeded/, 'phoneIsFull'],
];

/** A statement that fails has changed nothing, so it counts as never sent. */
function asRefusal(failure: unknown) {
  const [, errorCode] = reasons.find(([words]) => words.test(String(failure))) ?? [];
  return Object.assign(new Error(String(failure)), { errorCode, isUnsent: true });
}

export async function openDatabase(): Promise<Run> {
  const refuse = (failure: unknown): never => {
    throw asRefusal(failure);
  };
  const run = await openSqlite(bringUpToDate).catch(refuse);
  return <Row>(...statements: Statement[]) => run<Row>(...statements).catch(refuse);
}
