import { reaction } from 'mobx';
import { Const, StorageUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import { Session } from '@/services';
import { type Bill, keyOf } from './Bill';
import { type Debt, isStillOwed } from './debts';

const { sentBillPayments } = Const.storageKeys;

/** While nobody knows whether a bill is paid, its issuer is asked again after this time. */
export const askAgainAfter = 15_000;

/** How long a bank may still be carrying out a payment after it was sent. */
const longestPayment = 2 * 60 * 1000;

/** A bill that is paid by a payment id gets a new one for each term. */
const paymentOf = (bill: Bill) => [keyOf(bill), bill.parameterValuePayId].filter(Boolean).join(' ');

/** What has become of a payment without an answer. Undefined if there was none. */
export type PaymentState = 'paid' | 'unpaid' | 'undecided' | undefined;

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

  /**
   * Sends a payment of these bills. The bank can be carrying it out from when its request leaves, and if the login has
   * expired, that is only after a new one.
   */
  async whileSending<Answer>(bills: { bill: Bill; debt: Debt }[], send: () => Promise<Answer>) {
    const add = ({ bill, debt }: (typeof bills)[number]) => this.add(bill, debt);
    bills.forEach(add);
    const stopWatching = reaction(
      () => Session.isLoginExpired,
      () => bills.filter(({ bill }) => this.has(bill)).forEach(add),
    );
    try {
      return await send();
    } finally {
      stopWatching();
    }
  }

  add(bill: Bill, debt: Debt) {
    this.payments.set(paymentOf(bill), { debt, endsAt: Date.now() + longestPayment });
    this.store();
  }

  /** It is known how the payment has ended. */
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
   * Decides by what the issuer of a bill says is owed whether its payment has arrived. It counts as unpaid only if the issuer
   * was asked when the bank could not be paying any more. Once that is decided the payment is forgotten, for what is owed
   * later is another debt.
   */
  decide(bill: Bill, debts: Debt[], askedAt: number, paid = this.payments.get(paymentOf(bill))?.debt): PaymentState {
    if (!paid) return undefined;
    const isOwed = isStillOwed(paid, debts);
    if (isOwed && this.isOpen(bill, askedAt)) return 'undecided';
    this.delete(bill);
    return isOwed ? 'unpaid' : 'paid';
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
