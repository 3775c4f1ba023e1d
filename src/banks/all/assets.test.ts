/*
 * Checks how banks and credit companies are sorted into sections, which of them count towards the
 * total, and how bar colours are made. The cases fill the real Banks and Credits stores, which are
 * shared, so they are emptied before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';
import { assetSections, countedAssets, creditColor, keyOf, resolveChartData } from './assets';

const healthy: Partial<Bank> = { added: true, refreshTokenIsValid: true, hasDeposit: true };

/**
 * Replaces the contents of both stores. Each bank gets a balance of 100, so differences between
 * the cases come from their state, not the amount.
 */
function own(banks: Record<string, Partial<Bank>>, companies: Company[] = []) {
  Banks.getInstance().setBanks(
    Object.entries(banks).map(([name, state], index) => {
      const bank = Object.assign(new Bank(index + 1, name, name), state);
      bank.balances.withdrawalBalance = 100;
      return bank;
    }),
  );
  Credits.getInstance().componies = companies;
}
beforeEach(() => own({}));

test('of equal amounts, the company has the first bar and the last row', () => {
  // All three amounts are 100, so only the rule for ties orders them: the chart runs exactly
  // opposite to the rows.
  own({ A: healthy, B: healthy }, [new Company(101, 'K', 100)]);
  expect(resolveChartData(countedAssets()).map(({ key }) => key)).toEqual(['101', 'B', 'A']);
  expect(assetSections().active.map(keyOf)).toEqual(['A', 'B', '101']);
});

test('each bank stands in one section, by its state', () => {
  own({
    healthy,
    depositsOff: { ...healthy, hasDeposit: false },
    failed: { added: true, refreshTokenIsValid: true, hasError: true },
    failedAndAsked: { added: true, refreshTokenIsValid: true, hasError: true, reload: true },
    revoked: { added: true, hasError: true },
    pageOpen: { added: true, hasError: true, isActivationsLoading: true },
    beingAdded: { isActivationsLoading: true },
    activatedAgain: {
      added: true,
      refreshTokenIsValid: true,
      hasError: true,
      isActivationsLoading: true,
      backFromDeepLinkSuccess: true,
    },
    firstAnswerAwaited: { added: true, refreshTokenIsValid: true, isActivationsLoading: true },
    notAdded: {},
  });
  // depositsOff and notAdded appear in no section. backFromDeepLinkSuccess lifts activatedAgain
  // into the active ones despite its error, while pageOpen stays among the inactive.
  const { active, inactive, outdated } = assetSections();
  expect([active, inactive, outdated].map((section) => section.map(keyOf))).toEqual([
    ['activatedAgain', 'beingAdded', 'firstAnswerAwaited', 'healthy'],
    ['revoked', 'pageOpen'],
    ['failed', 'failedAndAsked'],
  ]);
  expect(countedAssets().map(keyOf)).toEqual(['healthy']);
});

// In the first four cases each channel of the first colour goes three tenths of the way to white,
// rounded down: 1c is 28, and 28 + 0.3 × 227 = 96.1 gives 60. The second is the given colour, with
// a # added if it lacks one.
test.each([
  ['#ed1c24', ['#f26065', '#ed1c24']],
  ['ed1c24', ['#f26065', '#ed1c24']],
  ['#FFFFFF', ['#ffffff', '#FFFFFF']],
  ['#000000', ['#4c4c4c', '#000000']],
  ['', ['#797979', '#626262']],
])('the bar of a company with the colour "%s"', (color, gradient) => expect(creditColor(color)).toEqual(gradient));
