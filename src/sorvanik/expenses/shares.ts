import type { ExpenseDebtor } from '@/services';

export const sumOf = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

export const totalOf = (debtors: ExpenseDebtor[]) => sumOf(debtors.map(({ amount }) => amount));

export const partOf = (debtors: ExpenseDebtor[], memberId: ExpenseDebtor['debtorMemberId'] | undefined) =>
  totalOf(debtors.filter(({ debtorMemberId }) => debtorMemberId === memberId));

/**
 * Divides a total by numbers of shares. The amounts are whole and add up to the total: what doesn't divide evenly is made
 * up for by the last one, or by several from the last on, of whom none bears more than `mostOfRest`.
 */
export function amountsByShare(total: number, units: number[], round = Math.round, mostOfRest = Infinity) {
  const allUnits = sumOf(units);
  const amounts = units.map((unit) => (unit ? round((total * unit) / allUnits) : 0));
  let rest = total - sumOf(amounts);
  for (let last = units.length - 1; rest && last >= 0; last -= 1) {
    if (!units[last]) continue;
    // Nobody pays less than nothing.
    const part = Math.max(Math.min(rest, mostOfRest), -mostOfRest, -amounts[last]!);
    amounts[last]! += part;
    rest -= part;
  }
  return amounts;
}
