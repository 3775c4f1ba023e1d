import type { ExpenseDebtor } from '@/services';

export const sumOf = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

export const totalOf = (debtors: ExpenseDebtor[]) => sumOf(debtors.map(({ amount }) => amount));

export const partOf = (debtors: ExpenseDebtor[], memberId: ExpenseDebtor['debtorMemberId'] | undefined) =>
  totalOf(debtors.filter(({ debtorMemberId }) => debtorMemberId === memberId));

/**
 * Divides a total by numbers of shares. The amounts are whole, never below 0, and add up to the total: the last who has
 * a share bears what doesn't divide evenly.
 */
export function amountsByShare(total: number, units: number[], round = Math.round) {
  const allUnits = sumOf(units);
  const last = units.findLastIndex((unit) => unit > 0);
  let left = total;
  return units.map((unit, index) => {
    if (!unit) return 0;
    const amount = index === last ? left : Math.min(left, round((total * unit) / allUnits));
    left -= amount;
    return amount;
  });
}

/** Divides a total evenly: nobody pays more than the last. */
export const equalAmounts = (total: number, count: number) =>
  amountsByShare(total, Array<number>(count).fill(1), Math.floor);
