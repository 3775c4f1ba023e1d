/*
 * Checks how the credit store picks looks by theme and tracks each company's balance. Each test
 * gets a new store with the same three companies, while the theme setting lives in a shared
 * `System` and is put back at the end.
 */
import { afterAll, beforeEach, expect, it } from 'vitest';
import { Company } from './Company';
import { Credits } from './Credits';
import { imageOfCompanies } from './companies';
import { System } from './System';

const system = System.getInstance();
let store: Credits;
beforeEach(() => {
  Credits.getInstance().destroy();
  store = Credits.getInstance();
  // Company 2 has no dark colour and company 5 no dark logo, which covers both fallbacks. The last
  // entry repeats id 2, and `find` only ever returns the first match.
  store.componies = [
    new Company(2, 'الف', 0, 'light', '#111111', 'dark', true, 1, ''),
    new Company(5, 'ب', 0, 'light', '#222222', '', true, 1, '#333333'),
    new Company(2, 'same id'),
  ];
});
afterAll(() => void (system.displaySetting = 'SYSTEM'));

it('gives colours and logos by theme, and no light logo in the dark, where it could not be seen', () => {
  const looks = () => [2, 5, 9].map((id) => [store.getCompanyProfileColor(id), imageOfCompanies(id)?.split(',')[1]]);
  const inLists = () => store.getCompaniesAsBanksScheme().map(({ color }) => color);
  system.displaySetting = 'FORCE_LIGHT';
  expect(looks()).toEqual([
    ['#111111', 'light'],
    ['#222222', 'light'],
    [undefined, undefined],
  ]);
  system.displaySetting = 'FORCE_DARK';
  expect(looks()).toEqual([
    ['#111111', 'dark'],
    ['#333333', undefined],
    [undefined, undefined],
  ]);
  expect(inLists().slice(0, 2)).toEqual(['#111111', '#333333']);
});

it('tells a balance that could not be loaded from one of 0', () => {
  const unknown = () => store.getCompaniesAsBanksScheme().map(({ hasError }) => hasError);
  expect(unknown()).toEqual([false, false, false]);
  // A balance of 0 still sets `isKnown`, so once loading stops only the two companies without an
  // answer report an error.
  store.updateAvailableCredit(5, 0);
  store.stopLoading();
  expect(unknown()).toEqual([true, false, true]);
});

it('takes each balance as it arrives, and what is spent off it', () => {
  // The balance must arrive first, as `updateBalances` skips a company that isn't known: 1000 -
  // 300 = 700. Id 9 matches nothing and is ignored.
  store.updateAvailableCredit(2, 1000);
  store.updateBalances(2, 300);
  store.updateAvailableCredit(9, 1);
  store.updateBalances(9, 1);
  expect(store.componies.map(({ availableCredit, reload }) => [availableCredit, reload])).toEqual([
    [700, false],
    [0, true],
    [0, true],
  ]);
});
