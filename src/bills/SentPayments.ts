import { Const, StorageUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import { type Bill, keyOf } from './Bill';
import { type Debt, isStillOwed } from './debts';

const { sentBillPayments } = Const.storageKeys;

/** So long after a payment was sent the bank may still be carrying it out. */
const longestPayment = 2 * 60 * 1000;

/** A bill that is paid by a payment id gets a new one for each term. */
const paymentOf = (bill: Bill) => [keyOf(bill), bill.parameterValuePayId].filter(Boolean).join(' ');

interface SentPayment {
  debt: Debt;
  endsAt: number;
}

/**
 * The payments of bills that have no answer yet, or whose answer got lost. As long as the bank may be carrying one out, its
 * bill must not be paid again, though the issuer says that it is owed. Nor after the app was closed meanwhile, so they are
 * stored.
 */
export class SentPayments {
  private payments = new Map<string, SentPayment>();
  /** Resolves once those are known too that were sent before the app was opened again. */
  readonly restored = this.restore();

  static getInstance() {
    return instanceOf(SentPayments);
  }

  destroy() {
    forget(SentPayments);
  }

  add(bill: Bill, debt: Debt) {
    this.payments.set(paymentOf(bill), { debt, endsAt: Date.now() + longestPayment });
    this.store();
  }

  /** The bank has told how the payment ended. */
  delete(bill: Bill) {
    this.payments.delete(paymentOf(bill));
    this.store();
  }

  has(bill: Bill) {
    return this.payments.has(paymentOf(bill));
  }

  /** Whether the bank may still have been paying this bill at that time. */
  isOpen(bill: Bill, time: number) {
    return time < (this.payments.get(paymentOf(bill))?.endsAt ?? 0);
  }

  /**
   * What has become of a bill's payment without an answer, by what its issuer says is owed. That counts as unpaid only if
   * the issuer was asked when the bank could not be paying any more.
   */
  outcomeOf(bill: Bill, debts: Debt[], askedAt: number): 'paid' | 'unpaid' | 'undecided' | undefined {
    const payment = this.payments.get(paymentOf(bill));
    if (!payment) return undefined;
    if (!isStillOwed(payment.debt, debts)) return 'paid';
    return this.isOpen(bill, askedAt) ? 'undecided' : 'unpaid';
  }

  private store() {
    StorageUtils.setItem(sentBillPayments, JSON.stringify([...this.payments])).catch(() => {});
  }

  private async restore() {
    try {
      const stored = JSON.parse((await StorageUtils.getItem(sentBillPayments)) ?? '[]') as [string, SentPayment][];
      const open = stored.filter(([, { endsAt }]) => endsAt > Date.now());
      this.payments = new Map([...open, ...this.payments]);
    } catch {
      // The phone doesn't let the app store anything.
    }
  }
}
