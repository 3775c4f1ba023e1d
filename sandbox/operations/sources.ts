import type { SmartSourceStreamEvent, SourceDepositDto } from '@/services/operations/deposit';
import { companyById } from '../country/companies';
import { creditLinesOf, walletOf } from '../country/wallets';
import { type Account, available, cashWallet, type Ledger } from '../ledger';
import type { Connection, User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { matching, optional, textIfGiven, type Values, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { addedBanks, describe, type Registered, registeredAt, registeredByNumber } from './depositAnswers';

/** What can be paid from credit lines and wallets too. */
const withCreditAndWallet = ['BILL_PAYMENT', 'MOBILE_RECHARGE'];
/** What a card can't pay for. */
const withoutCards = ['MOBILE_RECHARGE', 'CHARGE_WALLET'];
/** The kinds of payment gateways at which a wallet is charged with any card. */
export const gateways = ['PEC'];

type Lists = NonNullable<SmartSourceStreamEvent['sourceDepositResponseDto']>;
/** Each part has one of the lists. The app takes the others for empty. */
const partWith = (list: Partial<Lists>): SmartSourceStreamEvent => ({ sourceDepositResponseDto: list as Lists });

/** The accounts and cards that a user can pay from. */
export function sources(api: Api, { state, ledger }: Sandbox) {
  api.bank(
    'GET /api/bank/:bankId/deposit/source',
    { fields: { operation: textIfGiven } },
    ({ connection, data: { operation } }): { sourceDeposits: SourceDepositDto[] } => ({
      sourceDeposits: registeredAt(ledger, connection)
        .filter(isEnabled)
        .map((each) => describeSource(each, operation)),
    }),
  );

  api.user(
    'POST /api/deposit/source/all',
    { fields: { amount: optional(whole), operation: textIfGiven } },
    ({ user, data: { amount = 0, operation = '' } }) => recommended(user, amount, operation),
  );

  /** One part for each bank that has a deposit with enough on it. Credit lines and wallets come whatever they hold. */
  async function* recommended(user: User, amount: number, operation: string): AsyncGenerator<SmartSourceStreamEvent> {
    if (withCreditAndWallet.includes(operation)) {
      const mavolinCredits = creditLinesOf(state, user).map(({ companyId, balance }) => ({
        companyId,
        companyName: companyById(companyId).name,
        availableCredit: balance,
      }));
      if (mavolinCredits.length) yield partWith({ mavolinCredits });
      const { balance } = walletOf(state, user);
      yield partWith({ wallets: [{ walletType: cashWallet.value, balance }] });
    }
    if (operation === 'CHARGE_WALLET') yield partWith({ paymentGateways: gateways });
    const bankIds = addedBanks(user).map(({ bankId }) => bankId);
    yield* api.askBanksFor(user, bankIds, (connection) => {
      const usable = registeredAt(ledger, connection).filter(
        ([deposit, own]) => own.isEnabled && deposit.withdrawType === 'BE_TANHAYEE' && available(deposit) >= amount,
      );
      return { sourceDepositResponseDto: { sourceDeposits: usable.map((each) => describeSource(each, operation)) } };
    });
  }
}

/** The kinds of accounts that pay for bills and top-ups. */
export type SourceKind = 'DEPOSIT' | 'CREDIT' | 'WALLET';

/** The fields of such a payment that name its source: one of them is given, depending on the kind. */
export const sourceFields = {
  depositId: optional(whole),
  companyId: optional(whole),
  walletType: optional(matching(/^CASH$/)),
};

/** Finds the user's account that a payment names, and the id by which the phone has signed it. A bank may take its time. */
export async function sourceOf(
  kind: SourceKind,
  api: Api,
  { state, ledger }: Sandbox,
  { user, data }: { user: User; data: Values<typeof sourceFields> },
): Promise<{ account: Account; id: number | string }> {
  if (kind === 'WALLET') {
    if (!data.walletType) throw new Refusal('UserHasNoWalletException');
    return { account: walletOf(state, user), id: data.walletType };
  }
  if (kind === 'CREDIT') {
    const line = creditLinesOf(state, user).find(({ companyId }) => companyId === data.companyId);
    if (!line) throw new Refusal('EmployeeNotFoundException');
    return { account: line, id: line.companyId };
  }
  const own = user.connections.find(({ deposits }) => deposits?.some(({ id }) => id === data.depositId));
  if (!own) throw new Refusal('DepositNotFoundException');
  const { connection } = await api.askBankFor(user, own.bankId);
  const { id, number } = ledger.depositById(data.depositId!);
  return { account: ownSource(ledger, connection, number), id };
}

/** The registered deposit of this number, on which the user can draw alone. */
export function ownSource(ledger: Ledger, connection: Connection, number: string) {
  const deposit = registeredByNumber(ledger, connection, number);
  if (deposit.withdrawType !== 'BE_TANHAYEE') throw new Refusal('InvalidSourceDepositStateException');
  return deposit;
}

const isEnabled = ([, own]: Registered) => own.isEnabled;

function describeSource([deposit, own]: Registered, operation = '') {
  const { id, enabled: _, cards, ...rest } = describe(deposit, own);
  const usable = withoutCards.includes(operation) ? [] : cards.filter(({ status }) => status === 'OK');
  return { depositId: id, ...rest, cards: usable };
}
