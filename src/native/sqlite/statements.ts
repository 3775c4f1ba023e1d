import type { Database } from '@sqlite.org/sqlite-wasm';

/** Why the file can't be opened while another window has it. */
export const IN_OTHER_WINDOW = 'Another window has the file';
/** Why no file can be kept, as in private windows of some browsers. */
export const NO_FILES = 'The browser keeps no files';

type Value = string | number | null;

export interface Statement {
  text: string;
  values: Value[];
}

/** `` sql`select * from users where email = ${email}` ``: the values are bound, never a part of the text. */
export const sql = (texts: TemplateStringsArray, ...values: Value[]): Statement => ({ text: texts.join('?'), values });

/** Runs all of them or, if one fails, none. Returns the rows of the last. */
export const runAll = (file: Database, statements: Statement[]) =>
  file.transaction(() =>
    statements
      .map(({ text, values }) =>
        file.exec(text, {
          ...(values.length && { bind: values }),
          rowMode: 'object',
          returnValue: 'resultRows',
        }),
      )
      .at(-1),
  );
