import { makeAutoObservable, runInAction } from 'mobx';
import { Const, StorageUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import type { BalancedTransaction } from '@/services';
import type { Id } from '../Group';

const { unansweredDebtPayments } = Const.storageKeys;

/** The deposit whose statement tells whether a payment has gone. */
export interface PayingDeposit {
  bankId: number;
  depositNumber?: string;
}

interface UnansweredPayment {
  groupId: Id;
  /** The debt as it was then. */
  debt: BalancedTransaction;
  from: PayingDeposit;
}

const isSame = (one: BalancedTransaction, other: BalancedTransaction) =>
  one.debtorMemberId === other.debtorMemberId &&
  one.creditorMemberId === other.creditorMemberId &&
  one.amount === other.amount;

/**
 * The payments of debts that got no answer. The money may have gone, but the group doesn't know and goes on asking for it, so
 * the debt has to say so. They are stored, for the app may be closed before the person has looked.
 */
export class UnansweredPayments {
  private payments: UnansweredPayment[] = [];

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    void this.restore();
  }

  static getInstance() {
    return instanceOf(UnansweredPayments);
  }

  destroy() {
    forget(UnansweredPayments);
  }

  add(payment: UnansweredPayment) {
    this.change([payment, ...this.payments]);
  }

  /** The deposit that may have paid this debt. */
  depositFor(groupId: Id, debt: BalancedTransaction) {
    return this.payments.find((payment) => payment.groupId === groupId && isSame(payment.debt, debt))?.from;
  }

  /** A debt that is no longer among those of its group has been settled, or is another one by now. */
  keepOnly(groupId: Id, debts: BalancedTransaction[]) {
    const isOpen = (payment: UnansweredPayment) =>
      payment.groupId !== groupId || debts.some((debt) => isSame(payment.debt, debt));
    if (!this.payments.every(isOpen)) this.change(this.payments.filter(isOpen));
  }

  private change(payments: UnansweredPayment[]) {
    this.payments = payments;
    StorageUtils.setItem(unansweredDebtPayments, JSON.stringify(payments)).catch(() => {});
  }

  private async restore() {
    try {
      const stored = JSON.parse((await StorageUtils.getItem(unansweredDebtPayments)) ?? '[]') as UnansweredPayment[];
      runInAction(() => this.payments.push(...stored));
    } catch {
      // The phone doesn't let the app store anything.
    }
  }
}
