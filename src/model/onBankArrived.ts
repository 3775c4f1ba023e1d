import { reaction } from 'mobx';
import type { Bank } from './Bank';
import { Banks } from './Banks';

/** Tells when a bank that a person has just come back from has brought its accounts. */
export const onBankArrived = (callback: (bank: Bank) => void) =>
  reaction(
    () => Banks.getBanks({ backFromDeepLinkSuccess: true }),
    (coming, before) =>
      before.filter((bank) => !coming.includes(bank) && bank.added && !bank.hasError).forEach(callback),
    { equals: (one, other) => one.length === other.length && one.every((bank, index) => bank === other[index]) },
  );
