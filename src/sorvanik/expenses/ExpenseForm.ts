import { makeAutoObservable, observableRef } from 'mobx';
import { i18n, requestDate } from '@/foundation';
import type { Expense, NewExpense } from '@/services';
import { categoryOf, type ExpenseCategory, otherCategory } from '../categories';
import type { Group, Id } from '../Group';

/** All but the parts of the members: those come later. */
export type ExpenseDetails = Omit<NewExpense, 'debtors'>;

/** What a form can begin with. */
export type ExpenseFields = Omit<Expense, 'id' | 'debtors'>;

/** What an expense was for, who has paid it, and when. How it is divided comes later. */
export class ExpenseForm {
  title: string;
  amount: number;
  category: ExpenseCategory;
  payerId: Id | undefined;
  transactionDate: string;
  photo: string | null;
  private hasTypedTitle = false;
  /** What stood there at first. */
  private readonly before: ExpenseForm['fields'];

  constructor(group: Group, expense?: ExpenseFields) {
    this.title = expense?.title ?? '';
    this.amount = expense?.totalAmount ?? 0;
    this.category = expense ? categoryOf(expense.category) : otherCategory;
    this.payerId = expense ? expense.creditorMemberId : group.findMySelfMember()?.id;
    this.transactionDate = expense?.transactionDate ?? requestDate(new Date());
    this.photo = expense?.encodedReceiptPhoto ?? null;
    this.before = this.fields;
    makeAutoObservable<this, 'before'>(this, { before: false, category: observableRef }, { autoBind: true });
  }

  setTitle(title: string) {
    this.title = title;
    this.hasTypedTitle = true;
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

  /** Also names the expense, until the person has typed a name. */
  setCategory(category: ExpenseCategory) {
    if (!this.hasTypedTitle) this.title = category.persianName;
    this.category = category;
  }

  get isComplete() {
    return this.amount > 0 && this.payerId !== undefined;
  }

  private get fields() {
    const { title, payerId, category, transactionDate, amount } = this;
    return { title, creditorMemberId: payerId!, category: category.name, transactionDate, totalAmount: amount };
  }

  private get name() {
    return this.title || i18n.general.other;
  }

  /** A new expense. */
  get details(): ExpenseDetails {
    const { totalAmount: _, ...fields } = this.fields;
    return { ...fields, title: this.name, encodedReceiptPhoto: this.photo ?? undefined };
  }

  /** What the person has changed. With another amount the expense is divided anew, and named like a new one. */
  get changes(): Partial<ExpenseForm['fields']> {
    const { before } = this;
    const fields = { ...this.fields, ...(this.amount !== before.totalAmount && { title: this.name }) };
    const isChanged = ([name, value]: [string, unknown]) => value !== before[name as keyof typeof before];
    return Object.fromEntries(Object.entries(fields).filter(isChanged));
  }
}
