import { makeAutoObservable, observableRef } from 'mobx';
import { i18n, requestDate } from '@/foundation';
import { searchable } from '@/model/searchable';
import type { ExpenseDto, NewExpense } from '@/services';
import { categoryOf, EXPENSE_CATEGORY, type ExpenseCategory, otherCategory } from '../categories';
import type { Group, Id } from '../Group';

/** What an expense was for, who has paid it, and when. How it is divided comes later. */
export class ExpenseForm {
  title: string;
  amount: number;
  category: ExpenseCategory;
  payerId: Id | undefined;
  transactionDate: string;
  photo: string | null = null;

  constructor(
    group: Group,
    readonly expense?: ExpenseDto,
  ) {
    this.title = expense?.title ?? '';
    this.amount = expense?.totalAmount ?? 0;
    this.category = expense ? categoryOf(expense.category) : otherCategory;
    this.payerId = expense ? expense.creditorMemberId : group.findMySelfMember()?.id;
    this.transactionDate = expense?.transactionDate ?? requestDate(new Date());
    makeAutoObservable(this, { expense: false, category: observableRef }, { autoBind: true });
  }

  setTitle(title: string) {
    this.title = title;
  }

  setAmount(amount: number) {
    this.amount = amount;
  }

  setPayer(id: Id) {
    this.payerId = id;
  }

  setDate(day: Date) {
    this.transactionDate = requestDate(day);
  }

  setPhoto(photo: string | null) {
    this.photo = photo;
  }

  /** Also names the expense, unless it has a name of its own. */
  setCategory(category: ExpenseCategory) {
    const title = searchable(this.title);
    const isOwnTitle = title && !EXPENSE_CATEGORY.some(({ persianName }) => searchable(persianName) === title);
    if (!isOwnTitle) this.title = category.persianName;
    this.category = category;
  }

  get isComplete() {
    return this.amount > 0 && this.payerId !== undefined;
  }

  get hasNewAmount() {
    return this.amount !== this.expense?.totalAmount;
  }

  get details(): ExpenseDetails {
    const { title, payerId, category, transactionDate, photo, expense } = this;
    return {
      title: expense ? title : title || i18n.general.other,
      creditorMemberId: payerId!,
      category: category.name,
      transactionDate,
      // The photo of a saved expense is changed on its own screen.
      encodedReceiptPhoto: !expense ? (photo ?? undefined) : undefined,
    };
  }
}

export type ExpenseDetails = Omit<NewExpense, 'debtors' | 'encodedReceiptPhoto'> &
  Partial<Pick<NewExpense, 'encodedReceiptPhoto'>>;
