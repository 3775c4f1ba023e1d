import { Banks } from '@/model/Banks';

export interface ShownDeposit {
  bankId: number;
  depositNumber: string;
}

/** Finds an enabled deposit of the added banks: that with this number, or the first. */
export function findDeposit(depositNumber?: string): ShownDeposit | undefined {
  for (const { id, deposits } of Banks.getBanks({ added: true })) {
    const found = deposits.find(
      (deposit) => deposit.enabled && (!depositNumber || deposit.depositNumber === depositNumber),
    );
    if (found) return { bankId: id, depositNumber: found.depositNumber };
  }
  return undefined;
}
