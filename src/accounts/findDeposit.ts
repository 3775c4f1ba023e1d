import { Banks } from '@/model/Banks';

export interface ShownDeposit {
  bankId: number;
  depositNumber: string;
}

/** The added bank that has this deposit, unless the person has switched it off. */
export const getBankIdByEnabledDepositNumbers = (depositNumber: string) =>
  Banks.getBanks({ added: true }).find((bank) => bank.findDepositByNumber(depositNumber)?.enabled)?.id;

/** Finds an enabled deposit of the added banks: that with this number, or the first. */
export function findDeposit(
  depositNumber = Banks.getInstance().getAllEnabledDeposits()[0]?.depositNumber,
): ShownDeposit | undefined {
  const bankId = depositNumber && getBankIdByEnabledDepositNumbers(depositNumber);
  return bankId ? { bankId, depositNumber } : undefined;
}
