import { makeAutoObservable } from 'mobx';
import type { ExpenseDebtor } from '@/services';
import type { Group, Id } from '../Group';
import { amountsByShare, equalAmounts, partOf, sumOf } from './shares';

/** The pages on which an expense is divided, in their order. */
export const SplitTab = { BY_AMOUNT: 0, BY_SHARE: 1 } as const;

/** Divides an expense among a group's members. Both pages keep what was entered, and the one that is seen counts. */
export class Splitter {
  /** Pages start at the last one, and tell only of the others. */
  activeTab: number = SplitTab.BY_SHARE;
  readonly members: { id: Id; name: string }[];
  /** What each member pays, as typed. */
  amounts: number[];
  /** How many shares each member has. */
  units: number[];
  isEqualForAll = false;

  constructor(
    { members, formerMembers, findMemberById }: Pick<Group, 'members' | 'formerMembers' | 'findMemberById'>,
    readonly total: number,
    debtors: ExpenseDebtor[] = [],
  ) {
    // Who has left meanwhile still bears a part of what was spent together.
    const others = formerMembers.filter(({ id }) => partOf(debtors, id));
    this.members = [...members, ...others].map(({ id }) => ({ id, name: findMemberById(id) }));
    this.amounts = this.members.map(({ id }) => partOf(debtors, id));
    this.units = this.members.map(() => 0);
    makeAutoObservable(this, { members: false, total: false }, { autoBind: true });
  }

  get amountRemaining() {
    return this.total - sumOf(this.amounts);
  }

  get shareAmounts() {
    const { total, units } = this;
    return this.isEqualForAll ? equalAmounts(total, units.length) : amountsByShare(total, units);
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
    this.isEqualForAll = false;
  }

  toggleEqualForAll() {
    this.isEqualForAll = !this.isEqualForAll;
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
    // Who pays something comes first.
    return isByAmount ? debtors : debtors.toSorted((one, other) => Number(!one.amount) - Number(!other.amount));
  }
}
