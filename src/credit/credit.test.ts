import { expect, test } from 'vitest';
import { i18n, jalaliMonthPeriod } from '@/foundation';
import type { CompanyCreditInfo } from '@/services';
import { amountProblem, cashOutProblem } from './cashOut/rules';
import { creditSlices } from './creditSlices';
import { usageRequest } from './usage/usage';

const info = (changes: object) => ({ availableWithdrawAmount: 5_000_000, ...changes }) as CompanyCreditInfo;

test('cash can be taken out until the limit of the month is reached, if there is one', () => {
  const { MonthlyCashOutCountExceededException: usedUp, creditAmountIsZero } = i18n.exceptions;
  const cases: [object, string | undefined][] = [
    [{}, undefined],
    [{ cashOutDoneCount: 3 }, undefined],
    [{ cashOutLimitCount: 5 }, undefined],
    [{ cashOutLimitCount: 5, cashOutDoneCount: 4 }, undefined],
    [{ cashOutLimitCount: 5, cashOutDoneCount: 5 }, usedUp],
    [{ cashOutLimitCount: 5, cashOutDoneCount: 6, availableWithdrawAmount: 0 }, usedUp],
    [{ cashOutLimitCount: 0 }, usedUp],
    [{ availableWithdrawAmount: 0 }, creditAmountIsZero],
  ];
  for (const [changes, problem] of cases) expect([changes, cashOutProblem(info(changes))]).toEqual([changes, problem]);
});

test('an amount is taken from the least to the most, and from the first day to the last', () => {
  const terms = info({ minimumWithdrawalAmount: 1_000_000, withdrawStartDayOfMonth: 1, withdrawEndDayOfMonth: 25 });
  const { amountRequired, lessThanMinimumAmount, moreThanMaximumAmount } = i18n.credit;
  expect(amountProblem(0, 5, terms)).toBe(amountRequired);
  expect(amountProblem(999_999, 26, terms)).toBe(lessThanMinimumAmount);
  expect(amountProblem(1_000_000, 25, terms)).toBeUndefined();
  expect(amountProblem(1_000_000, 26, terms)).toMatch(/ 1 .* 25 /);
  expect(amountProblem(5_000_000, 1, terms)).toBeUndefined();
  expect(amountProblem(5_000_001, 1, terms)).toBe(moreThanMaximumAmount);
  expect(amountProblem(1, 31, info({}))).toBeUndefined();
});

test('a part of the credit that would hardly be seen is drawn larger', () => {
  const drawn = (used: number, total = 10_000_000) =>
    creditSlices(info({ cashOutDoneAmount: used, availableAmount: total - used, cashOutLimitAmount: total }))[0]!.value;
  expect([0, 100_000, 490_000, 500_000].map((used) => drawn(used))).toEqual([0, 550_000, 745_000, 500_000]);
  expect(drawn(0, 0)).toBe(0);
});

test('the usage of a month is asked for to its last second', () => {
  const of = (year: number) => usageRequest(101, jalaliMonthPeriod(year, 12));
  expect(of(1403)).toMatchObject({ from: '2025-02-19T00:00:00+0330', to: '2025-03-20T23:59:59+0330' });
  expect(of(1404).to).toBe('2026-03-20T23:59:59+0330');
});
