import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { Const, parseDate, requestDate, StorageUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import type { BalancedTransaction } from '@/services';
import type { PayingDeposit } from '@/transfer';
import { getPayments } from '../data';
import type { Id } from '../Group';

const { unrecordedDebtPayments } = Const.storageKeys;

interface UnrecordedPayment {
  groupId: Id;
  debt: BalancedTransaction;
  from: PayingDeposit;
  /** When it was sent. */
  date: string;
}

/** Whether both are between the same members. The amount changes with each new expense. */
const isSame = (one: BalancedTransaction, other: BalancedTransaction) =>
  one.debtorMemberId === other.debtorMemberId && one.creditorMemberId === other.creditorMemberId;

/**
 * The payments of debts that may have been carried out, but that the group doesn't know of. It goes on asking for the money,
 * so the debt has to say so. They are stored, for the app may be closed at any time.
 */
export class UnrecordedPayments {
  private payments: UnrecordedPayment[] = [];

  constructor() {
    makeAutoObservable<this, 'payments'>(this, { payments: observableRef }, { autoBind: true });
    void this.restore();
  }

  static getInstance() {
    return instanceOf(UnrecordedPayments);
  }

  destroy() {
    forget(UnrecordedPayments);
  }

  /** To be called before a payment is sent. Returns what forgets it again. */
  add(payment: Omit<UnrecordedPayment, 'date'>) {
    const added = { ...payment, date: requestDate(new Date()) };
    this.change([added, ...this.payments]);
    return () => this.change(this.payments.filter((each) => each !== added));
  }

  /** The deposit that may have paid this debt. */
  depositFor(groupId: Id, debt: BalancedTransaction) {
    return this.payments.find((payment) => payment.groupId === groupId && isSame(payment.debt, debt))?.from;
  }

  /** Forgets those whose debt is gone, or for which somebody has written down a payment since. */
  async forgetSettled(groupId: Id, debts: BalancedTransaction[]) {
    if (!this.payments.some((payment) => payment.groupId === groupId)) return;
    const recorded = await getPayments(groupId).catch(() => []);
    const isOpen = ({ debt, date }: UnrecordedPayment) =>
      debts.some((each) => isSame(each, debt)) &&
      !recorded.some(
        ({ creditorId: payerId, debtorId: receiverId, transactionDate }) =>
          payerId === debt.debtorMemberId &&
          receiverId === debt.creditorMemberId &&
          parseDate(transactionDate)! >= parseDate(date)!,
      );
    this.change(this.payments.filter((payment) => payment.groupId !== groupId || isOpen(payment)));
  }

  private change(payments: UnrecordedPayment[]) {
    this.payments = payments;
    StorageUtils.setItem(unrecordedDebtPayments, JSON.stringify(payments)).catch(() => {});
  }

  private async restore() {
    try {
      const stored = JSON.parse((await StorageUtils.getItem(unrecordedDebtPayments)) ?? '[]') as UnrecordedPayment[];
      runInAction(() => (this.payments = [...this.payments, ...stored]));
    } catch {
      // The phone doesn't let the app store anything.
    }
  }
}
