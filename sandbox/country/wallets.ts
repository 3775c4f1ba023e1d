/*
 * Opens a user's wallet and credit lines in the shared `state.accounts`, each with a balance and a
 * made-up history that ends at it. Random numbers are seeded with the national id, so a balance
 * depends on the person and not on when the account is opened. A wallet is looked up first and
 * opened only if missing. Credit lines are pushed without such a look, so they must be opened once
 * per user.
 */
import { type CreditLine, depositsOf, type Wallet } from '../ledger';
import type { State, User } from '../State';
import { bankById } from './banks';
import { companies } from './companies';
import { friendsOf, newDeposits, openDeposits } from './deposits';
import { creditHabits, type Scene, walletHabits, withdrawalHabits } from './habits';
import { historyOf } from './history';
import { Random } from './Random';

/** Enough for a second page of statements. */
const seededEntries = 40;

/** The user's cash wallet, opened when it is first needed. */
export function walletOf(state: State, user: User): Wallet {
  const found = state.accounts.find((each) => each.type === 'WALLET' && each.customer === user.nationalId);
  if (found) return found as Wallet;
  const random = new Random(`wallet of ${user.nationalId}`);
  const balance = random.whole(20, 80) * 100_000;
  const nextId = () => ++state.lastId;
  // The history runs from old to new, so the negative slice keeps the newest entries, and the last
  // one still carries today's balance.
  const wallet: Wallet = {
    type: 'WALLET',
    id: nextId(),
    customer: user.nationalId,
    balance,
    entries: historyOf(balance, walletHabits, sceneOf(state, user, random), nextId).slice(-seededEntries),
  };
  state.accounts.push(wallet);
  return wallet;
}

export const creditLinesOf = (state: State, user: User) =>
  state.accounts.filter(
    (account): account is CreditLine => account.type === 'CREDIT' && account.customer === user.nationalId,
  );

/** People whose national id ends in 5 work for companies that grant credit. */
export function openCreditLines(state: State, user: User) {
  if (!user.nationalId.endsWith('5')) return;
  const random = new Random(`credit of ${user.nationalId}`);
  // It has its own seed: however many numbers the histories draw, the balances below stay the
  // same.
  const scene = sceneOf(state, user, new Random(`credit history of ${user.nationalId}`));
  const nextId = () => ++state.lastId;
  const payout = payoutDeposit(state, user);
  for (const { id, withdrawEnabled, knowsDeposits } of companies) {
    const balance = random.whole(100, 900) * 100_000;
    const habits = withdrawEnabled ? [...creditHabits, ...withdrawalHabits] : creditHabits;
    state.accounts.push({
      type: 'CREDIT',
      id: nextId(),
      companyId: id,
      customer: user.nationalId,
      balance,
      entries: historyOf(balance, habits, scene, nextId, 365),
      ...(knowsDeposits && { payoutDeposit: payout.id }),
    });
  }
}

/** Wallets and credit lines pay out to the person's first deposit at this bank, whether or not the app may see it. */
const payoutBankId = 3;

export function payoutDeposit(state: State, user: User) {
  // Must come before the lookup, which counts on at least one deposit.
  openDeposits(state, user, bankById(payoutBankId)!);
  return depositsOf(state, user.nationalId, payoutBankId)[0]!;
}

/**
 * The deposit is built for the scene alone: its id source gives 0, so `state.lastId` isn't used
 * up.
 */
const sceneOf = (state: State, { nationalId, mobile }: User, random: Random): Scene => ({
  random,
  nationalId,
  mobile,
  friends: friendsOf(state),
  deposit: newDeposits(nationalId, bankById(payoutBankId)!, () => 0)[0]!,
});
