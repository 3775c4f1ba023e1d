/*
 * Tests the rules of the credit screens without rendering them: when and how much cash can be
 * taken out, how the used credit is drawn, and how usage and transactions are requested and summed
 * up. Most cases sit right at a bound, where a changed comparison would show.
 */
import { expect, test, vi } from 'vitest';
import { i18n, jalaliMonthPeriod } from '@/foundation';
import { type CompanyCreditInfo, type CreditUsageSummary, Services } from '@/services';
import { amountProblem, cashOutProblem } from './cashOut/rules';
import { creditSlices } from './creditSlices';
import { createTransactions } from './transactions/transactions';
import { usageByCategory, usageRequest } from './usage/usage';

/**
 * The cast allows terms with fields left out, which the rules have to cope with.
 */
const info = (changes: object) => ({ availableWithdrawAmount: 5_000_000, ...changes }) as CompanyCreditInfo;

test('cash can be taken out until the limit of the month is reached, if there is one', () => {
  const { MonthlyCashOutCountExceededException: usedUp, creditAmountIsZero } = i18n.exceptions;
  // A missing limit means no limit, whatever the count, while a limit of 0 allows nothing. Where
  // the limit is reached and the credit is 0 as well, the limit is the one that is told.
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
  // The changes stand on both sides so that a failure shows which case it was.
  for (const [changes, problem] of cases) expect([changes, cashOutProblem(info(changes))]).toEqual([changes, problem]);
});

test('an amount is taken from the least to the most, and from the first day to the last', () => {
  const terms = info({ minimumWithdrawalAmount: 1_000_000, withdrawStartDayOfMonth: 1, withdrawEndDayOfMonth: 25 });
  const { amountRequired, lessThanMinimumAmount, moreThanMaximumAmount } = i18n.credit;
  expect(amountProblem(0, 5, terms)).toBe(amountRequired);
  // The 26th is too late as well, but the minimum is tested before the day.
  expect(amountProblem(999_999, 26, terms)).toBe(lessThanMinimumAmount);
  expect(amountProblem(1_000_000, 25, terms)).toBeUndefined();
  // The text must hold the first day and then the last, so both placeholders have to be filled, in
  // that order.
  expect(amountProblem(1_000_000, 26, terms)).toMatch(/ 1 .* 25 /);
  expect(amountProblem(5_000_000, 1, terms)).toBeUndefined();
  expect(amountProblem(5_000_001, 1, terms)).toBe(moreThanMaximumAmount);
  // Without terms the minimum is 0 and the days run from 1 to 31.
  expect(amountProblem(1, 31, info({}))).toBeUndefined();
});

test('a part of the credit that would hardly be seen is drawn larger', () => {
  const drawn = (used: number, total = 10_000_000) =>
    creditSlices(info({ cashOutDoneAmount: used, availableAmount: total - used, cashOutLimitAmount: total }))[0]!.value;
  // The two enlarged values are 500,000 plus half of what was used: 100,000 gives 550,000 and
  // 490,000 gives 745,000. From 500,000, a twentieth of the total, the value stays as it is, and 0
  // stays 0.
  expect([0, 100_000, 490_000, 500_000].map((used) => drawn(used))).toEqual([0, 550_000, 745_000, 500_000]);
  // A total of 0 must not lead to a division that gives NaN.
  expect(drawn(0, 0)).toBe(0);
});

test('the usage of a month is asked for to its last second', () => {
  // The twelfth month has 30 days in the leap year 1403 and 29 in 1404, yet both end on 20 March.
  const of = (year: number) => usageRequest(101, jalaliMonthPeriod(year, 12));
  expect(of(1403)).toMatchObject({ from: '2025-02-19T00:00:00+0330', to: '2025-03-20T23:59:59+0330' });
  expect(of(1404).to).toBe('2026-03-20T23:59:59+0330');
});

test('a category that is new to the app counts, a field that is no amount does not', () => {
  // The cash is 300 of 400, so 75 percent, and the unknown `newAmount` makes up the other 25.
  // `companyId` is a number too, but must not be counted.
  const summary = { totalAmount: 400, withdrawAmount: 300, newAmount: 100, companyId: 101 };
  const { categories } = usageByCategory(summary as unknown as CreditUsageSummary);
  expect(categories.map(({ name, percentage }) => [name, percentage])).toEqual([
    ['برداشت نقدی', 75],
    [i18n.general.other, 25],
  ]);
});

test('the next page is of the period that the server has told, or else of the one that was asked for', async () => {
  // The first answer tells a `from` but no `to`, so the next request has to take its start from
  // the answer and its end from what was asked for.
  const answers = [{ from: '2026-12-01T00:00:00+0330', transactions: [], hasMoreItem: true }, { transactions: [] }];
  const report = vi.spyOn(Services.transaction, 'report').mockImplementation(async () => answers.shift()!);
  const pages = createTransactions({ fromDate: '2026-11-22T00:00:00+0330', toDate: '2026-12-21T23:59:59+0330' });
  await pages.start(['BILL_PAYMENT']);
  await pages.more();
  // The offset moves on by 30 although the first page came back empty, so it doesn't depend on how
  // many transactions arrived.
  expect(report.mock.lastCall![0]).toMatchObject({
    offset: 30,
    fromDate: '2026-12-01T00:00:00+0330',
    toDate: '2026-12-21T23:59:59+0330',
  });
});
