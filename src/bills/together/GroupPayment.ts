import { makeAutoObservable } from 'mobx';
import { StringUtils, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { payOnce } from '@/payment/payOnce';
import { type Consent, signPayment } from '@/payment/sign';
import { signedSource } from '@/payment/signedSource';
import { sourceFields } from '@/payment/sourceFields';
import { type BatchBillInquiryEvent, type BatchBillPaymentEvent, Services, type Stream } from '@/services';
import { Screens } from '@/shell';
import type { SavedBill } from '../Bills';
import { type Debt, isPaid, isStillOwed, problemOf } from '../debts';
import { type OwedBill, totalOfAll } from './AskedBills';
import { debtsOf, follow, inquireTogether } from './inquireTogether';

/** One bill of a group, and what has become of its payment. */
export class BillPart implements OwedBill {
  /**
   * - "settled": it had been paid before, so nothing was taken for it now.
   * - "unknown": no result came, and its issuer could not be asked either. It must not be paid again then.
   */
  state: 'running' | 'paid' | 'failed' | 'settled' | 'unknown' = 'running';
  /** Also a bill that is paid can lack it, if only its issuer has told that. */
  traceNumber: string | undefined;
  /** Why it was not paid. */
  problem: string = i18n.bill.billServiceProviderException;
  readonly bill: SavedBill;
  readonly debt: Debt;

  constructor({ bill, debt }: OwedBill) {
    this.bill = bill;
    this.debt = debt;
    makeAutoObservable(this, { bill: false, debt: false }, { autoBind: true });
  }

  takeResult({ exceptionOccurred, exceptionParam, billPaymentResponseDto }: BatchBillPaymentEvent) {
    if (exceptionOccurred) return this.fail(exceptionParam);
    this.state = 'paid';
    this.traceNumber = billPaymentResponseDto?.traceNumber;
  }

  /** Nothing was taken for this bill. Without a failure the person didn't consent. */
  fail(failure: unknown) {
    this.state = isPaid(failure) ? 'settled' : 'failed';
    if (failure) this.problem = problemOf(failure);
  }

  /** What the issuer says after a payment without a result. */
  takeInquiry(event: BatchBillInquiryEvent) {
    const debts = debtsOf(event, this.bill);
    if (!debts) return;
    this.state = isStillOwed(this.debt, debts) ? 'failed' : 'paid';
    this.problem = i18n.bill.stillOwed;
  }
}

/** Bills that are paid from one source, by one consent. Which bills they are doesn't change any more. */
export class GroupPayment {
  readonly parts: BillPart[];

  constructor(
    bills: OwedBill[],
    readonly source: MyselfContactInfo,
  ) {
    this.parts = bills.map((each) => new BillPart(each));
    makeAutoObservable(this, { parts: false, source: false }, { autoBind: true });
  }

  get paid() {
    return this.parts.filter(({ state }) => state === 'paid');
  }

  get isRunning() {
    return this.parts.some(({ state }) => state === 'running');
  }

  get hasFailed() {
    return this.parts.every(({ state }) => state === 'failed');
  }

  /** Pays these bills with one request. `onSent` is called once the person has consented; the results come later. */
  async pay(parts: BillPart[], onSent?: () => void) {
    start(parts);
    const outcome = await payOnce({
      consent: {
        title: i18n.bill.biometricTitle,
        text: StringUtils.replacePlaceholders(
          i18n.bill.groupConsent,
          StringUtils.formatAmount(totalOfAll(parts)),
          parts.length,
        ),
      },
      prepare: async (released) => {
        const send = await this.signedRequest(parts, released);
        return () => {
          onSent?.();
          return takeResults(send(), parts);
        };
      },
      proofOf: () => true,
      bankId: this.source.bank?.id,
      leadsTo: Screens.batchBillPaymentStatusScreen,
    });
    const withoutResult = parts.filter(({ state }) => state === 'running');
    if (outcome.state !== 'notSent') await this.askWhetherPaid(withoutResult);
    else for (const part of withoutResult) part.fail(outcome.failure);
    return outcome;
  }

  /** Signs the payment, and returns what sends it. */
  async signedRequest(parts: BillPart[], released: Consent): Promise<() => Stream<BatchBillPaymentEvent>> {
    const bills = parts.map(({ bill: { id }, debt: { term = 'END_TERM' } }) => ({ id, billTermType: term }));
    const from = await sourceFields(this.source);
    const ids = `[${bills.map(({ id }) => id).join(', ')}]`;
    const request = { bills, ...(await signPayment(released, ...signedSource('bill', from), ids)) };
    const { batch, batchCreditPay, batchWallet } = Services.bill.pay;
    if ('companyId' in from) return () => batchCreditPay({ ...request, ...from });
    if ('walletType' in from) return () => batchWallet({ ...request, ...from });
    return () => batch({ ...request, ...from });
  }

  /** A bill without a result may be paid. Only its issuer can tell. */
  async askWhetherPaid(parts: BillPart[]) {
    if (!parts.length) return;
    start(parts);
    await inquireTogether(parts, (part, answer) => part.takeInquiry(answer));
    for (const part of parts) if (part.state === 'running') part.state = 'unknown';
  }
}

const start = (parts: BillPart[]) => {
  for (const part of parts) part.state = 'running';
};

const takeResults = (results: Stream<BatchBillPaymentEvent>, parts: BillPart[]) =>
  follow(results, (event) => parts.find(({ bill }) => bill.id === event.id)?.takeResult(event));
