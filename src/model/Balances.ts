import { makeAutoObservable } from 'mobx';

/** The balances of a bank, of a deposit, or summed over all banks, in rials. */
export class Balances {
  totalBalance = 0;
  /** What can be withdrawn: the amount that is shown and added up. */
  withdrawalBalance = 0;
  blockedBalance = 0;
  currency = '';

  constructor() {
    makeAutoObservable(this);
  }
}
