/*
 * Registers the cash wallet's routes on `api`: balance, statements, filling it through a gateway
 * or from a deposit, and paying it out to an IBAN. The deposit charge and the withdrawal move
 * money at once with `ledger.move` and answer with the tracking code it returns. The gateway
 * charge moves nothing: it leaves an order in `state.gatewayOrders` and a link to the page that
 * settles it. Statements are not stored but worked out from the wallet's ledger entries when they
 * are read.
 */
import type { WalletStatement, WalletStatementType, WithdrawDestination } from '@/services/operations/wallet';
import { dateText } from '../country/dates';
import { payoutDeposit, walletOf } from '../country/wallets';
import { cashWallet, type Entry } from '../ledger';
import { newToken } from '../logins';
import { assureSigned, signatureFields } from '../signatures';
import type { User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { matching, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { hasMore, pageOf } from './period';
import { gateways, sourceFields, sourceOf } from './sources';

const walletType = matching(/^CASH$/, 'UserHasNoWalletException');
const iban = matching(/^IR\d{24}$/, 'InvalidIbanException');

/**
 * An order for the gateway can be paid for 15 minutes from its creation.
 */
const gatewayPatience = 15 * 60 * 1000;
/** Within this time the same withdrawal counts as the same request, which a browser has sent again. */
const repeatWindow = 10 * 1000;

/** What a withdrawal costs in addition: half a percent, up to a limit. */
const commissionOf = (amount: number) => Math.min(Math.ceil(amount / 200), 25_000);

/** The cash wallet: its balance and statements, filling it and paying it out. */
export function wallet(api: Api, sandbox: Sandbox) {
  const { state, ledger } = sandbox;

  // Everybody has a wallet. What matters to the app is that the server answers.
  api.user('GET /api/wallet', {}, () => {});

  api.user('POST /api/wallet/balance-calculation', { fields: { walletType } }, ({ user }) => ({
    balance: walletOf(state, user).balance,
  }));

  api.user(
    'POST /api/wallet/statements/search',
    { fields: { walletType, offset: whole, length: whole } },
    ({ user, data }) => {
      // `toReversed` copies, so the wallet's own entries keep their order while the last one
      // booked comes first here. The page and `hasMore` are taken from the same reversed list.
      const entries = walletOf(state, user).entries.toReversed();
      return { statements: pageOf(entries, data).map(describe), hasMoreItem: hasMore(entries, data) };
    },
  );

  api.user(
    'POST /api/wallet/charge/ipg',
    { fields: { amount: whole, ipgType: text } },
    ({ user: { nationalId }, data: { amount, ipgType } }) => {
      if (!gateways.includes(ipgType)) throw new Refusal('ValidationException');
      if (amount <= 0) throw new Refusal('InvalidAmountException');
      const order = newToken();
      // Old orders are cleared out only when a new one is made, so whoever looks an order up has
      // to check `expires` as well.
      state.gatewayOrders = state.gatewayOrders.filter(({ expires }) => expires > Date.now());
      state.gatewayOrders.push({ order, nationalId, ipgType, amount, expires: Date.now() + gatewayPatience });
      // Only the token travels in the link. The amount and the person stay in the state and are
      // looked up by it.
      return { ipgUrl: `${sandbox.appAddress}/gateway?order=${order}` };
    },
  );

  api.user(
    'POST /api/wallet/charge/payment-service',
    {
      fields: { ...sourceFields, ...signatureFields, walletType, amount: whole },
      isPayment: true,
      answersRepeats: true,
    },
    async (call) => {
      const { user, data } = call;
      const { account: from, id } = await sourceOf('DEPOSIT', api, sandbox, call);
      const type = 'CHARGE_WALLET_BY_PAYMENT_SERVICE';
      // The signature has to cover exactly these values in this order, and it is checked before
      // any money moves. `useUp` goes along with the move instead of being called here.
      const useUp = assureSigned(state, call, [type, data.walletType, id, data.amount]);
      const trackingCode = ledger.move(
        {
          from,
          to: walletOf(state, user),
          amount: data.amount,
          orderedBy: user.nationalId,
          kind: 'OTHER',
          category: 24,
          description: 'شارژ کیف پول',
          payment: {
            type,
            other: cashWallet,
          },
        },
        useUp,
      );
      return { trackingCode };
    },
  );

  // The first use stores the payout deposit's IBAN as the list, and later uses return the stored
  // list.
  const ibansOf = (user: User) => (user.ibans ??= [payoutDeposit(state, user).iban]);

  api.user('GET /api/wallet/withdraw/destination', {}, ({ user }) => ({
    userWithdrawDestinations: ibansOf(user).map((each): WithdrawDestination => ({ iban: each })),
  }));

  /** The wallet pays out to the user's own deposits only. */
  const ownDeposit = ({ nationalId }: User, number: string) => {
    // An unknown IBAN and somebody else's IBAN are refused with different codes.
    const deposit = ledger.depositByIban(number);
    if (!deposit) throw new Refusal('InvalidIbanException');
    if (deposit.customer !== nationalId) throw new Refusal('IbanNationalCodeMismatchException');
    return deposit;
  };

  api.user('POST /api/wallet/withdraw/destination', { fields: { iban } }, ({ user, data }) => {
    ownDeposit(user, data.iban);
    // The set drops an IBAN that is already listed and keeps the order, so the payout deposit
    // stays first.
    user.ibans = [...new Set([...ibansOf(user), data.iban])];
  });

  // Shows the fee beforehand with the same function that the withdrawal uses, so both agree. For
  // example 1,000,001 costs 5,001, rounded up, and from 5,000,000 on it stays at 25,000.
  api.user(
    'POST /api/wallet/withdraw/calculate-commission',
    { fields: { walletType, amount: whole } },
    ({ data: { amount } }) => ({ commission: commissionOf(amount) }),
  );

  api.user(
    'POST /api/wallet/withdraw',
    { fields: { walletType, amount: whole, iban }, isPayment: true },
    ({ user, data: { amount, iban: destination } }) => {
      const from = walletOf(state, user);
      // The IBAN comes from the request and not from the stored list, so its owner is checked
      // again.
      const to = ownDeposit(user, destination);
      // Looks for the same withdrawal in the wallet's entries. Money going out is booked as
      // negative: after 500,000 to an IBAN, an entry of -500,000 with that IBAN refuses a second
      // one for ten seconds. Another amount or another IBAN passes.
      const isRepeated = from.entries.some(
        ({ at, amount: before, payment }) =>
          at > Date.now() - repeatWindow && before === -amount && payment?.other.value === destination,
      );
      // Before the balance is checked: the first request may have emptied the wallet.
      if (isRepeated) throw new Refusal('DuplicateRequestException');
      // The check for repeats compares `value` with the requested IBAN, so it has to stay the IBAN
      // as it was sent.
      const other = { type: 'IBAN', value: destination, bankId: to.bankId };
      const trackingCode = ledger.move({
        from,
        to,
        amount,
        fee: commissionOf(amount),
        orderedBy: user.nationalId,
        kind: 'OTHER',
        category: 24,
        description: 'برداشت از کیف پول',
        payment: {
          type: 'WALLET_WITHDRAW',
          other,
        },
      });
      return { trackingCode };
    },
  );
}

/**
 * The payment's type decides first, and the sign only when no type matches.
 * `CHARGE_WALLET_BY_PAYMENT_SERVICE` with a positive amount thus becomes `SYSTEM_CHARGE`, and
 * `WALLET_WITHDRAW_REVERSE` would be a `REVERSE`, because the withdrawal is compared as a whole.
 */
function typeOf({ amount, payment }: Entry): WalletStatementType {
  if (payment?.type === 'CHARGE_WALLET_WITH_IPG') return 'IPG_CHARGE';
  if (payment?.type === 'WALLET_WITHDRAW') return 'WITHDRAW_CREDIT';
  if (payment?.type.endsWith('_REVERSE')) return 'REVERSE';
  return amount > 0 ? 'SYSTEM_CHARGE' : 'PAYMENT';
}

function describe(entry: Entry): WalletStatement {
  const { at, amount, kind, description, trackingNumber, party } = entry;
  const type = typeOf(entry);
  return {
    trackingCode: trackingNumber,
    transactionDate: dateText(at),
    amount,
    description,
    status: type === 'REVERSE' ? 'ROLLED_BACK' : 'SUCCESSFUL',
    type,
    // The till of the fees has no name for people.
    clientTitle: kind !== 'COMMISSION' ? party.name : undefined,
  };
}
