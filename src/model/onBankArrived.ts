import { reaction } from 'mobx';
import type { Bank } from './Bank';
import { Banks } from './Banks';

/** Calls back when a bank whose page the person has just come back from has been loaded. */
export const onBankArrived = (callback: (bank: Bank) => void) =>
  reaction(
    () => Banks.getBanks({ backFromDeepLinkSuccess: true }),
    (coming, before) =>
      before.filter((bank) => !coming.includes(bank) && bank.added && !bank.hasError).forEach(callback),
    { equals: (one, other) => one.length === other.length && one.every((bank, index) => bank === other[index]) },
  );
