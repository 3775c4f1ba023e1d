/*
 * Runs table rows through the functions that describe both sides of a payment. Each row gives a
 * transfer type, the two sides, and the expected text and logo of each side with the expected
 * kind. The test builds one report item from these and compares all five results. The partner list
 * is shared state, so it is filled before the tests run.
 */
import { expect, test } from 'vitest';
import { Images, change } from '@/foundation';
import { ThirdPartyClients } from '@/model/ThirdPartyClients';
import type { TransactionReportItem } from '@/services';
import { destinationLogo, destinationText, kindText, sourceLogo, sourceText } from './sides';

// Only partner 201 is known. The row with partner 7 therefore expects an empty text and no logo,
// not the bank placeholder.
change(ThirdPartyClients.getInstance(), { clients: [{ id: 201, title: 'کاروان', logo: 'light', darkLogo: 'dark' }] });
/**
 * The client's `logo` value as an image address; `darkLogo` is not expected here.
 */
const partner = 'data:image/png;base64,light';

const { light: banks } = Images.banksLogo.withoutText;
const { bill, mobileOperators, payIdBill, zefLogo } = Images;
const deposit = { type: 'DEPOSIT', value: '0100123456001' };
/**
 * The first six digits and the last one stay, and the six between them become stars: 13
 * characters, as in the full number.
 */
const masked = '010012******1';

interface Side {
  type?: string;
  value: string;
  name?: string;
}
type Seen = [text: string, logo: string | undefined];

// The name given to a gas bill replaces its text, and the kind then says which bill it was. A tax
// bill ignores its name, so its kind stays that of the payment. In `CREDIT_PURCHASE` the
// destination is looked up as a partner, although its type says otherwise.
test.each<[transferType: string, from: Side, to: Side, ...seen: [Seen, Seen, kind: string]]>([
  [
    'CARD_TO_CARD_TRANSFER',
    { type: 'CARD', value: '6219861012345678' },
    { type: 'CARD', value: '5022291012345678', name: 'علی کریمی' },
    ['6219  ****  ****  5678', banks.SABCIR],
    ['علی کریمی', banks.BKBPIR],
    'کارت به کارت',
  ],
  [
    'DEPOSIT_TO_DEPOSIT_TRANSFER',
    deposit,
    { type: 'DEPOSIT', value: '0100654321009', name: 'علی کریمی' },
    [masked, banks.SABCIR],
    ['علی کریمی', banks.SABCIR],
    'انتقال داخلی',
  ],
  [
    'BILL_PAYMENT',
    { type: 'WALLET', value: 'CASH' },
    { type: 'GAS_BILL', value: '123', name: 'خانه مادر' },
    ['کیف پول', zefLogo.light],
    ['خانه مادر', bill.gas.light],
    'گاز',
  ],
  [
    'BILL_PAYMENT',
    deposit,
    { type: 'TAX_BILL', value: '123', name: 'خانه مادر' },
    [masked, banks.SABCIR],
    ['مالیات', payIdBill.tax],
    'پرداخت قبض',
  ],
  [
    'BILL_PAYMENT_REVERSE',
    { type: 'ELECTRICITY_BILL', value: '123' },
    deposit,
    ['برق', bill.electricity.light],
    [masked, banks.SABCIR],
    'برگشت قبض',
  ],
  [
    'CAR_SERVICES',
    deposit,
    { type: 'THIRD_PARTY', value: '201' },
    [masked, banks.SABCIR],
    ['کاروان', partner],
    'خدمات خودرو',
  ],
  [
    'CAR_SERVICES',
    deposit,
    { type: 'THIRD_PARTY', value: '7' },
    [masked, banks.SABCIR],
    ['', undefined],
    'خدمات خودرو',
  ],
  [
    'CREDIT_PURCHASE',
    { type: 'CREDIT', value: '9' },
    { type: 'CREDIT_PURCHASE', value: '201' },
    ['اعتبار', undefined],
    ['کاروان', partner],
    'خرید اعتباری',
  ],
  [
    'CHARGE_WALLET_WITH_IPG',
    { type: 'IPG', value: 'PEC' },
    { type: 'WALLET', value: 'CASH', name: 'CASH' },
    ['درگاه پرداخت پارسیان', banks.BKPAIR],
    ['کیف پول نقدی', zefLogo.light],
    'واریز به کیف پول با درگاه',
  ],
  [
    'MOBILE_RECHARGE',
    deposit,
    { type: 'MOBILE_INTERNET_PACKAGE', value: '09121234567' },
    [masked, banks.SABCIR],
    ['09121234567', mobileOperators.MTN.light],
    'خرید بسته اینترنت',
  ],
  // Some servers don't tell the kind of account.
  [
    'ACH_TRANSFER',
    { value: '0100123456001' },
    { value: 'IR120560000000123456789012' },
    ['0100123456001', Images.bankPlaceholder],
    ['IR120560000000123456789012', Images.bankPlaceholder],
    'انتقال پایا',
  ],
  [
    'MOBILE_RECHARGE',
    deposit,
    { value: '0912' },
    [masked, banks.SABCIR],
    ['0912', Images.bankPlaceholder],
    'شارژ و بسته اینترنت',
  ],
])('%s from %j to %j', (transferType, from, to, source, destination, kind) => {
  // There is no `destinationBank`, so a deposit on the receiving side falls back to `bank`. Cards
  // take their bank from the number instead: the one starting with 502229 expects BKBPIR, not
  // SABCIR.
  const item: TransactionReportItem = {
    id: 1,
    amount: -1000,
    transactionDate: '2025-03-20T18:00:00+0330',
    transferType,
    transferSourceType: from.type,
    transferSource: from.value,
    transferDestinationType: to.type,
    transferDestination: to.value,
    destinationOwnerName: to.name ?? '',
    bank: { swiftCode: 'SABCIR' },
  };
  expect([sourceText(item), sourceLogo(item)]).toEqual(source);
  expect([destinationText(item), destinationLogo(item)]).toEqual(destination);
  expect(kindText(item)).toBe(kind);
});
