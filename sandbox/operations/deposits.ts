/*
 * Lets a user choose deposits at connected banks, change their settings and read their balances.
 * Choosing writes ids into the connection's list; the other handlers reach the deposits through
 * that list, by registeredBy or registeredAt, and take their figures from the ledger. Balances are
 * sent in parts by an async generator. The default deposit is kept as an id on the user and looked
 * up among the registered ones whenever it is needed.
 */
import { mobileFrom } from '../country/numbers';
import { mobilesOf } from '../country/people';
import { creditLinesOf } from '../country/wallets';
import type { User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { flag, list, mobileNumber, optional, record, text, textIfGiven, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { addedBanks, describe, registeredAt, total } from './depositAnswers';

/** The user's deposits at the added banks, with their cards and balances. */
export function deposits(api: Api, { state, ledger }: Sandbox) {
  const registeredBy = (user: User) => addedBanks(user).flatMap((connection) => registeredAt(ledger, connection));

  api.bank('GET /api/bank/:bankId/deposit/all', {}, ({ user, bank }) => ({
    depositDtoList: ledger.depositsOf(user.nationalId, bank.id).map((deposit) => describe(deposit)),
  }));

  api.bank(
    'POST /api/bank/:bankId/deposit',
    { fields: { depositInfoList: list(record({ depositNumber: text })) } },
    ({ user, bank, connection, data: { depositInfoList } }) => {
      // All numbers are looked up before the connection is touched, so one wrong number refuses
      // the request and nothing is added. An unknown number and a deposit of another customer get
      // the same refusal.
      const chosen = depositInfoList.map(({ depositNumber }) => {
        const deposit = ledger.depositByNumber(bank.id, depositNumber);
        if (deposit?.customer !== user.nationalId) throw new Refusal('InvalidDepositNumberException');
        return deposit.id;
      });
      // Deposits that are already registered keep their entry, with its nickname and switch. The
      // list is set even if nothing was chosen, and from then on addedBanks counts the bank as
      // added.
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
    // Worked out anew for each part, and over all added banks, even when the request names just
    // some of them.
    const allBanksBalances = () => total(registeredBy(user));
    yield* api.askBanksFor(user, bankIds, (connection) => {
      const registered = registeredAt(ledger, connection);
      const addedDepositDtoList = registered.map(([deposit, own]) => describe(deposit, own));
      const bankDeposits = { addedDepositDtoList, balances: total(registered) };
      return { bankDeposits, allBanksBalances: allBanksBalances() };
    });
    // The credit lines come last, and what is left on them is not part of the banks' total.
    const mavolinCredits = creditLinesOf(state, user).map((line) => ({
      companyId: line.companyId,
      availableCredit: line.balance,
    }));
    yield { mavolinCredits, allBanksBalances: allBanksBalances() };
  }

  api.user('GET /api/deposit', {}, ({ user }) => ({
    bankDepositDtoList: addedBanks(user).map((connection) => ({
      bankId: connection.bankId,
      depositDtoList: registeredAt(ledger, connection).map(([deposit, own]) => {
        // This list goes without balances and calls the customer number referenceCustomerCif, so
        // the two fields are taken out of the common description.
        const { referenceCif, balances: _, ...rest } = describe(deposit, own);
        return { ...rest, referenceCustomerCif: referenceCif };
      }),
    })),
  }));

  // An undefined id finds nothing, which is how a user without a default deposit ends up with
  // none.
  const findOwn = (user: User, id: number | undefined) => registeredBy(user).find(([deposit]) => deposit.id === id);

  // Returns the stored settings, so the PATCH handler changes the user's state by writing to them.
  // A deposit that exists but isn't registered by this user is refused.
  const ownDeposit = (user: User, id: number) => {
    const [, own] = findOwn(user, id) ?? [];
    if (!own) throw new Refusal('DepositNotFoundException');
    return own;
  };

  api.user(
    'PATCH /api/deposit/:id',
    { fields: { id: whole, enabled: optional(flag), nickname: textIfGiven } },
    ({ user, data: { id, enabled, nickname } }) => {
      // Fields that are missing keep their old value. Because of ??, an enabled of false is still
      // taken as a change.
      const own = ownDeposit(user, id);
      own.isEnabled = enabled ?? own.isEnabled;
      own.nickname = nickname ?? own.nickname;
    },
  );

  // No id clears the default deposit: nobody can pay to the user's mobile number any more.
  api.user(
    'PATCH /api/deposit/update-default-deposit',
    { fields: { depositId: optional(whole) } },
    ({ user, data: { depositId } }) => {
      // Going through ownDeposit means that only a registered deposit can become the default;
      // otherwise the old one stays.
      user.defaultDeposit = depositId === undefined ? undefined : ownDeposit(user, depositId).id;
    },
  );

  /** None while its bank is removed. */
  const defaultDepositOf = (user: User) => findOwn(user, user.defaultDeposit)?.[0];

  /** The people who live here from the start can be paid too, though they have no app. */
  const depositOfInhabitant = (mobileNumber = '') => {
    // If nobody has the number, owner is undefined and no deposit is found. An inhabitant with
    // several deposits is paid on the first one in the ledger.
    const owner = state.inhabitants.find((id) => mobilesOf(id).map(mobileFrom).includes(mobileNumber));
    return ledger.deposits.find(({ customer }) => customer === owner);
  };

  api.user(
    'POST /api/deposit/get-default-deposit',
    { fields: { mobileNumber: optional(mobileNumber) } },
    ({ user, data: { mobileNumber } }) => {
      // Without a number the question is about the user who asks. The number of an app user leads
      // to that user's default deposit alone: if there is none, the inhabitants are not searched.
      const owner = mobileNumber ? state.users.find((each) => each.mobile === mobileNumber) : user;
      const deposit = owner ? defaultDepositOf(owner) : depositOfInhabitant(mobileNumber);
      // Having no deposit is a normal answer here, an empty object and not a refusal.
      if (!deposit) return {};
      const { number, iban, bankId } = deposit;
      return { depositNumber: number, iban, bankId };
    },
  );
}
