import type { PersianTexts } from './PersianTexts';

type Texts<Table> = {
  [Key in keyof Table]: Table[Key] extends string ? string : Table[Key] extends string[] ? string[] : Texts<Table[Key]>;
};

/** The shape of both text tables. */
export type TranslationTable = Texts<typeof PersianTexts>;

type Groups<Table> = { [Key in keyof Table]: Table[Key] extends string ? never : Key }[keyof Table];

/** An English table: the groups of the Persian one, and those of its texts that are translated. */
export type English<Table> = {
  [Key in Groups<Table>]: Table[Key] extends string[] ? string[] : English<Table[Key]>;
} & { [Key in Exclude<keyof Table, Groups<Table>>]?: string };
