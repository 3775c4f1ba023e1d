/*
 * Checks the sums and choices against real models, filled by hand with three banks and two
 * companies. The models are single shared instances that the tests change, so they are filled anew
 * before each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { totalOf } from '@/kit/charts/slices';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';
import { amountOf, creditAssets, healthyBanks, missingCredits } from './assets';

const assets = () => [...healthyBanks(), ...creditAssets()];

beforeEach(() => {
  const bank = (id: number, withdrawalBalance: number, hasError = false) => {
    const made = new Bank(id, '', '');
    change(made, { added: true, hasError, refreshTokenIsValid: true });
    made.balances.withdrawalBalance = withdrawalBalance;
    return made;
  };
  // Bank 7 is in error; if its 900 were counted, the total would be 1500.
  Banks.getInstance().setBanks([bank(3, 300), bank(5, 200), bank(7, 900, true)]);
  // Company 3 shares its number with bank 3, so a mix-up of the two kinds shows in the sums.
  Credits.getInstance().componies = [new Company(3, '', 100), new Company(2, '', 0)];
});

test('the total holds the banks in order and the credit lines, and no bank in error', () => {
  // 300 and 200 from the banks and 100 from company 3. Company 2 holds 0 and is left out.
  expect(totalOf(assets())).toBe(600);
  expect(creditAssets().length).toBe(1);
});

test('credit that did not come with the balances is missing, and not 0', () => {
  const credits = Credits.getInstance();
  credits.updateAvailableCredit(3, 100);
  expect(missingCredits()).toEqual([]);
  // Until loading stops, company 2 is merely awaited; afterwards it counts as missing.
  credits.stopLoading();
  expect(missingCredits().map(({ id }) => id)).toEqual([2]);
});

test('a choice shows what its owners hold now, and ends with them', () => {
  const slice = (owner: object) => ({ value: 1, label: '', color: '', ...owner });
  const grouped = [slice({ bankId: 5 }), slice({ companyId: 3 })];
  const amounts = () =>
    [{ slice: slice({ bankId: 3 }) }, { slice: slice({ isOther: true }), grouped }].map((choice) =>
      amountOf(choice, assets()),
    );
  // The first is bank 3 alone, not 400 with company 3. The second adds bank 5 and company 3: 200 +
  // 100.
  expect(amounts()).toEqual([300, 300]);
  Banks.getInstance().banks[0]!.balances.withdrawalBalance = 250;
  Banks.getInstance().banks[1]!.hasError = true;
  expect(amounts()).toEqual([250, 100]);
  Banks.getInstance().banks[0]!.added = false;
  // A choice without owners gives undefined, since 0 would pass for a real balance.
  expect(amounts()).toEqual([undefined, 100]);
});
