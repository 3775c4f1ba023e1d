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

/** The categories of these expenses, in the order in which they first occur. "Other" is the last. */
export const getCategories = (expenses: { category: string }[]) => {
  const present = [...new Set(expenses.map((expense) => categoryOf(expense.category)))];
  return [...present.filter((each) => each !== otherCategory), ...present.filter((each) => each === otherCategory)];
};
