import type { BalancedTransaction } from '@/services/operations/sorvanik';
import type { CostExpense, CostGroup } from '../State';

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

export const totalOf = ({ shares }: Pick<CostExpense, 'shares'>) => sum(shares.map(({ amount }) => amount));

export const shareOf = ({ shares }: CostExpense, member: number) =>
  sum(shares.filter(({ memberId }) => memberId === member).map(({ amount }) => amount));

/** A member's part of everything that the group has spent. */
export const partOf = ({ expenses }: CostGroup, member: number) =>
  sum(expenses.map((expense) => shareOf(expense, member)));

/** Above 0 the others owe the member, below 0 the member owes. */
export const balanceOf = (group: CostGroup, member: number) =>
  sum(group.expenses.filter(({ payerId }) => payerId === member).map(totalOf)) -
  partOf(group, member) +
  sum(group.payments.filter(({ payerId }) => payerId === member).map(({ amount }) => amount)) -
  sum(group.payments.filter(({ receiverId }) => receiverId === member).map(({ amount }) => amount));

/** Who should pay whom, so that nobody owes anything any more. The largest debtor pays the largest creditor first. */
export function settling(group: CostGroup): BalancedTransaction[] {
  const open = group.members.map(({ id }) => ({ id, balance: balanceOf(group, id) }));
  const transfers: BalancedTransaction[] = [];
  for (;;) {
    open.sort((one, other) => one.balance - other.balance);
    const [debtor, creditor] = [open[0]!, open.at(-1)!];
    const amount = Math.min(-debtor.balance, creditor.balance);
    if (amount <= 0) return transfers;
    transfers.push({ debtorMemberId: debtor.id, creditorMemberId: creditor.id, amount });
    debtor.balance += amount;
    creditor.balance -= amount;
  }
}
