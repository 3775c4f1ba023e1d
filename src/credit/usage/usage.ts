import { Const, requestDate } from '@/foundation';
import type { CategoryEntry } from '@/kit/charts/CategoryListItem';
import { creditSummerySlices } from '@/kit/charts/slices';
import { Loads } from '@/model/Loads';
import { type CreditUsageSummary, Services } from '@/services';

export interface Period {
  from: Date;
  to: Date;
}

/** What companies' credit lines went for, by period. */
export const createUsage = () => new Loads(Services.credit.summeryReport);

export const usageRequest = (companyId: number, { from, to }: Period) => ({
  companyId,
  from: requestDate(from),
  to: requestDate(to),
});

/** The slices of the chart, and the categories for which something was spent, both with the largest first. */
export function usageByCategory({ totalAmount, ...rest }: CreditUsageSummary) {
  // A newer server can have more categories, but also fields that are none.
  const amounts = Object.entries(rest).filter(([name]) => name.endsWith('Amount'));
  const slices = creditSummerySlices(Object.fromEntries(amounts));
  const categories = slices
    .filter(({ value }) => value !== 0)
    .map(({ label, name, value, color }): CategoryEntry => ({
      id: label,
      name: name!,
      color,
      totalAmount: value,
      icon: Const.creditCategories.find((category) => category.name === label)?.icon ?? '',
      percentage: Math.round((value / totalAmount) * 1000) / 10,
    }));
  return { slices, categories };
}

/** The kinds of transactions that a category covers. */
export const typesOf = ({ id }: CategoryEntry) =>
  Const.creditCategories.find(({ name }) => name === id)?.transactionType ?? [];
