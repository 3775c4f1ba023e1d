import { Colors, i18n, Icons } from '@/foundation';

const { pfm, colorIcons } = Colors;

type Name = keyof typeof i18n.sorvanik.category;
const category = (id: number, name: string, icon: string, color: string, text: Name) => ({
  id,
  name,
  icon,
  color,
  /** In the language that the app speaks now. */
  get persianName(): string {
    return i18n.sorvanik.category[text];
  },
});

/** What an expense can be for. The server knows the categories by `name`. */
export const EXPENSE_CATEGORY = [
  category(1, 'RESTAURANT', Icons.food, pfm.khordokhorak, 'restaurant'),
  category(6, 'EVERYDAY_EXPENSES', Icons.walletCheck, pfm.poushak, 'EVERYDAY_EXPENSES'),
  category(2, 'CULTURAL', Icons.bookSaved, pfm.farhangohonar, 'CULTURAL'),
  category(3, 'ENTERTAINMENT', Icons.emojiNormal, pfm.varzeshosargarmi, 'ENTERTAINMENT'),
  category(4, 'TRANSPORTATION', Icons.car, pfm.hamlonaghl, 'TRANSPORTATION'),
  category(5, 'BILL', Icons.note, pfm.QABZ, 'bill'),
  category(7, 'ACCOMMODATION', Icons.buildings, colorIcons.buildings, 'accommodation'),
  category(8, 'CLOTHING', Icons.dress, pfm.poushak, 'clothing'),
  category(9, 'OTHER', Icons.shapes, pfm.SAYER, 'other'),
];
export type ExpenseCategory = (typeof EXPENSE_CATEGORY)[number];

/** Also what stands in for a category that this version doesn't know. */
export const otherCategory = EXPENSE_CATEGORY.at(-1)!;

export const categoryOf = (name: string) => EXPENSE_CATEGORY.find((each) => each.name === name) ?? otherCategory;

/** A choice of what is shown: a category by its name, or all of them. */
export interface CategoryChip {
  title: string;
  key: string | 0;
  id: number;
  active: boolean;
}

/** The categories of these records, in the order in which they first occur. All of them come first, and "other" last. */
export function getCategories<Field extends string>(records: Record<Field, string>[], field: Field): CategoryChip[] {
  const present = new Map<string, CategoryChip>();
  for (const [position, record] of records.entries()) {
    const { name: key, persianName: title } = categoryOf(record[field]);
    if (!present.has(key)) present.set(key, { title, key, id: position + 1, active: false });
  }
  const isOther = ({ key }: CategoryChip) => Number(key === otherCategory.name);
  return [
    { title: i18n.general.all, key: 0, id: 0, active: true },
    ...[...present.values()].toSorted((one, next) => isOther(one) - isOther(next)),
  ];
}
