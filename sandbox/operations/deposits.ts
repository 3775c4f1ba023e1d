import { expiryDate } from '../country/dates';
import { fullName } from '../country/people';
import { available, type Deposit } from '../ledger';
import type { Connection, RegisteredDeposit, User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { list, mobileNumber, optional, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { creditLines } from './credit';

/** The user's deposits at the added banks, with their cards and balances. */
export function deposits(api: Api, sandbox: Sandbox) {
  const { state, ledger } = sandbox;

  api.bank('GET /api/bank/:bankId/deposit/all', {}, ({ user, bank }) => ({
    depositDtoList: ledger.depositsOf(user.nationalId, bank.id).map((deposit) => describe(deposit)),
  }));

  api.bank(
    'POST /api/bank/:bankId/deposit',
    { fields: { depositInfoList: list(record({ depositNumber: text })) } },
    ({ user, bank, connection, data: { depositInfoList } }) => {
      const chosen = depositInfoList.map(({ depositNumber }) => {
        const deposit = ledger.depositByNumber(bank.id, depositNumber);
        if (deposit?.customer !== user.nationalId) throw new Refusal('InvalidDepositNumberException');
        return deposit.id;
      });
      const known = connection.deposits ?? [];
      const added = chosen.filter((id) => !known.some((each) => each.id === id));
      connection.deposits = [...known, ...added.map((id) => ({ id, isEnabled: true }))];
    },
  );

  api.user('GET /api/user/totalBalanceSummary', {}, ({ user }) => balances(user));
  api.user('POST /api/deposit/added', { fields: { bankIds: optional(list(whole)) } }, ({ user, data }) =>
    balances(user, data.bankIds),
  );

  /** One part for each bank as soon as it answers, and one for the credit lines. */
  async function* balances(user: User, bankIds = addedBanks(user).map(({ bankId }) => bankId)) {
    const parts = bankIds.map(async (bankId) => {
      try {
        const { connection } = await api.reachBank(user, bankId);
        const registered = registeredAt(connection);
        return {
          bankId,
          bankDeposits: {
            addedDepositDtoList: registered.map(([deposit, own]) => describe(deposit, own)),
            balances: total(registered),
          },
          allBanksBalances: total(addedBanks(user).flatMap(registeredAt)),
        };
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        return { bankId, exceptionOccurred: true, exceptionParam: { errorCode: error.errorCode } };
      }
    });
    yield* asTheyCome(parts);
    yield {
      mavolinCredits: creditLines(state, user).map(({ companyId, balance }) => ({
        companyId,
        availableCredit: balance,
      })),
      allBanksBalances: total(addedBanks(user).flatMap(registeredAt)),
    };
  }

  const registeredAt = (connection: Connection) =>
    (connection.deposits ?? []).map((own) => [ledger.depositById(own.id), own] as const);

  api.user(
    'POST /api/deposit/get-default-deposit',
    { fields: { mobileNumber: optional(mobileNumber) } },
    ({ user, data: { mobileNumber } }) => {
      const owner = mobileNumber ? state.users.find((each) => each.mobile === mobileNumber) : user;
      if (!owner?.defaultDeposit) return {};
      const { number, iban, bankId } = ledger.depositById(owner.defaultDeposit);
      return { depositNumber: number, iban, bankId };
    },
  );
}

const addedBanks = (user: User) => user.connections.filter(({ deposits }) => deposits);

const balancesOf = (balance: number, withdrawal: number) => ({
  totalBalance: balance,
  withdrawalBalance: withdrawal,
  blockedBalance: balance - withdrawal,
  currency: 'IRR',
});

/** Deposits that the user has switched off in the app don't count. */
function total(registered: (readonly [Deposit, RegisteredDeposit])[]) {
  const counted = registered.filter(([, own]) => own.isEnabled).map(([deposit]) => deposit);
  const sum = (amount: (deposit: Deposit) => number) => counted.reduce((all, deposit) => all + amount(deposit), 0);
  return balancesOf(
    sum(({ balance }) => balance),
    sum(available),
  );
}

function describe(deposit: Deposit, own?: RegisteredDeposit) {
  return {
    id: deposit.id,
    depositNumber: deposit.number,
    iban: deposit.iban,
    nickname: own?.nickname ?? '',
    enabled: own?.isEnabled ?? false,
    status: 'OPEN',
    withdrawType: deposit.withdrawType,
    depositGroupType: deposit.group,
    referenceCif: deposit.cif,
    referenceCustomerName: fullName(deposit.owner),
    balances: balancesOf(deposit.balance, available(deposit)),
    cards: deposit.cards.map(({ pan, expires, isNew }) => ({
      pan,
      depositNumber: deposit.number,
      ...deposit.owner,
      expireDate: expiryDate(expires),
      status: isNew ? 'INACTIVE' : 'OK',
      cardActions: isNew ? ['SET_CARD_FIRST_PIN'] : [],
    })),
  };
}

async function* asTheyCome<Part>(parts: Promise<Part>[]) {
  const waiting = new Map(parts.map((part, index) => [index, part.then((value) => ({ index, value }))]));
  while (waiting.size) {
    const { index, value } = await Promise.race(waiting.values());
    waiting.delete(index);
    yield value;
  }
}
