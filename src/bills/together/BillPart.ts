import { makeAutoObservable } from 'mobx';
import { i18n } from '@/foundation';
import type { BatchBillPaymentEvent } from '@/services';
import type { SavedBill } from '../SavedBill';
import { SentPayments } from '../SentPayments';
import { type Debt, isBeingPaid, isPaid, problemOf } from '../debts';

/** A bill that can be paid together with others. */
export interface OwedBill {
  bill: SavedBill;
  debt: Debt;
}

/** One bill of a group, and what has become of its payment. */
export class BillPart implements OwedBill {
  /**
   * - "settled": it had been paid before, so nothing was taken for it now.
   * - "unknown": no result came, and its issuer can't tell yet. It must not be paid again then.
   */
  state: 'running' | 'paid' | 'failed' | 'settled' | 'unknown' = 'running';
  /** Missing if the bank gave no result, and only the issuer says that the bill is paid. */
  traceNumber: string | undefined = undefined;
  /** Why it was not paid. */
  problem: string = i18n.bill.billServiceProviderException;
  readonly bill: SavedBill;
  readonly debt: Debt;

  constructor({ bill, debt }: OwedBill) {
    this.bill = bill;
    this.debt = debt;
    makeAutoObservable(this, { bill: false, debt: false }, { autoBind: true });
  }

  start() {
    this.state = 'running';
  }

  /** Returns whether the bill was paid. */
  takeResult({ exceptionOccurred, exceptionParam, billPaymentResponseDto }: BatchBillPaymentEvent) {
    // Its issuer is asked once all results have come.
    if (exceptionOccurred && isBeingPaid(exceptionParam)) return false;
    SentPayments.getInstance().delete(this.debt);
    if (!exceptionOccurred) {
      this.state = 'paid';
      this.traceNumber = billPaymentResponseDto?.traceNumber;
    } else if (isPaid(exceptionParam)) this.settle();
    else this.fail(exceptionParam && problemOf(exceptionParam));
    return !exceptionOccurred;
  }

  /** Nothing was taken for this bill. */
  fail(problem?: string) {
    this.state = 'failed';
    if (problem) this.problem = problem;
  }

  /** It had been paid before. */
  settle() {
    this.state = 'settled';
  }

  /** Takes what the issuer says after a payment without a result, or nothing if it is silent. */
  takeDebts(debts: Debt[] | undefined, askedAt: number) {
    const outcome = debts && SentPayments.getInstance().decide(this.bill, debts, askedAt, [this.debt]);
    if (outcome === 'unpaid') this.fail(i18n.bill.stillOwed);
    else this.state = outcome === 'paid' ? 'paid' : 'unknown';
  }
}
