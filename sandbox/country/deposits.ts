import { type Card, cardStatus, type Deposit, depositsOf } from '../ledger';
import type { State, User } from '../State';
import { type Bank, banks, partnerBankId } from './banks';
import { everydayHabits, savingsHabits } from './habits';
import { historyOf } from './history';
import { digitsOf, ibanOf, withCardCheckDigit } from './numbers';
import { childOf, nameOf } from './people';
import { Random } from './Random';

interface Plan {
  group: string;
  /** Millions of rials. */
  balance: [from: number, to: number];
  withdrawType?: Deposit['withdrawType'];
  isBlocked?: true;
  /** One for each card, with the fields that are not left to chance. */
  cards?: Partial<Card>[];
  ofChild?: true;
}

const usual: Plan[] = [
  { group: 'SHORT_ACCOUNT', balance: [90, 700], cards: [{}] },
  { group: 'LONG_ACCOUNT', balance: [200, 1500], withdrawType: 'NONE' },
];

/** Some banks give every customer a special case, so that it can be tried with any national id. */
const special: Record<number, Plan[]> = {
  // Two deposits to move money between, and a card whose CVV2 begins with a zero.
  3: [
    { group: 'SHORT_ACCOUNT', balance: [300, 900], cards: [{ cvv2: '012' }] },
    { group: 'JARI_ACCOUNT', balance: [50, 200] },
  ],
  // Enough for the largest transfers, and a child's deposit beside the customer's own.
  11: [
    { group: 'SHORT_ACCOUNT', balance: [4000, 6000], cards: [{}] },
    { group: 'PASANDAZ', balance: [20, 90], cards: [{}], ofChild: true },
  ],
  // One deposit that can't be drawn on alone.
  10: [
    { group: 'SHORT_ACCOUNT', balance: [90, 700], cards: [{}] },
    { group: 'JARI_ACCOUNT', balance: [300, 800], withdrawType: 'MASHRUT' },
  ],
  // Two cards of one deposit, of which the second pays but has no PIN yet, and a card that waits for its first PIN.
  12: [
    { group: 'SHORT_ACCOUNT', balance: [90, 700], cards: [{}, { isNew: true, paysWithoutPin: true }] },
    { group: 'PASANDAZ', balance: [10, 50], cards: [{ isNew: true }] },
  ],
  // A second deposit that is blocked.
  [partnerBankId]: [
    { group: 'JARI_ACCOUNT', balance: [20, 90], cards: [{}] },
    { group: 'PASANDAZ', balance: [10, 50], withdrawType: 'NONE', isBlocked: true },
  ],
  // Two owners, of whom one has two deposits, and a card that has expired.
  20: [
    { group: 'SHORT_ACCOUNT', balance: [90, 700], cards: [{}] },
    { group: 'PASANDAZ', balance: [20, 90], cards: [{ expires: '0403' }] },
    { group: 'PASANDAZ', balance: [5, 40], ofChild: true },
  ],
};

/** Opens the customer's deposits at the bank, unless they are open already. The same customer always gets the same. */
export function openDeposits(state: State, customer: User, bank: Bank) {
  const { nationalId, mobile } = customer;
  if (depositsOf(state, nationalId, bank.id).length) return;
  const random = new Random(`history of ${nationalId} at bank ${bank.id}`);
  const friends = friendsOf(state);
  const nextId = () => ++state.lastId;
  for (const deposit of newDeposits(nationalId, bank, nextId)) {
    const habits = deposit.cards.some((card) => cardStatus(card) === 'OK') ? everydayHabits : savingsHabits;
    const scene = { random, nationalId, mobile, deposit, friends };
    state.accounts.push({ ...deposit, entries: historyOf(deposit.balance, habits, scene, nextId) });
  }
}

/** Whether somebody is a customer of the partner bank from the start. All others can open an account there in the app. */
export const isOldPartnerCustomer = (nationalId: string) => nationalId.endsWith('5');

/** Deposits of others that can be reached by card too. */
export const friendsOf = (state: State) =>
  state.accounts.filter(
    (account): account is Deposit =>
      account.type === 'DEPOSIT' && state.inhabitants.includes(account.customer) && account.cards.length > 0,
  );

/** Creates the people to whom money can be sent from the start: at least one at every bank. */
export function settle(state: State) {
  const people = Math.ceil(banks.length / 2);
  for (let person = 0; person < people; person++) {
    const nationalId = new Random(`inhabitant ${person}`).digits(10);
    state.inhabitants.push(nationalId);
    for (const bank of [banks[person]!, banks[(person + people) % banks.length]!]) {
      state.accounts.push(...newDeposits(nationalId, bank, () => ++state.lastId));
    }
  }
}

/** What people have at a bank. At the partner bank some have only one deposit: those whose last digit but one is even. */
function plansOf(customer: string, bank: Bank) {
  const plans = special[bank.id] ?? usual;
  const hasOne = bank.id === partnerBankId && Number(customer.at(-2)) % 2 === 0;
  return hasOne ? plans.slice(0, 1) : plans;
}

/** A customer's deposits at a bank, without any movements. */
export function newDeposits(customer: string, bank: Bank, nextId: () => number, plans = plansOf(customer, bank)) {
  const random = new Random(`${customer} at bank ${bank.id}`);
  const cif = { own: `1${random.digits(7)}`, child: `7${random.digits(7)}` };
  return plans.map((plan): Deposit => {
    const number = depositNumber(bank, random);
    return {
      type: 'DEPOSIT',
      id: nextId(),
      bankId: bank.id,
      number,
      iban: ibanOf(bank.ibanCode, digitsOf(number)),
      customer,
      owner: plan.ofChild ? childOf(customer) : nameOf(customer),
      cif: plan.ofChild ? cif.child : cif.own,
      group: plan.group,
      withdrawType: plan.withdrawType ?? 'BE_TANHAYEE',
      balance: random.whole(plan.balance[0] * 100, plan.balance[1] * 100) * 10_000,
      blocked: 0,
      ...(plan.isBlocked && { isBlocked: true }),
      cards: (plan.cards ?? []).map((card) => newCard(bank, card, random)),
      entries: [],
    };
  });
}

/** As the bank writes it. Numbers in one piece have thirteen digits at most. */
function depositNumber({ depositNumberParts, separator }: Bank, random: Random) {
  const lengths = depositNumberParts.length > 1 ? depositNumberParts : [Math.min(depositNumberParts[0]!, 13)];
  return lengths.map((length) => `${random.whole(1, 9)}${random.digits(length - 1)}`).join(separator);
}

function newCard(bank: Bank, plan: Partial<Card>, random: Random): Card {
  return {
    pan: withCardCheckDigit(`${bank.cardPrefix}${random.digits(9)}`),
    cvv2: plan.cvv2 ?? random.digits(3),
    expires: `${random.pick(['07', '08', '09', '10'])}${String(random.whole(1, 12)).padStart(2, '0')}`,
    isNew: false,
    ...plan,
  };
}
