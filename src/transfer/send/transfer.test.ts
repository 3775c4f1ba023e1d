/*
 * Follows a transfer through its stages: the kinds on offer, the gaps in an order, the consent,
 * the signature, the request and the receipt. The tests that need an order vary the complete one
 * from `order`, and server calls are replaced at `Services`, so the code in between runs as it is.
 * Tests that depend on the time set the clock themselves. The last two drive `PreviewSharedState`
 * with late answers and with a saved transfer.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { change, i18n } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { Bank } from '@/model/Bank';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { User } from '@/model/User';
import { openReceipt } from '@/payment/openReceipt';
import { signedTexts } from '@/payment/testing/signedTexts';
import { Services } from '@/services';
import { PreviewSharedState } from '../preview/PreviewSharedState';
import { changesOf } from '../preview/sendOrder';
import type { TransferOrder } from './TransferOrder';
import { consentTo } from './doTransfer';
import { estimatedDateText } from './estimatedDateText';
import { finishTransfer } from './finishTransfer';
import { depositRequest, getSignature } from './requests';
import { missingFrom } from './orderProblems';
import { optionsOf } from './transferPreview';

// Vitest hoists this above the imports, so `finishTransfer` gets the mock, whose recorded calls
// the receipt test reads.
vi.mock('@/payment/openReceipt');
const signed = signedTexts();

/**
 * Builds new objects on each call, so a test may change its records without touching another's.
 * `changes` replaces whole fields: whoever overrides `transferInfo` has to give both sides.
 */
const order = (changes: Partial<TransferOrder> = {}): TransferOrder => ({
  amount: new Amount(150000),
  source: new MyselfContactInfo({ type: 'DEPOSIT' }),
  destination: new ContactInfo({ type: 'DEPOSIT' }),
  transferInfo: {
    source: { bankId: 3, title: '', value: { depositNumber: '0100123456001' } },
    destination: { bankId: 3, title: 'علی کریمی', value: { depositNumber: '0100654321009', iban: 'IR1' } },
  },
  transferType: 'DEPOSIT_TO_DEPOSIT_TRANSFER',
  credentialNeeded: true,
  ...changes,
});

// Without this, a clock fixed by one test would stay fixed for the next.
afterEach(() => vi.useRealTimers());

test('a signature covers the order as the bank reads it, and goes out with its own time', async () => {
  vi.useFakeTimers({ now: 1735689600000 });
  User.getInstance().ssn = '0012345678';
  const proof = await getSignature(order(), { privateKey: 'key' });
  // The fields are the kind, both deposit numbers, the plain amount, the `ssn` with its leading
  // zeros, and the time. The fixed clock makes that last one predictable.
  expect(signed).toEqual(['DEPOSIT_TO_DEPOSIT_TRANSFER+0100123456001+0100654321009+150000+0012345678+1735689600000']);
  const internal = vi.spyOn(Services.transfer.transfer, 'internal').mockResolvedValue({});
  const ach = vi.spyOn(Services.transfer.transfer, 'ach').mockResolvedValue({});
  // `depositRequest` only builds the request; the second pair of parentheses sends it.
  await depositRequest(order(), proof)();
  expect(internal).toHaveBeenCalledWith(
    expect.objectContaining({ ...proof, timestamp: 1735689600000, pin: null, ticket: null }),
  );
  // Without a proof the typed code goes out as both `pin` and `ticket`, although
  // `credentialNeeded` is still true here: only the proof decides. The kind now asks for the IBAN
  // instead of the deposit number.
  await depositRequest(order({ ticket: '004512', transferType: 'ACH_TRANSFER' }))();
  expect(ach).toHaveBeenCalledWith(
    expect.objectContaining({ pin: '004512', ticket: '004512', signature: null, destinationIban: 'IR1' }),
  );
});

// Each row changes the complete order just enough to reach one check, and `undefined` means that
// nothing is missing. The code 0 passes because only null, undefined and the empty text count as
// no reason. The card row has a ticket and a `cvv2`, so it stops at the absent `expireDate`.
test.each<[string, Partial<TransferOrder>, RegExp | undefined]>([
  ['a signature needs nothing typed', {}, undefined],
  ['a bank that sends codes wants one', { credentialNeeded: false }, /رمز پویا/],
  ['a transfer between banks wants a reason', { transferType: 'ACH_TRANSFER' }, /بابت/],
  ['a reason may have the code 0', { transferType: 'ACH_TRANSFER', reasonCode: 0 }, undefined],
  ['a large one wants a note too', { transferType: 'RTGS_TRANSFER', reasonCode: '1' }, /یادداشت/],
  ['a card wants all of its secrets', { transferType: 'CARD_TO_CARD_TRANSFER', ticket: '1', cvv2: '012' }, /کارت/],
])('%s', (_, change, words) => {
  const missing = missingFrom(order(change))?.text;
  if (words) expect(missing).toMatch(words);
  else expect(missing).toBeUndefined();
});

test('the person agrees to a receiver: by name, or by number if the bank tells no name', () => {
  expect(consentTo(order()).text).toBe('انتقال 150,000 ریال به علی کریمی');
  const { source, destination } = order().transferInfo;
  // An empty title, not only an absent one, has to fall back to the number of the chosen record.
  const nameless = order({
    destination: new ContactInfo({ type: 'CARD', value: '6037990000000006' }),
    transferInfo: { source, destination: { ...destination, title: '' } },
  });
  expect(consentTo(nameless).text).toContain('6037990000000006');
});

test('the time of arrival is told by the day that the person has', () => {
  // Ten minutes before midnight, 00:15 is only 25 minutes away and yet tomorrow: calendar days
  // count, not hours. The day after that gets its weekday. The expected words hold where the local
  // offset is +03:30.
  vi.useFakeTimers({ now: new Date('2025-03-20T23:50:00+0330') });
  expect(estimatedDateText('2025-03-21T00:15:00+0330')).toBe('واریز: فردا ساعت 00:15');
  expect(estimatedDateText('2025-03-20T23:55:00+0330')).toBe('واریز: امروز ساعت 23:55');
  expect(estimatedDateText('2025-03-22T10:00:00+0330')).toBe('واریز: شنبه ساعت 10:00');
});

test('a receipt names the time of arrival only while that is still to come', () => {
  vi.useFakeTimers({ now: new Date('2025-03-20T10:40:00+0330') });
  const arrival = () => {
    finishTransfer(order({ settlementDate: '2025-03-20T10:45:00+0330' }), '7', {});
    // `arrival` runs twice, so only the latest receipt counts.
    const { infoItems } = vi.mocked(openReceipt).mock.lastCall![0];
    return infoItems.find(({ label }) => label === i18n.transferScreen.arrival)?.value;
  };
  expect(arrival()).toMatch(/^10:45/);
  // The clock goes from 10:40 to 10:50, past the arrival at 10:45. The item stays in the list, but
  // without a value.
  vi.advanceTimersByTime(10 * 60_000);
  expect(arrival()).toBeUndefined();
});

test("the kinds are offered in the server's order, without those that it doesn't know", () => {
  const detail = { commissionAmount: 5 };
  // Dropped are the unsupported kind, the undefined one and the key that the table lacks. A
  // supported kind without details still gives an option, with its type alone.
  expect(
    optionsOf({
      rtgsTransferPreview: { supported: false },
      polTransferPreview: { supported: true, previewDetailDto: detail },
      newTransferPreview: { supported: true },
      cardTransferPreview: undefined,
      achTransferPreview: { supported: true },
    }),
  ).toEqual([{ type: 'INSTANT_INTERBANK_TRANSFER', ...detail }, { type: 'ACH_TRANSFER' }]);
});

test('an answer for an older amount changes nothing', async () => {
  // Keeps the resolver of each request, so that the test can answer them in any order.
  const answers: ((type: string) => void)[] = [];
  vi.spyOn(Services.transfer, 'transferPreview').mockImplementation(
    () => new Promise((resolve) => answers.push((type) => resolve({ [type]: { supported: true } }))),
  );
  const preview = new PreviewSharedState(order().source, order().destination, new Amount(1));
  // The request reads the id of the source's bank, and `order` makes its source without one.
  change(preview.source, { bank: new Bank(3, 'BANK3', 'بانک') });
  preview.changeAmount(new Amount(2_000_000));
  preview.changeAmount(new Amount(5_000_000));
  await vi.waitFor(() => expect(answers.length).toBe(2));
  // The newer request is answered first. If the older answer were then accepted, the selected kind
  // would be the instant one.
  answers[1]!('achTransferPreview');
  answers[0]!('polTransferPreview');
  await vi.waitFor(() => expect(preview.types.state).toBe('loaded'));
  expect(preview.selectedTransferType?.type).toBe('ACH_TRANSFER');
});

test('a saved transfer goes out at once where a signature is enough, and keeps its own kind', async () => {
  const saved: FavoriteTransfer = {
    id: 1,
    title: '',
    favoriteData: {
      source: {},
      destination: {},
      transferType: 'ACH_TRANSFER',
      reasonCode: '7',
      description: 'اجاره',
    },
  };
  vi.spyOn(Services.transfer, 'transferPreview').mockResolvedValue({
    polTransferPreview: { supported: true },
    achTransferPreview: { supported: true },
    rtgsTransferPreview: { supported: true },
  });
  const { source, destination, transferInfo } = order();
  const preview = new PreviewSharedState(source, destination, new Amount(1), saved);
  change(source, { bank: new Bank(3, 'BANK3', 'بانک') });
  await preview.types.refresh();
  // The kinds are loaded, but an order also needs both identified parties.
  expect(preview.savedOrder).toBeUndefined();
  preview.sourceParty.value = transferInfo.source;
  preview.destinationParty.value = transferInfo.destination;
  // The saved kind wins over the instant one, which the server lists first. The saved code '7'
  // comes out as the number 7.
  expect(preview.savedOrder).toMatchObject({ transferType: 'ACH_TRANSFER', reasonCode: 7, description: 'اجاره' });
  // So the text '7' against the number 7 must not count as a change to the saved transfer.
  expect(changesOf(preview, preview.savedOrder!)).toEqual({});
  expect(changesOf(preview, { ...preview.savedOrder!, reasonCode: 8 })).toEqual({ reasonCode: 8 });
  // Only a large transfer has to have a note.
  delete saved.favoriteData.description;
  expect(preview.savedOrder).toBeDefined();
  preview.selectTransferType({ type: 'RTGS_TRANSFER' });
  expect(preview.savedOrder).toBeUndefined();
  // Back to a kind that needs no note, so that the missing reason alone can explain the last
  // result.
  preview.selectTransferType({ type: 'ACH_TRANSFER' });
  delete saved.favoriteData.reasonCode;
  expect(preview.savedOrder).toBeUndefined();
});
