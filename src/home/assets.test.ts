import { expect, test } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';
import { creditAssets, healthyBanks, totalOf } from './assets';

test('the total holds the banks in order and the credit lines, and no bank in error', () => {
  const bank = (id: number, withdrawalBalance: number, hasError = false) => {
    const made = new Bank(id, '', '');
    Object.assign(made, { added: true, hasError, refreshTokenIsValid: true });
    made.balances.withdrawalBalance = withdrawalBalance;
    return made;
  };
  Banks.getInstance().setBanks([bank(3, 300), bank(5, 200), bank(7, 900, true)]);
  Credits.getInstance().componies = [new Company(1, '', 100), new Company(2, '', 0)];
  expect(totalOf([...healthyBanks(), ...creditAssets()])).toBe(600);
  expect(creditAssets().length).toBe(1);
});
