import { makeAutoObservable } from 'mobx';
import type { Expense } from '@/services';
import { type CategoryChip, categoryOf } from '../categories';
import type { Group } from '../Group';

/** When an expense was made, by the clock there: the phone may be in another time zone by now. */
export const dateOf = ({ transactionDate, createdDate = '' }: Pick<Expense, 'transactionDate' | 'createdDate'>) =>
  (transactionDate || createdDate).slice(0, 'YYYY-MM-DDTHH:mm:ss'.length);

/** Without a date of its own an expense stands above all others: letters come after digits. */
const orderOf = ({ transactionDate, createdDate }: Expense) => `${transactionDate || 'none'} ${createdDate}`;

/** A group's expenses, the newest first: all, or those of one category. */
export class ExpenseList {
  /** The choice ends when expenses come, go or change their category, so that none of them is hidden. */
  private chosen: { key: CategoryChip['key']; among: string } = { key: 0, among: '' };

  constructor(private readonly group: Group) {
    makeAutoObservable<this, 'group'>(this, { group: false }, { autoBind: true });
  }

  get chips() {
    return this.group.getCategoriesM(this.group.getExpenses());
  }

  /** Stays the same when the same expenses are loaded once more. */
  private get all() {
    return this.group
      .getExpenses()
      .map(({ id, category }) => `${id} ${category}`)
      .join();
  }

  /** That of the chosen chip. */
  get key() {
    return this.chosen.among === this.all ? this.chosen.key : 0;
  }

  get shown() {
    const { key, group } = this;
    return group
      .getExpenses()
      .filter(({ category }) => !key || categoryOf(category).name === key)
      .toSorted((one, other) => {
        const [first, second] = [orderOf(one), orderOf(other)];
        return Number(first < second) - Number(first > second);
      });
  }

  choose({ key }: Pick<CategoryChip, 'key'>) {
    this.chosen = { key, among: this.all };
  }
}
