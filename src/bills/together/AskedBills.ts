import { makeAutoObservable } from 'mobx';
import type { BatchBillInquiryEvent } from '@/services';
import { Bills, type SavedBill } from '../Bills';
import { type Debt, firstDebt, totalOf } from '../debts';
import { debtsOf, inquireTogether } from './inquireTogether';

/** A bill that can be paid together with others. */
export interface OwedBill {
  bill: SavedBill;
  debt: Debt;
}

/** A saved bill whose issuer is asked what is owed. */
export class AskedBill {
  state: 'asking' | 'failed' | 'answered' = 'asking';
  /** What would be paid now; undefined if nothing is owed. */
  debt: Debt | undefined;
  isSelected = false;

  constructor(readonly bill: SavedBill) {
    makeAutoObservable(this, { bill: false }, { autoBind: true });
  }

  start() {
    this.state = 'asking';
    this.debt = undefined;
    this.isSelected = false;
  }

  take(part: BatchBillInquiryEvent) {
    const debts = debtsOf(part, this.bill);
    this.state = debts ? 'answered' : 'failed';
    this.debt = firstDebt(debts ?? []);
    this.isSelected = Boolean(this.debt);
  }

  /** No answer came. */
  fail() {
    this.state = 'failed';
  }

  toggle() {
    this.isSelected = Boolean(this.debt) && !this.isSelected;
  }
}

/** All saved bills, asked for at once. */
export class AskedBills {
  rows = Bills.getInstance().bills.map((bill) => new AskedBill(bill));

  constructor(private readonly shows: (bill: SavedBill) => boolean) {
    makeAutoObservable<this, 'shows'>(this, { shows: false }, { autoBind: true });
  }

  async ask(rows = this.rows) {
    for (const row of rows) row.start();
    const unanswered = await inquireTogether(rows, (row, part) => row.take(part));
    for (const row of unanswered) row.fail();
  }

  askAll() {
    return this.ask();
  }

  get isAsking() {
    return this.rows.some(({ state }) => state === 'asking');
  }

  get hasFailed() {
    return this.rows.every(({ state }) => state === 'failed');
  }

  get shown() {
    return this.rows.filter(({ bill }) => this.shows(bill));
  }

  /** What the person pays: nothing else than they see selected. */
  get selected(): OwedBill[] {
    return this.shown.flatMap(({ bill, debt, isSelected }) => (debt && isSelected ? [{ bill, debt }] : []));
  }

  /** Without commissions. */
  get amount() {
    return this.selected.reduce((sum, { debt }) => sum + debt.amount, 0);
  }
}

export const totalOfAll = (bills: OwedBill[]) => bills.reduce((sum, { debt }) => sum + totalOf(debt), 0);
