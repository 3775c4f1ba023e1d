import type { ExpenseDebtor } from '@/services';

export const sumOf = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

export const totalOf = (debtors: ExpenseDebtor[]) => sumOf(debtors.map(({ amount }) => amount));

export const partOf = (debtors: ExpenseDebtor[], memberId: ExpenseDebtor['debtorMemberId'] | undefined) =>
  totalOf(debtors.filter(({ debtorMemberId }) => debtorMemberId === memberId));

/**
 * Divides a total by numbers of shares. The amounts are whole and add up to the total: what doesn't divide evenly is made
 * up for by one each, from the last on. In rials nobody would see it, but outside the country amounts are small.
 */
export function amountsByShare(total: number, units: number[], round = Math.round) {
  const allUnits = sumOf(units);
  const amounts = units.map((unit) => (unit ? round((total * unit) / allUnits) : 0));
  let left = total - sumOf(amounts);
  const one = Math.sign(left);
  for (let last = units.length - 1; left && last >= 0; last -= 1) {
    if (!units[last] || amounts[last]! + one < 0) continue;
    amounts[last]! += one;
    left -= one;
  }
  return amounts;
}

/** Divides a total evenly. The first ones pay less where it doesn't divide. */
export const equalAmounts = (total: number, count: number) =>
  amountsByShare(total, Array<number>(count).fill(1), Math.floor);
