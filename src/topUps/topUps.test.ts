/*
 * Covers top-ups from the typed number to the signed request, with the server calls replaced by
 * spies. The cases follow the signature and body for each way to pay, the number field with its
 * saved numbers, and the helpers for amounts and packages. The saved list, the clock and the user
 * are set up outside the cases, and the expected values depend on them.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { MyselfContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { signedTexts } from '@/payment/testing/signedTexts';
import { type FavoriteMobile, type InternetPackage, Services } from '@/services';
import type { RechargeItems } from './RechargeItems';
import { RechargeEntry } from './RechargeEntry';
import { chipsOf, narrowed, sectionsOf } from './packages';
import { signedRequest } from './payRecharge';
import { amountProblem, askForAmounts } from './suggestedAmounts';

/**
 * Collects the texts handed over for signing; the newest one is last, which is why pay reads
 * at(-1).
 */
const signed = signedTexts();

beforeAll(() => {
  // The clock stands still so that the timestamp in the signature and in the body can be compared
  // exactly.
  vi.useFakeTimers({ now: 1735689600000 });
});
afterAll(() => vi.useRealTimers());

let saved: FavoriteMobile[];
beforeEach(() => {
  saved = [];
  change(User.getInstance(), { ssn: '0012345678', mobile: '09123456789' });
  // The spy reads saved when it is called, so a test can assign a new list and see it after the
  // next favorites.start().
  vi.spyOn(Services.recharge.favoriteMobile, 'get').mockImplementation(async () => ({ userMobileDtos: saved }));
});

const line = { phoneNumber: '09123456789', provider: 'MCI', favoriteMobileId: undefined, simType: undefined } as const;
const topUp: RechargeItems = { ...line, rechargeType: 'normal', amount: 20_000 };
/**
 * The code is made of type and duration: offer(30) gives '1-30', offer(7, 4) gives '4-7'.
 */
const offer = (durationId: number, typeId = 1, typeTitle = 'روزمره'): InternetPackage => ({
  code: `${typeId}-${durationId}`,
  name: 'بسته',
  amount: 90_000,
  durationName: '',
  durationId,
  typeId,
  typeTitle,
});

test('the number that is sent is the one that is signed, whatever pays', async () => {
  const { payment } = Services.recharge;
  const source = (fields: Partial<MyselfContactInfo>) => change(new MyselfContactInfo(), fields);
  // Runs both stages, signing first and then the returned sender, and gives back the signed text
  // next to the body that was sent.
  const pay = async (rechargeItems: RechargeItems, from: MyselfContactInfo, way: keyof typeof payment) => {
    const request = vi.spyOn(payment, way).mockResolvedValue({});
    await (
      await signedRequest(rechargeItems, from, { privateKey: 'key' })
    )();
    return [signed.at(-1), request.mock.lastCall![0]];
  };
  const proof = { signature: 'signature', timestamp: 1735689600000 };
  const body = { mobileNumber: '09123456789', portedToProvider: 'MCI', ...proof };
  // Each signed text ends with the user's ssn and the fixed time, joined by plus signs.
  const end = '+0012345678+1735689600000';

  expect(await pay(topUp, source({ type: 'DEPOSIT', depositId: 7 }), 'deposit')).toEqual([
    `MOBILE_RECHARGE_WITH_PAYMENT_SERVICE+7+NORMAL+09123456789+20000${end}`,
    { ...body, amount: 20_000, serviceType: 'NORMAL', depositId: 7 },
  ]);
  // A package is signed as INTERNET_PACKAGE, and its code '1-30' goes into the body but not into
  // the signed text.
  const bought: RechargeItems = { ...line, amount: 90_000, packageItem: offer(30) };
  expect(await pay(bought, source({ type: 'CREDIT', depositId: 101 }), 'credit')).toEqual([
    `MOBILE_RECHARGE_WITH_MAVOLIN+101+INTERNET_PACKAGE+09123456789+90000${end}`,
    { ...body, amount: 90_000, serviceType: 'INTERNET_PACKAGE', internetPackageCode: '1-30', companyId: 101 },
  ]);
  // A wallet has no depositId here; CASH takes that place in the signed text and is sent as
  // walletType.
  expect(await pay(topUp, source({ type: 'WALLET' }), 'wallet')).toEqual([
    `MOBILE_RECHARGE_WITH_WALLET+CASH+NORMAL+09123456789+20000${end}`,
    { ...body, amount: 20_000, serviceType: 'NORMAL', walletType: 'CASH' },
  ]);
});

test('the field takes the digits of a mobile number and finds its operator', () => {
  const entry = new RechargeEntry('screen');
  expect([entry.phoneNumber, entry.provider]).toEqual(['09123456789', 'MCI']);
  // The same entry takes all of these in turn, so each must replace the one before. Country code
  // 98 becomes a leading 0, Persian digits and direction marks are handled, and a twelfth digit is
  // cut off. Four digits are enough for an operator, three are not.
  for (const [typed, number, provider] of [
    ['091', '091', undefined],
    ['0912', '0912', 'MCI'],
    ['0940a', '0940', 'IRANCELL_DATA'],
    ['+98 912-345 6789', '09123456789', 'MCI'],
    ['\u202a+۹۸ (935) 123-4567\u202c', '09351234567', 'IRANCELL'],
    ['093512345678', '09351234567', 'IRANCELL'],
    ['', '', undefined],
  ] as const) {
    entry.type(typed);
    expect([entry.phoneNumber, entry.provider]).toEqual([number, provider]);
  }
});

test('a number in the list is bought for at its own operator, unless another was chosen for it', async () => {
  saved = [{ id: 5, title: 'مادر', mobile: '09351234567', provider: 'MCI', info: { type: 'CREDIT' } }];
  const entry = new RechargeEntry('screen');
  await entry.favorites.start();
  const own = { title: 'شماره خودم', mobile: '09123456789' };
  entry.type('09351234567');
  // The field now holds an IRANCELL number, but the person's own number keeps the operator of its
  // 0912 prefix.
  expect(entry.lineOf(own).provider).toBe('MCI');
  // The number matches saved entry 5, but that was saved with MCI and the field says IRANCELL, so
  // it is not taken for the saved one.
  expect(entry.lineOf()).toMatchObject({ provider: 'IRANCELL', favoriteMobileId: undefined });
  entry.setProvider('MCI');
  expect(entry.lineOf()).toMatchObject({ favoriteMobileId: 5, simType: 'CREDIT' });
  entry.type('09123456789');
  entry.setProvider('IRANCELL');
  // Here the field holds this very number, so the operator chosen in the field applies to it.
  expect(entry.lineOf(own).provider).toBe('IRANCELL');
  expect(entry.lineOf(saved[0])).toMatchObject({ phoneNumber: '09351234567', provider: 'MCI', favoriteMobileId: 5 });
});

test('a number that was saved without its operator is known as saved until it is removed', async () => {
  saved = [{ id: 6, title: 'پدر', mobile: '09351234567' }];
  const entry = new RechargeEntry('screen');
  await entry.favorites.start();
  const chosen = entry.lineOf(saved[0]);
  // Without a saved operator the prefix 0935 decides, and the entry still counts as number 6.
  expect([chosen.provider, entry.savedIdOf(chosen)]).toEqual(['IRANCELL', 6]);
  saved = [];
  await entry.favorites.start();
  // The line is the same object as before; the id is gone because the reloaded list no longer has
  // the number.
  expect(entry.savedIdOf(chosen)).toBeUndefined();
});

test('a changed top-up is remembered for its own line only', () => {
  const entry = new RechargeEntry('screen');
  entry.change(topUp);
  expect(entry.earlierTopUp(line)).toMatchObject({ rechargeType: 'normal', amount: 20_000 });
  // Operator and favorite id are part of what identifies a line, so a difference in either one
  // finds no earlier top-up, even for the same phone number.
  expect(entry.earlierTopUp({ ...line, provider: 'IRANCELL' })).toBeUndefined();
  expect(entry.earlierTopUp({ ...line, favoriteMobileId: 5 })).toBeUndefined();
});

test('suggested amounts can come as texts, beside fields that the app does not know', async () => {
  // The text '10000' must become a number, the empty list must stay as a kind, and addedLater is
  // dropped because it is no list.
  const answer = { minimumAmount: 10_000, normal: ['10000', 20_000], amazing: [], addedLater: 1 };
  vi.spyOn(Services.recharge, 'mobileSuggestedAmounts').mockResolvedValue(answer as never);
  expect((await askForAmounts('MCI')).kinds).toEqual([
    { key: 'normal', amounts: [10_000, 20_000] },
    { key: 'amazing', amounts: [] },
  ]);
});

test('an operator sells whole thousands, or no less than its smallest amount', () => {
  // 20500 leaves 500 when divided by 1000, which matters for MCI only.
  expect(amountProblem(20_500, 'MCI', 10_000)).toContain('مضربی');
  expect(amountProblem(20_500, 'IRANCELL', 10_000)).toBeUndefined();
  // 9000 is a whole number of thousands, so it passes the first check and fails on the minimum.
  expect(amountProblem(9_000, 'MCI', 10_000)).toContain('10,000');
  expect(amountProblem(1, 'IRANCELL')).toBeUndefined();
});

test('packages are narrowed by any of the chosen types and any of the chosen durations', () => {
  // Types 4 and 3 share a title on purpose: they stay two chips but become one section.
  const all = [offer(30), offer(7, 4, 'پرمصرف'), offer(1, 3, 'پرمصرف'), offer(1)];
  const chips = chipsOf(all, { hasTypes: true });
  expect(chips.map(({ title }) => title)).toEqual(['روزمره', 'پرمصرف', 'پرمصرف', '1 روزه', '7 روزه', '30 روزه']);
  expect(chipsOf(all, { hasTypes: false })).toHaveLength(3);
  const [usual, , , one, seven] = chips;
  expect(narrowed(all, [])).toEqual(all);
  // Durations alone: 1 or 7 days leaves out only the first package, which lasts 30.
  expect(narrowed(all, [one!, seven!])).toEqual(all.slice(1));
  // A type and durations must both match: type 1 has packages of 30 and 1 days, and only the
  // latter fits.
  expect(narrowed(all, [usual!, one!, seven!])).toEqual([all[3]]);
  expect(sectionsOf(all)).toEqual([
    { title: 'روزمره', data: [all[0], all[3]] },
    { title: 'پرمصرف', data: [all[1], all[2]] },
  ]);
});
