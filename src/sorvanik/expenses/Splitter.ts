import { makeAutoObservable } from 'mobx';
import type { Expense, ExpenseDebtor } from '@/services';
import { isOnThisPhone } from '../data';
import type { Group, Id } from '../Group';
import { amountsByShare, partOf, sumOf } from './shares';

/** The pages on which an expense is divided, in their order. */
export const SplitTab = { BY_AMOUNT: 0, BY_SHARE: 1 } as const;

/** Divides an expense among a group's members. Both pages keep what was entered, and the one in sight counts. */
export class Splitter {
  /** The last page is shown first. `show` is called only once the person chooses another one. */
  activeTab: number = SplitTab.BY_SHARE;
  readonly members: { id: Id; name: string }[];
  /** What each member pays, as typed. */
  amounts: number[];
  /** How many shares each member has. */
  units: number[];
  /** The tick stays when a share is changed after it. */
  isEqualForAll = false;
  private isEven = false;

  constructor(
    { members, formerMembers, findMemberById }: Pick<Group, 'members' | 'formerMembers' | 'findMemberById'>,
    /** The total to divide. Without it that of the expense counts, which may change meanwhile. */
    private readonly newTotal: number | undefined,
    private readonly expense?: Pick<Expense, 'debtors' | 'totalAmount'>,
  ) {
    const debtors = expense?.debtors ?? [];
    // Members who have left since still bear their part of what was spent together.
    const others = formerMembers.filter(({ id }) => partOf(debtors, id));
    this.members = [...members, ...others].map(({ id }) => ({ id, name: findMemberById(id) }));
    this.amounts = this.members.map(({ id }) => partOf(debtors, id));
    this.units = this.members.map(() => 0);
    makeAutoObservable<this, 'expense' | 'newTotal'>(
      this,
      { members: false, newTotal: false, expense: false },
      { autoBind: true },
    );
  }

  get total() {
    return this.newTotal ?? this.expense!.totalAmount;
  }

  get amountRemaining() {
    return this.total - sumOf(this.amounts);
  }

  get shareAmounts() {
    // In rials nobody sees who bears the rest, but on this phone amounts are small.
    const mostOfRest = isOnThisPhone() ? 1 : Infinity;
    return amountsByShare(this.total, this.units, this.isEven ? Math.floor : Math.round, mostOfRest);
  }

  show(tab: number) {
    this.activeTab = tab;
  }

  setAmount(position: number, amount: number) {
    this.amounts[position] = amount;
  }

  addShares(position: number, count: 1 | -1) {
    const units = this.units[position]! + count;
    if (units < 0) return;
    this.units[position] = units;
    this.isEven = false;
  }

  toggleEqualForAll() {
    this.isEqualForAll = !this.isEqualForAll;
    this.isEven = this.isEqualForAll;
    this.units = this.members.map(() => Number(this.isEqualForAll));
  }

  get isComplete() {
    return this.activeTab === SplitTab.BY_AMOUNT ? this.amountRemaining === 0 : sumOf(this.units) > 0;
  }

  get debtors(): ExpenseDebtor[] {
    const isByAmount = this.activeTab === SplitTab.BY_AMOUNT;
    const amounts = isByAmount ? this.amounts : this.shareAmounts;
    const debtors = this.members.map(({ id }, position) => ({
      debtorMemberId: id,
      amount: amounts[position]!,
      unit: !isByAmount ? this.units[position]! : undefined,
    }));
    // Members who pay something come first.
    if (!isByAmount) return debtors.toSorted((one, other) => Number(!one.amount) - Number(!other.amount));
    // Those after the last one who pays have a part only if they may have had one before.
    return this.expense ? debtors : debtors.slice(0, amounts.findLastIndex(Boolean) + 1);
  }
}
