import { makeAutoObservable, runInAction } from 'mobx';
import { Const, parseDate, requestDate, StorageUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import type { BalancedTransaction } from '@/services';
import { getPayments } from '../data';
import type { Id } from '../Group';

const { unansweredDebtPayments } = Const.storageKeys;

/** The deposit whose statement tells whether a payment has gone. */
export interface PayingDeposit {
  bankId: number;
  depositNumber?: string;
}

interface UnansweredPayment {
  groupId: Id;
  debt: BalancedTransaction;
  from: PayingDeposit;
  /** When that was. */
  date: string;
}

/** Whether both are between the same members. The amount changes with each new expense. */
const isSame = (one: BalancedTransaction, other: BalancedTransaction) =>
  one.debtorMemberId === other.debtorMemberId && one.creditorMemberId === other.creditorMemberId;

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

  add(payment: Omit<UnansweredPayment, 'date'>) {
    this.change([{ ...payment, date: requestDate(new Date()) }, ...this.payments]);
  }

  /** The deposit that may have paid this debt. */
  depositFor(groupId: Id, debt: BalancedTransaction) {
    return this.payments.find((payment) => payment.groupId === groupId && isSame(payment.debt, debt))?.from;
  }

  /** Forgets those whose debt is gone, or for which somebody has written down a payment since. */
  async forgetSettled(groupId: Id, debts: BalancedTransaction[]) {
    if (!this.payments.some((payment) => payment.groupId === groupId)) return;
    const recorded = await getPayments(groupId).catch(() => []);
    const isOpen = ({ debt, date }: UnansweredPayment) =>
      debts.some((each) => isSame(each, debt)) &&
      !recorded.some(
        ({ creditorId: payerId, debtorId: receiverId, transactionDate }) =>
          payerId === debt.debtorMemberId &&
          receiverId === debt.creditorMemberId &&
          parseDate(transactionDate)! >= parseDate(date)!,
      );
    this.change(this.payments.filter((payment) => payment.groupId !== groupId || isOpen(payment)));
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
