/*
 * Answers the app's questions about a user's credit lines and takes money out of them. Handlers
 * that name a company first go through lineOf, so a user without a line there is refused. The
 * deposit info call stores payoutDeposit on the line, and both the preview and the withdrawal read
 * it from there, so it has to come before them. Amounts used and cash-outs done are worked out
 * from the line's ledger entries on each call, so a withdrawal shows up in the next answer through
 * the entry it has booked.
 */
import type {
  CompanyListItem,
  CompanyCreditInfo,
  CreditUsageSummary,
  WithdrawPreviewResult,
} from '@/services/operations/credit';
import { companyById } from '../country/companies';
import { monthOf } from '../country/dates';
import { fullName } from '../country/people';
import { creditLinesOf } from '../country/wallets';
import type { CreditLine } from '../ledger';
import { notifyPhone } from '../notifications';
import type { User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { time, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { endOf } from './period';

/**
 * In rials, and itself allowed: only a smaller amount is refused.
 */
const smallestCashOut = 1_000_000;
/**
 * Amounts are in rials, ten to a toman, so a million tomans is 10,000,000 here.
 */
const millionTomans = 10_000_000;
/** In this time the same request is taken for one that a browser has sent again by itself. */
const repeatTime = 10_000;

/** Credit lines that companies grant their people: what is left, what it went for, and taking it out as cash. */
export function credit(api: Api, { state, ledger }: Sandbox) {
  // Gives the stored line itself, not a copy, so that the deposit info handler can set
  // payoutDeposit on it and the withdrawal can move money from it.
  const lineOf = (user: User, companyId: number) => {
    const line = creditLinesOf(state, user).find((each) => each.companyId === companyId);
    if (!line) throw new Refusal('EmployeeNotFoundException');
    return line;
  };

  api.user('GET /api/credit/status', {}, ({ user }) => ({ hasCreditWallet: creditLinesOf(state, user).length > 0 }));

  api.user('GET /api/credit/company/all', {}, ({ user }): { companyList: CompanyListItem[] } => ({
    companyList: creditLinesOf(state, user).map(({ companyId }) => companyById(companyId)),
  }));

  api.user(
    'POST /api/credit/company',
    { fields: { companyId: whole } },
    ({ user, data: { companyId } }): CompanyCreditInfo => {
      // The limit is not stored anywhere here. It is what is left plus what this month has used:
      // with 30,000,000 left and 20,000,000 used, the answer is a limit of 50,000,000. A refund
      // lowers the used part while it raises the balance.
      const line = lineOf(user, companyId);
      const { withdrawEnabled, withdrawCommissionFactor, creditType, cashOutLimitCount } = companyById(companyId);
      const { start, day } = monthOf(Date.now());
      const used = usageOf(line, start).totalAmount;
      const total = line.balance + used;
      // The percent is the fee on one full 10,000,000: a factor of 50,000 gives 50,000 / 100,000 =
      // 0.5. A company that forbids withdrawal gets no percent and an available amount of 0,
      // though its balance is still shown.
      return {
        availableAmount: line.balance,
        availableWithdrawAmount: withdrawEnabled ? line.balance : 0,
        cashOutDoneAmount: used,
        cashOutLimitAmount: total,
        cashOutLimitCount: cashOutLimitCount || undefined,
        cashOutDoneCount: cashOutsOf(line, start).length,
        minimumWithdrawalAmount: smallestCashOut,
        withdrawCommissionPercent: withdrawEnabled ? withdrawCommissionFactor / (millionTomans / 100) : undefined,
        withdrawStartDayOfMonth: 1,
        withdrawEndDayOfMonth: 31,
        withdrawEnabled,
        creditType,
        ...(creditType === 'DAILY_RECALCULATION' && {
          initialCredit: total,
          appliedDaysCount: day,
          monthlyRawCredit: total,
        }),
      };
    },
  );

  // The end passes through endOf, so a to-time of the last five minutes also covers entries booked
  // up to now.
  api.user(
    'POST /api/credit/company/usage-summary',
    { fields: { companyId: whole, from: time, to: time } },
    ({ user, data: { companyId, from, to } }) => usageOf(lineOf(user, companyId), from, endOf(to)),
  );

  api.user(
    'POST /api/credit/company/withdraw/preview',
    { fields: { companyId: whole, amount: whole } },
    ({ user, data: { companyId, amount } }): WithdrawPreviewResult => {
      // The preview checks neither the smallest amount nor the balance; the withdrawal does.
      // Without a payout deposit it still tells the commission and leaves out the fields of the
      // deposit.
      const { payoutDeposit } = lineOf(user, companyId);
      const commission = commissionOn(amount, companyId);
      const terms = { commission, commissionDescription: 'کارمزد از مبلغ واریزی کم می‌شود' };
      if (payoutDeposit === undefined) return terms;
      const { number, iban, bankId, owner, isBlocked = false } = ledger.depositById(payoutDeposit);
      return {
        ...terms,
        cashoutDepositNumber: number,
        cashoutIban: iban,
        cashoutBankId: bankId,
        cashoutResourceOwnerName: fullName(owner),
        isDepositStatusValid: !isBlocked,
      };
    },
  );

  api.user(
    'POST /api/credit/deposit/info',
    { fields: { companyId: whole, depositId: whole } },
    ({ user, data: { companyId, depositId } }) => {
      // The search asks for the user's own nationalId as well as the id, so a deposit of somebody
      // else is refused just like an unknown one. A blocked deposit can be chosen: the preview
      // reports its state and the withdrawal refuses it.
      const deposit = ledger.deposits.find(({ id, customer }) => id === depositId && customer === user.nationalId);
      if (!deposit) throw new Refusal('InvalidDepositNumberException');
      lineOf(user, companyId).payoutDeposit = deposit.id;
    },
  );

  api.user(
    'POST /api/credit/company/withdraw',
    { fields: { companyId: whole, amount: whole }, isPayment: true },
    ({ user, data: { companyId, amount } }) => {
      const line = lineOf(user, companyId);
      const company = companyById(companyId);
      // Taking money out leaves a negative entry on the line: 5,000,000 is booked as -5,000,000,
      // which is why the check for repeats compares with -amount. The same list gives the count
      // for the monthly limit.
      const done = cashOutsOf(line, monthOf(Date.now()).start);
      // Nothing in the request tells a repeated one from a second one.
      if (done.some((entry) => entry.amount === -amount && entry.at > Date.now() - repeatTime)) {
        throw new Refusal('DuplicateRequestException');
      }
      // All refusals stand before the first move, so a refused request changes no balance. Their
      // order decides which error the app sees when several apply.
      if (!company.withdrawEnabled) throw new Refusal('CreditWithdrawException');
      // A company without a count is compared with Infinity and so has no limit. With a limit of
      // 2, the third cash-out of the month is refused.
      if (done.length >= (company.cashOutLimitCount ?? Infinity)) {
        throw new Refusal('MonthlyCashOutCountExceededException');
      }
      if (amount < smallestCashOut) throw new Refusal('MinTransferAmountException');
      // The whole balance may be taken out, as only a larger amount is refused.
      if (amount > line.balance) throw new Refusal('MonthlyCashOutAmountExceededException');
      if (line.payoutDeposit === undefined) throw new Refusal('InvalidDepositNumberException');
      const deposit = ledger.depositById(line.payoutDeposit);
      if (deposit.isBlocked) throw new Refusal('InvalidDestinationDepositStateException');

      // The line pays the full amount, without the fee. This entry carries the CREDIT_WITHDRAW
      // payment by which cashOutsOf and usageOf find it again, so its type must stay the same in
      // all three places.
      const { number, bankId, owner } = deposit;
      const trackingCode = ledger.move({
        from: line,
        to: deposit,
        amount,
        orderedBy: user.nationalId,
        kind: 'OTHER',
        category: 24,
        description: 'برداشت اعتبار',
        payment: {
          type: 'CREDIT_WITHDRAW',
          other: {
            type: 'DEPOSIT',
            value: number,
            name: fullName(owner),
            bankId,
          },
        },
      });
      // The fee is a second move, out of the deposit and after the payout, so that it can be paid
      // from the money that has just arrived. With a factor of 50,000, a cash-out of 25,000,000
      // costs 150,000 and leaves the deposit 24,850,000 richer. The credit line's usage doesn't
      // include this fee.
      ledger.move({
        from: deposit,
        to: ledger.till(company.name),
        amount: commissionOn(amount, companyId),
        kind: 'COMMISSION',
        category: 26,
        description: 'کارمزد برداشت اعتبار',
      });
      // The message names the full amount, before the fee, and goes out once both moves are done.
      notifyPhone(state, user, {
        title: 'برداشت از اعتبار',
        body: `${amount.toLocaleString('en')} ریال از اعتبار ${company.name} به سپرده ${number} واریز شد`,
        data: {
          action: 'NOTIFY_WITHDRAWAL_REQUEST_STATUS',
          params: {
            amount,
            source: companyId,
            destination: number,
            destinationBankId: bankId,
            transactionDate: Date.now(),
            trackingNumber: trackingCode,
          },
        },
      });
      return { trackingCode };
    },
  );
}

/**
 * Each started million tomans costs the whole factor: 25,000,000 rials are 2.5 of them, rounded up
 * to 3. Preview and withdrawal share this, so the fee shown is the fee taken.
 */
const commissionOn = (amount: number, companyId: number) =>
  Math.ceil(amount / millionTomans) * companyById(companyId).withdrawCommissionFactor;

/**
 * The type must match exactly, so an entry with a longer type, such as one that ends in _REVERSE,
 * is not counted as a cash-out.
 */
const cashOutsOf = ({ entries }: CreditLine, from: number) =>
  entries.filter(({ at, payment }) => at >= from && payment?.type === 'CREDIT_WITHDRAW');

/** What a credit line went for. Refunds are taken off, and the fee of a payment belongs to what it paid for. */
function usageOf({ entries }: CreditLine, from: number, to = Date.now()): CreditUsageSummary {
  // An entry without a payment, such as a fee, finds its type through the tracking number it
  // shares with the payment. The map is built from all entries, not just those of the period, so a
  // type is also found when the payment itself lies outside it.
  const typeOf = new Map(
    entries.flatMap(({ trackingNumber, payment }) => (payment ? [[trackingNumber, payment.type]] : [])),
  );
  // The oldest come first: what a refund gives back beyond them was used before this time.
  const used = (type: string) =>
    entries
      .filter(({ at, trackingNumber }) => at >= from && at <= to && typeOf.get(trackingNumber)?.startsWith(type))
      .reduce((sum, { amount }) => Math.max(sum - amount, 0), 0);
  // Each category is held at 0 or above by itself. If +500 comes back for something bought before
  // the period and -300 is spent afterwards, the result is 300 and not -200. Matching by the start
  // of the type lets refunds count in the category of their payment.
  const categories = {
    billPaymentAmount: used('BILL_PAYMENT'),
    mobileRechargePaymentAmount: used('MOBILE_RECHARGE'),
    thirdPartyPurchaseAmount: used('CAR_SERVICES'),
    vendorPurchaseAmount: used('CREDIT_PURCHASE'),
    withdrawAmount: used('CREDIT_WITHDRAW'),
  };
  // An entry whose type fits none of the five categories is missing from the total too.
  return { totalAmount: Object.values(categories).reduce((sum, amount) => sum + amount, 0), ...categories };
}
