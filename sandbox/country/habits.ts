/*
 * Describes the movements from which an account's past is made up, as tables of habits. Each row
 * holds a frequency, a range of amounts and a function that fills in the other party and, for
 * payments made in the app, the payment's details. `openDeposits` chooses between the tables for
 * everyday use and for savings, and passes the choice to `historyOf` with a scene. The functions
 * read that scene when called, while the builders around them run once, as the tables are created.
 */
import type { TransactionTransferType } from '@/model/Enumerations';
import { cashWallet, type Deposit, type Entry, type EntryKind, partyOf } from '../ledger';
import { type IssuerName, issuers } from './bills';
import { partners } from './partners';
import { Random } from './Random';

/** Everything that the entries of one account can refer to. */
export interface Scene {
  /**
   * Each draw moves this sequence on, so one more draw in a details function changes what is drawn
   * after it for the same account.
   */
  random: Random;
  /** The account's owner. */
  nationalId: string;
  mobile: string;
  /** The account itself; for a wallet and a credit line, the deposit to which they pay out. */
  deposit: Deposit;
  /**
   * `openDeposits` fills this from `friendsOf`, which keeps only deposits with at least one card.
   * The functions below rely on that when they read `friend.cards[0]!`.
   */
  friends: readonly Deposit[];
}

/** Makes the rest of an entry. Undefined where it isn't possible: nobody else may have an account at this bank. */
type Details = (scene: Scene) => (Pick<Entry, 'party'> & Partial<Entry>) | undefined;

/** A movement that repeats. The amounts are thousands of rials, negative when the money leaves. */
export type Habit = [
  timesAMonth: number | 'just now',
  from: number,
  to: number,
  kind: EntryKind,
  category: number,
  description: string,
  details: Details,
];

const at =
  (name: string): Details =>
  () => ({ party: { name } });

/**
 * The check for an empty list comes before the draw: `pick` would take a remainder by zero and
 * return undefined despite its type. It also means that no number is used up when nobody fits.
 */
const anyFriend = ({ random, friends }: Scene, where: (friend: Deposit) => boolean = () => true) => {
  const found = friends.filter(where);
  return found.length ? random.pick(found) : undefined;
};

/**
 * An undefined friend is passed on as the result, which tells the caller that this entry can't be
 * made.
 */
const fromFriend: Details = (scene) => {
  const friend = anyFriend(scene);
  return friend && { party: partyOf(friend, friend.cards[0]!.pan) };
};

// Payments that were made in the app. The report shows them too.

const toCard: Details = (scene) => {
  const friend = anyFriend(scene);
  // The owner's own card is read before it is known whether there is a friend, so this throws for
  // a deposit without cards. Use it only in tables for deposits that have one.
  const pan = scene.deposit.cards[0]!.pan;
  return friend && { party: partyOf(friend, friend.cards[0]!.pan), pan, orderedBy: scene.nationalId };
};

const toDeposit =
  (isSameBank: boolean): Details =>
  (scene) => {
    // Compares the outcome of a comparison. For a deposit at bank 3, a friend at bank 11 gives
    // false, which passes when `isSameBank` is false and is dropped when it is true.
    const friend = anyFriend(scene, ({ bankId }) => (bankId === scene.deposit.bankId) === isSameBank);
    return friend && { party: partyOf(friend), orderedBy: scene.nationalId };
  };

/**
 * `other` is a function because the table is built before any scene exists. It runs anew for each
 * entry, with that account's owner and deposit.
 */
const payment =
  (type: TransactionTransferType, party: string, other: (scene: Scene) => { type: string; value: string }): Details =>
  (scene) => ({ party: { name: party }, orderedBy: scene.nationalId, payment: { type, other: other(scene) } });

/** Each person has one bill of each kind. */
function bill(name: IssuerName, type: 'BILL_PAYMENT' | 'BILL_PAYMENT_REVERSE' = 'BILL_PAYMENT') {
  const { company, digit } = issuers[name];
  return payment(type, company, ({ nationalId, mobile }) => {
    // Seeded by the bill's kind and the person instead of drawn from `scene.random`. So the same
    // bill returns month after month, and a reversal names the same number as the payment.
    const random = new Random(`${name} of ${nationalId}`);
    if (name === 'MOBILE_BILL') return { type: name, value: mobile };
    if (name === 'TELEPHONE_BILL') return { type: name, value: `021${random.whole(2, 8)}${random.digits(7)}` };
    // Thirteen digits: 1 + 10 + the issuer's digit + 1. For electricity the last but one is
    // therefore 2, the place that `issuers` gives to `digit`.
    return { type: name, value: `${random.whole(1, 9)}${random.digits(10)}${digit}${random.digits(1)}` };
  });
}

/**
 * The payment's own type is the same for both. Only the type inside `other` tells an internet
 * package from a plain recharge.
 */
const recharge = (type: 'MOBILE_RECHARGE' | 'MOBILE_INTERNET_PACKAGE') =>
  payment('MOBILE_RECHARGE', 'اپراتور همراه', ({ mobile }) => ({ type, value: mobile }));

const atPartner = (type: TransactionTransferType, { id, title }: (typeof partners)[number]) =>
  payment(type, title, () => ({ type: 'THIRD_PARTY', value: String(id), name: title }));

/**
 * Taken by position, so reordering the list of partners changes who appears in the rows for car
 * services and credit purchases.
 */
const [carServices, shop] = partners;

/**
 * The money goes to the scene's deposit, which for a wallet or a credit line is the one that they
 * pay out to. `bankId` is given with either kind of number.
 */
const paidOut = (type: TransactionTransferType, numberType: 'DEPOSIT' | 'IBAN') =>
  payment(type, 'حساب خودم', ({ deposit: { bankId, number, iban } }) => ({
    type: numberType,
    value: numberType === 'IBAN' ? iban : number,
    bankId,
  }));

const toWallet = payment('CHARGE_WALLET_BY_PAYMENT_SERVICE', 'کیف پول', () => cashWallet);

/** For a deposit with a card. */
export const everydayHabits: Habit[] = [
  [6, -9_000, -900, 'PURCHASE', 20, 'سوپرمارکت محله', at('سوپرمارکت محله')],
  [3, -12_000, -1_500, 'PURCHASE', 20, 'رستوران', at('رستوران')],
  [3, -2_500, -300, 'PURCHASE', 4, 'کرایه', at('تاکسی اینترنتی')],
  [1, -25_000, -2_000, 'PURCHASE', 16, 'فروشگاه پوشاک', at('فروشگاه پوشاک')],
  [1, -9_000, -800, 'PURCHASE', 5, 'داروخانه', at('داروخانه')],
  [1, -6_000, -900, 'PURCHASE', 11, 'کتاب‌فروشی', at('کتاب‌فروشی')],
  [2, -1_500, -600, 'PURCHASE', 21, 'سوخت', at('پمپ بنزین')],
  [2, -4_000, -500, 'PURCHASE', 22, 'فروشگاه اینترنتی', at('فروشگاه اینترنتی')],
  [1, -5_000, -2_000, 'OTHER', 23, 'برداشت نقدی', at('خودپرداز')],
  [1, -18_000, -18_000, 'LOAN_PAYMENT', 25, 'قسط وام', at('بانک')],
  [1, 180_000, 260_000, 'ACH_TRANSFER', 24, 'حقوق', at('محل کار')],
  [1, 1_000, 15_000, 'CARD_TRANSFER', 24, 'پس دادن قرض', fromFriend],
  // So that a month that has just begun isn't empty.
  ['just now', -900, -300, 'PURCHASE', 20, 'کافه', at('کافه')],
  ['just now', -1_500, -300, 'PURCHASE', 4, 'کرایه', at('تاکسی اینترنتی')],
  ['just now', -900, -100, 'PURCHASE', 22, 'دکه روزنامه', at('دکه روزنامه')],
  ['just now', 1_000, 5_000, 'CARD_TRANSFER', 24, 'سهم ناهار', fromFriend],

  [3, -20_000, -1_000, 'CARD_TRANSFER', 24, 'سهم شام', toCard],
  [1, -30_000, -2_000, 'INTERNAL_TRANSFER', 24, 'قرض', toDeposit(true)],
  [2, -40_000, -3_000, 'POL_TRANSFER', 24, 'خرید گروهی', toDeposit(false)],
  [1, -90_000, -60_000, 'ACH_TRANSFER', 24, 'اجاره', toDeposit(false)],
  [0.5, -600_000, -500_000, 'RTGS_TRANSFER', 24, 'پیش‌پرداخت خانه', toDeposit(false)],
  [1, -4_000, -700, 'BILL_PAYMENT', 27, 'قبض برق', bill('ELECTRICITY_BILL')],
  [1, -3_000, -500, 'BILL_PAYMENT', 27, 'قبض گاز', bill('GAS_BILL')],
  [1, -900, -200, 'BILL_PAYMENT', 27, 'قبض تلفن', bill('TELEPHONE_BILL')],
  [1, -2_500, -400, 'BILL_PAYMENT', 27, 'قبض موبایل', bill('MOBILE_BILL')],
  [0.5, -9_000, -5_000, 'BILL_PAYMENT', 10, 'عوارض نوسازی', bill('MUNICIPALITY_BILL')],
  [0.5, -3_000, -1_000, 'BILL_PAYMENT', 21, 'جریمه', bill('DRIVING_OFFENCE_BILL')],
  [0.5, 700, 4_000, 'BILL_PAYMENT', 27, 'بازگشت قبض برق', bill('ELECTRICITY_BILL', 'BILL_PAYMENT_REVERSE')],
  [2, -500, -50, 'PURCHASE', 22, 'شارژ موبایل', recharge('MOBILE_RECHARGE')],
  [1, -2_000, -300, 'PURCHASE', 22, 'بستهٔ اینترنت', recharge('MOBILE_INTERNET_PACKAGE')],
  [1, -1_500, -300, 'PURCHASE', 21, 'عوارض آزادراه', atPartner('CAR_SERVICES', carServices)],
  [0.5, 300, 1_500, 'PURCHASE', 21, 'بازگشت عوارض', atPartner('CAR_SERVICES_REVERSE', carServices)],
  [1, -3_000, -1_000, 'OTHER', 24, 'شارژ کیف پول', toWallet],
];

/**
 * Fits a deposit without cards, since it needs neither a card nor a friend. The one row brings in
 * 1.5 to 6 million rials a month.
 */
export const savingsHabits: Habit[] = [[1, 1_500, 6_000, 'OTHER', 17, 'سود سپرده', at('بانک')]];

const gateway = payment('CHARGE_WALLET_WITH_IPG', 'درگاه پرداخت', () => ({ type: 'IPG', value: 'PEC' }));

/**
 * With each amount at the middle of its range, a month brings in 4 × 1,000 + 500 = 4,500 and takes
 * out 1,800 + 625 + 2,000 = 4,425 thousand rials. The two nearly cancel out, so a change to one
 * row can make the wallet drift up or down.
 */
export const walletHabits: Habit[] = [
  [4, 500, 1_500, 'OTHER', 24, 'شارژ کیف پول', gateway],
  [2, -1_500, -300, 'BILL_PAYMENT', 27, 'قبض آب', bill('WATER_BILL')],
  [1, 100, 900, 'BILL_PAYMENT', 27, 'بازگشت قبض آب', bill('WATER_BILL', 'BILL_PAYMENT_REVERSE')],
  [5, -200, -50, 'PURCHASE', 22, 'شارژ موبایل', recharge('MOBILE_RECHARGE')],
  [2, -1_500, -500, 'OTHER', 24, 'برداشت از کیف پول', paidOut('WALLET_WITHDRAW', 'IBAN')],
];

/**
 * No row here looks for a friend, so each one can be made for any scene. The reversal at the end
 * names the same gas bill as the payment above it, because `bill` seeds both alike.
 */
export const creditHabits: Habit[] = [
  ['just now', -9_000, -3_000, 'PURCHASE', 19, 'خرید اعتباری', atPartner('CREDIT_PURCHASE', shop)],
  [2, -9_000, -1_000, 'PURCHASE', 19, 'خرید اعتباری', atPartner('CREDIT_PURCHASE', shop)],
  [1, -3_000, -500, 'BILL_PAYMENT', 27, 'قبض گاز', bill('GAS_BILL')],
  [1, -500, -50, 'PURCHASE', 22, 'شارژ موبایل', recharge('MOBILE_RECHARGE')],
  [1, -1_500, -300, 'PURCHASE', 21, 'بیمهٔ خودرو', atPartner('CAR_SERVICES', carServices)],
  [0.5, 500, 3_000, 'BILL_PAYMENT', 27, 'بازگشت قبض گاز', bill('GAS_BILL', 'BILL_PAYMENT_REVERSE')],
];

/** For companies that pay credit out as money. */
export const withdrawalHabits: Habit[] = [
  [1, -9_000, -2_000, 'OTHER', 24, 'برداشت اعتبار', paidOut('CREDIT_WITHDRAW', 'DEPOSIT')],
  [0.5, 2_000, 9_000, 'OTHER', 24, 'بازگشت برداشت اعتبار', paidOut('CREDIT_WITHDRAW_REVERSE', 'DEPOSIT')],
];
