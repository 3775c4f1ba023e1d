import { makeAutoObservable, observableRef } from 'mobx';
import type { ExpenseDto } from '@/services';
import { categoryOf, type ExpenseCategory, getCategories } from '../categories';
import type { Group } from '../Group';

/** When an expense was made, by the clock there: the phone may be in another time zone by now. */
export const dateOf = ({ transactionDate, createdDate = '' }: Pick<ExpenseDto, 'transactionDate' | 'createdDate'>) =>
  (transactionDate || createdDate).slice(0, 'YYYY-MM-DDTHH:mm:ss'.length);

/** Without a date of its own an expense stands above all others: letters come after digits. */
const orderOf = ({ transactionDate, createdDate }: ExpenseDto) => `${transactionDate || 'none'} ${createdDate}`;

/** A group's expenses, the newest first: all, or those of one category. */
export class ExpenseList {
  /** The choice ends when expenses come, go or change their category, so that none of them is hidden. */
  private chosen: { category: ExpenseCategory; among: string } | undefined = undefined;

  constructor(private readonly group: Pick<Group, 'expenses'>) {
    makeAutoObservable<this, 'group' | 'chosen'>(this, { group: false, chosen: observableRef }, { autoBind: true });
  }

  get categories() {
    return getCategories(this.group.expenses.items);
  }

  /** Stays the same when the same expenses are loaded once more. */
  private get all() {
    return this.group.expenses.items.map(({ id, category }) => `${id} ${category}`).join();
  }

  get category() {
    return this.chosen?.among === this.all ? this.chosen.category : undefined;
  }

  get shown() {
    const { category, group } = this;
    return group.expenses.items
      .filter((expense) => !category || categoryOf(expense.category) === category)
      .toSorted((one, other) => {
        const [first, second] = [orderOf(one), orderOf(other)];
        return Number(first < second) - Number(first > second);
      });
  }

  choose(category: ExpenseCategory | undefined) {
    this.chosen = category && { category, among: this.all };
  }
}
