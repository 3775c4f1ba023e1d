import { Const, StorageUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import { AppState } from '@/native';
import { type Bill, keyOf } from './Bill';
import { type Debt, isStillOwed } from './debts';

const { sentBillPayments } = Const.storageKeys;

/** While nobody knows whether a bill is paid, its issuer is asked again after this time. */
export const askAgainAfter = 15_000;

/** How long a bank may still be carrying out a payment after its request has ended without an answer. */
const longestPayment = 2 * 60 * 1000;

/** A bill that is paid by a payment id gets a new one for each term. */
const keyOfPayment = (bill: Bill) => [keyOf(bill), bill.parameterValuePayId].filter(Boolean).join(' ');

/** What has become of a payment without an answer. Undefined if there was none. */
export type PaymentState = 'paid' | 'unpaid' | 'undecided' | undefined;

interface SentPayment {
  debt: Debt;
  /** Missing as long as the request runs. */
  endsAt?: number;
}

/**
 * The payments of bills that have no answer yet, or whose answer got lost. As long as the bank may be carrying one out, its
 * bill must not be paid again, though the issuer says that it is owed. Nor after the app was closed meanwhile, so they are
 * stored.
 */
export class SentPayments {
  /** Each with the key of its bill. Two requests can pay the same bill, such as one for each of its terms. */
  private payments: [string, SentPayment][] = [];
  /** Resolves once those are known too that were sent before the app was opened again. */
  readonly restored = this.restore();

  static getInstance() {
    return instanceOf(SentPayments);
  }

  destroy() {
    forget(SentPayments);
  }

  /** Sends a payment of these bills. It can take any time: the bank is slow, or the login has expired. */
  async whileSending<Answer>(bills: { bill: Bill; debt: Debt }[], send: () => Promise<Answer>) {
    const sent = bills.map(({ bill, debt }): [string, SentPayment] => [keyOfPayment(bill), { debt }]);
    this.payments.push(...sent);
    this.store();
    try {
      return await send();
    } finally {
      for (const [, payment] of sent) payment.endsAt = Date.now() + longestPayment;
      this.store();
    }
  }

  /** It is known how the payment of this debt has ended. */
  delete(debt: Debt) {
    this.payments = this.payments.filter(([, payment]) => payment.debt !== debt);
    this.store();
  }

  private of(bill: Bill) {
    return this.payments.filter(([key]) => key === keyOfPayment(bill)).map(([, payment]) => payment);
  }

  has(bill: Bill) {
    return this.of(bill).length > 0;
  }

  /** Whether the bank may still have been paying this bill at that time. */
  isOpen(bill: Bill, time: number) {
    return this.of(bill).some(({ endsAt = Infinity }) => time < endsAt);
  }

  /**
   * Decides by what the issuer of a bill says is owed whether its payment has arrived. It counts as unpaid only if the issuer
   * was asked when the bank could not be paying any more. Once that is decided the payment is forgotten, for what is owed
   * later is another debt.
   */
  decide(bill: Bill, debts: Debt[], askedAt: number, paid = this.of(bill).map(({ debt }) => debt)): PaymentState {
    if (!paid.length) return undefined;
    const isOwed = paid.some((debt) => isStillOwed(debt, debts));
    if (isOwed && this.isOpen(bill, askedAt)) return 'undecided';
    for (const debt of paid) this.delete(debt);
    return isOwed ? 'unpaid' : 'paid';
  }

  private store() {
    StorageUtils.setItem(sentBillPayments, JSON.stringify(this.payments)).catch(() => {});
  }

  private async restore() {
    try {
      const stored = JSON.parse((await StorageUtils.getItem(sentBillPayments)) ?? '[]') as [string, SentPayment][];
      // A request that was running when the app was closed has ended, but nobody knows when.
      for (const [key, { debt, endsAt = AppState.openedAt + longestPayment }] of stored) {
        if (endsAt > Date.now()) this.payments.push([key, { debt, endsAt }]);
      }
      this.store();
    } catch {
      // The phone doesn't let the app store anything.
    }
  }
}
