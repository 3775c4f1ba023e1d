/*
 * Joins the settings that a user keeps for deposits with the deposits themselves, and shapes both
 * into answers. A connection stores ids and settings; registeredAt looks up the ledger's deposit
 * for each, so balances are those of the moment. The sums and the single descriptions share
 * balancesOf and so have the same fields.
 */
import { expiryDate } from '../country/dates';
import { digitsOf } from '../country/numbers';
import { fullName } from '../country/people';
import { available, cardStatus, type Deposit, type Ledger } from '../ledger';
import type { Connection, RegisteredDeposit, User } from '../State';
import { Refusal } from '../wire/Refusal';

/** A deposit with its user's settings for it. */
export type Registered = readonly [deposit: Deposit, own: RegisteredDeposit];

/**
 * An empty list counts as added too; only a connection without a list is left out.
 */
export const addedBanks = (user: User) => user.connections.filter(({ deposits }) => deposits);

/**
 * The settings in each pair are the stored object, so a caller that writes to them changes the
 * user's state.
 */
export const registeredAt = (ledger: Ledger, { deposits = [] }: Connection): Registered[] =>
  deposits.map((own) => [ledger.depositById(own.id), own]);

export function registeredByNumber(ledger: Ledger, connection: Connection, number: string) {
  // Both numbers go through digitsOf, so they are compared by the same form.
  const digits = digitsOf(number);
  const [deposit] = registeredAt(ledger, connection).find(([each]) => digitsOf(each.number) === digits) ?? [];
  if (!deposit) throw new Refusal('DepositNotFoundException');
  return deposit;
}

/**
 * With a balance of 1,000 of which 900 can be withdrawn, 100 is blocked.
 */
const balancesOf = (balance: number, withdrawal: number) => ({
  totalBalance: balance,
  withdrawalBalance: withdrawal,
  blockedBalance: balance - withdrawal,
  currency: 'IRR',
});

/** Deposits that the user has switched off in the app don't count. */
export function total(registered: Registered[]) {
  // If no deposit is switched on, both sums are 0.
  const counted = registered.filter(([, own]) => own.isEnabled).map(([deposit]) => deposit);
  const sum = (amount: (deposit: Deposit) => number) => counted.reduce((all, deposit) => all + amount(deposit), 0);
  return balancesOf(
    sum(({ balance }) => balance),
    sum(available),
  );
}

/**
 * Without settings the deposit is described as not enabled and with an empty nickname, as in the
 * list of everything a bank holds for the user.
 */
export const describe = (deposit: Deposit, own?: RegisteredDeposit) => ({
  id: deposit.id,
  depositNumber: deposit.number,
  iban: deposit.iban,
  nickname: own?.nickname ?? '',
  enabled: own?.isEnabled ?? false,
  status: deposit.isBlocked ? 'BLOCK' : 'OPEN',
  withdrawType: deposit.withdrawType,
  depositGroupType: deposit.group,
  referenceCif: deposit.cif,
  referenceCustomerName: fullName(deposit.owner),
  balances: balancesOf(deposit.balance, available(deposit)),
  cards: deposit.cards.map((card) => ({
    pan: card.pan,
    depositNumber: deposit.number,
    ...deposit.owner,
    expireDate: expiryDate(card.expires),
    status: cardStatus(card),
    cardActions: card.isNew ? ['SET_CARD_FIRST_PIN'] : [],
  })),
});
