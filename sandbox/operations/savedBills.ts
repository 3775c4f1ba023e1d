/*
 * Keeps the bills that a user has named, changes or deletes them, and asks about or pays several
 * in one request. A saved bill holds a type and a number; issuedBill turns these into the bill
 * that the issuers are asked about or paid for. The routes find bills through billsOf, so a user
 * reaches nobody else's. Both batch routes go through askEach, which turns the refusal of one bill
 * into a part of the answer, while a refused source or signature fails the whole payment.
 */
import type {
  BatchBillInquiryEvent,
  BatchBillPaymentEvent,
  BillDto,
  BillPath,
  BillType,
} from '@/services/operations/bill';
import { asTheyCome } from '../asTheyCome';
import { fullName } from '../country/people';
import { creditLinesOf } from '../country/wallets';
import { assureSigned, signatureFields } from '../signatures';
import type { BillSource, SavedBill, User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { flag, list, matching, nullable, optional, type Reader, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { billOf, ways } from './bills';
import { sourceFields, sourceOf } from './sources';

/** How the issuer is asked for a saved bill. The payment id isn't saved with those that need one. */
const named: Record<BillType, [path: BillPath, field: string]> = {
  GAS: ['gas', 'subscriptionId'],
  GAS_BY_BILL_ID: ['gas', 'billId'],
  ELECTRICITY: ['electricity', 'billId'],
  WATER: ['water', 'billId'],
  TELEPHONE: ['telephone', 'phoneNumber'],
  MOBILE: ['mobile', 'mobileNumber'],
  OTHER: ['pay-id', 'billId'],
  MUNICIPALITY: ['pay-id', 'billId'],
  DRIVING_OFFENCE: ['pay-id', 'billId'],
  TAX: ['pay-id', 'billId'],
};
/**
 * Object.hasOwn looks only at the keys written above, so a name that objects inherit, such as
 * toString, is refused as well.
 */
const kind: Reader<BillType> = (value) => {
  if (typeof value === 'string' && Object.hasOwn(named, value)) return value as BillType;
  throw new Refusal('ValidationException');
};

/**
 * The table gives the path and the name of the one field to fill: WATER with 123 becomes
 * billOf('water', { billId: '123' }).
 */
export function issuedBill({ billType, parameterValue }: SavedBill) {
  const [path, field] = named[billType];
  return billOf(path, { [field]: parameterValue });
}

/** The bills that users have given names, and what can be done with several of them at once. */
export function savedBills(api: Api, sandbox: Sandbox) {
  const { state, ledger, issuers } = sandbox;

  const billsOf = ({ nationalId }: User) => state.savedBills.filter((bill) => bill.nationalId === nationalId);
  const find = (user: User, id: number) => {
    const found = billsOf(user).find((bill) => bill.id === id);
    if (!found) throw new Refusal('BillNotFoundException');
    return found;
  };
  // The deposit is looked for among the user's own connections before the ledger is asked, so
  // somebody else's id gives undefined, just as a missing one does. newSource relies on this to
  // refuse it.
  const depositOf = ({ connections }: User, depositId: number | undefined) =>
    connections.some(({ deposits = [] }) => deposits.some(({ id }) => id === depositId))
      ? ledger.depositById(depositId!)
      : undefined;

  const describeBill = (
    user: User,
    { id, billType, parameterValue, nickname, source, ...automatic }: SavedBill,
  ): BillDto => {
    const deposit = depositOf(user, source?.depositId);
    return {
      id,
      billType,
      parameterValue,
      nickname,
      autoPaymentEnabled: automatic.autoPaymentEnabled,
      autoPaymentDayOfMonth: automatic.autoPaymentDayOfMonth,
      autoPaymentMaxAmount: automatic.autoPaymentMaxAmount,
      depositDto: deposit && {
        id: deposit.id,
        bankId: deposit.bankId,
        depositNumber: deposit.number,
        depositGroupType: deposit.group,
        referenceCustomerName: fullName(deposit.owner),
      },
      companyDto: source?.companyId ? { id: source.companyId } : undefined,
      walletType: source?.walletType,
    };
  };

  api.user('GET /api/bill', {}, ({ user }) => ({
    billDtoList: billsOf(user).map((bill) => describeBill(user, bill)),
  }));

  api.user(
    'PUT /api/bill',
    { fields: { billType: kind, parameterValue: matching(/^\d{1,26}$/), nickname: text } },
    ({ user, data: { nickname, ...bill } }) => {
      // Type and number together tell bills apart, and sending the same pair again changes only
      // the nickname: id, source and automatic payment stay. Numbers are compared as text, so 0123
      // and 123 are two bills.
      const known = billsOf(user).find(
        ({ billType, parameterValue }) => billType === bill.billType && parameterValue === bill.parameterValue,
      );
      if (known) known.nickname = nickname;
      else {
        const { nationalId } = user;
        state.savedBills.push({ id: ++state.lastId, nationalId, ...bill, nickname, autoPaymentEnabled: false });
      }
    },
  );

  api.user('DELETE /api/bill/:id', { fields: { id: whole } }, ({ user, data: { id } }) => {
    const bill = find(user, id);
    state.savedBills = state.savedBills.filter((each) => each !== bill);
  });

  /** The source that a change names, if it names one. */
  const newSource = (user: User, change: { [Name in keyof BillSource]: BillSource[Name] | null }) => {
    // undefined means that the request left a field out, null that it clears it. With no field
    // named the result is undefined, which adds nothing when spread into the bill, so the old
    // source stays. With only nulls it is { source: undefined }, which overwrites the old one.
    // With depositId 5 and companyId null the source becomes { depositId: 5 }.
    const fields = Object.entries(change).filter(([, value]) => value !== undefined);
    if (!fields.length) return undefined;
    const given = fields.filter(([, value]) => value !== null);
    if (given.length > 1) throw new Refusal('ValidationException', 'A bill is paid from one source');
    const source = Object.fromEntries(given) as BillSource;
    if (source.depositId && !depositOf(user, source.depositId)) throw new Refusal('DepositNotFoundException');
    if (source.companyId && !creditLinesOf(state, user).some(({ companyId }) => companyId === source.companyId)) {
      throw new Refusal('EmployeeNotFoundException');
    }
    return { source: given.length ? source : undefined };
  };

  api.user(
    'PATCH /api/bill/:id',
    {
      fields: {
        id: whole,
        nickname: optional(text),
        autoPaymentEnabled: optional(flag),
        autoPaymentDayOfMonth: nullable(dayOfMonth),
        autoPaymentMaxAmount: nullable(whole),
        depositId: nullable(whole),
        companyId: nullable(whole),
        walletType: nullable(matching(/^CASH$/)),
      },
    },
    ({ user, data: { id, depositId, companyId, walletType, ...settings } }) => {
      const bill = find(user, id);
      // Fields left out are dropped here, as their undefined would wipe the saved value when
      // spread. null becomes undefined only afterwards, and so does wipe it.
      const given = Object.entries(settings)
        .filter(([, value]) => value !== undefined)
        .map(([name, value]) => [name, value ?? undefined] as const);
      const changed: SavedBill = {
        ...bill,
        ...Object.fromEntries(given),
        ...newSource(user, { depositId, companyId, walletType }),
      };
      // The rule is judged on the merged copy, so it also catches a request that clears the source
      // while automatic payment is already on. The saved bill is touched only after that, so a
      // refusal leaves it as it was.
      if (changed.autoPaymentEnabled && !changed.source) throw new Refusal('ValidationException');
      Object.assign(bill, changed);
    },
  );

  /** One part for each bill as soon as its issuer has answered, also if that is a refusal. */
  const askEach = <Answer extends object>(ids: number[], ask: (id: number) => Promise<Answer>) =>
    asTheyCome(
      ids.map(async (id) => {
        // The catch is inside each promise, so one refused bill doesn't end the answers for the
        // others. The id goes along because parts may arrive in another order than they were asked
        // for.
        try {
          return { id, exceptionOccurred: false, ...(await ask(id)) };
        } catch (error) {
          return { id, exceptionOccurred: true, exceptionParam: { errorCode: Refusal.from(error).errorCode } };
        }
      }),
    );

  api.user(
    'GET /api/bill/inquiry/batch',
    { fields: { ids: matching(/^\d+(,\d+)*$/) } },
    ({ user, data: { ids } }): AsyncIterable<BatchBillInquiryEvent> =>
      askEach(ids.split(',').map(Number), async (id) => ({
        billsInquiryResponseDto: await issuers.ask(issuedBill(find(user, id))),
      })),
  );

  const fields = {
    ...sourceFields,
    ...signatureFields,
    bills: list(
      record({
        id: whole,
        billTermType: optional(matching(/^(MID|END)_TERM$/)),
      }),
    ),
  };
  for (const [source, address, signedAs] of ways) {
    api.user(
      `POST /api/bill/pay/${address}batch`,
      { sealed: 'request', isPayment: true, fields },
      async (call): Promise<AsyncIterable<BatchBillPaymentEvent>> => {
        const { user, data } = call;
        // The signed text lists the ids as they were sent, in their order and with repeats: [7, 7,
        // 9].
        const ids = data.bills.map(({ id }) => id);
        // This starts at once, and all payments below share its one promise, so the source is
        // looked up and the signature checked a single time.
        const payer = (async () => {
          const { account, id: sourceId } = await sourceOf(source, api, sandbox, call);
          // The signature is good for one request, however many of its bills can be paid.
          assureSigned(state, call, [signedAs, sourceId, `[${ids.join(', ')}]`])();
          return account;
        })();
        // A map keeps one entry for an id that is sent twice, so 7, 7, 9 gives two payments, and
        // the last term given for 7 counts.
        const terms = new Map(data.bills.map(({ id, billTermType }) => [id, billTermType]));
        // The bills take their turns at once: who asks for one while the bank is slow has to wait for the payment too.
        const results = askEach([...terms.keys()], async (id) => {
          const bill = issuedBill(find(user, id));
          const term = terms.get(id) === 'MID_TERM' ? 'MID_TERM' : 'END_TERM';
          // The arguments are evaluated first, so nothing is paid before payer has succeeded.
          const pay = async () => issuers.pay(bill, term, await payer, user.nationalId);
          return { billPaymentResponseDto: await issuers.inTurn(bill, pay) };
        });
        // Waiting here lets a refused source or signature fail the request itself. Without it, the
        // same refusal would come back bill by bill.
        await payer;
        return results;
      },
    );
  }
}

const dayOfMonth: Reader<number> = (value) => {
  const day = whole(value);
  if (day >= 1 && day <= 31) return day;
  throw new Refusal('ValidationException');
};
