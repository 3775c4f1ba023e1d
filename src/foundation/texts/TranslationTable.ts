import type { PersianTexts } from './PersianTexts';

type Texts<Table> = {
  [Key in keyof Table]: Table[Key] extends string ? string : Table[Key] extends string[] ? string[] : Texts<Table[Key]>;
};

/** The shape of both text tables. */
export type TranslationTable = Texts<typeof PersianTexts>;
