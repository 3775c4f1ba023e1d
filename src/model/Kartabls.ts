import { makeAutoObservable } from 'mobx';
import { Kartabl, type KartablReport } from './Kartabl';
import { forget, instanceOf } from './stores';

/** The orders loaded for one bank, in the server's order. */
export interface KartablParent {
  bankId: number;
  data: Kartabl[];
}

const build = (reports: KartablReport[]) => reports.map((report) => new Kartabl(report));

/** The approval inbox: the orders of each bank, the bank loaded last at the end. */
export class Kartabls {
  items: KartablParent[] = [];
  /** Number of unread orders; null once the store has ended. */
  count: number | null = 0;
  /** The bank of an order whose state is no longer known: the lists load anew when they are next seen. */
  outdatedBank: number | undefined = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get isOutdated() {
    return this.outdatedBank !== undefined;
  }

  static getInstance() {
    return instanceOf(Kartabls);
  }

  destroy() {
    this.items.splice(0);
    this.count = null;
    forget(Kartabls);
  }

  /** Puts these orders in place of the bank's. */
  add(bankId: number, reports: KartablReport[]) {
    this.items = [...this.items.filter((item) => item.bankId !== bankId), { bankId, data: build(reports) }];
  }

  /** Adds a page. New orders at the server's top move the others down, so it can repeat some that are here already. */
  append(bankId: number, reports: KartablReport[]) {
    const orders = this.find(bankId)?.data;
    const known = new Set(orders?.map(({ kartablId }) => kartablId));
    orders?.push(...build(reports.filter(({ kartablId }) => !known.has(kartablId))));
  }

  /** As `add`, but a bank that is here already keeps its place. */
  renew(bankId: number, reports: KartablReport[]) {
    const entry = this.find(bankId);
    if (entry) entry.data = build(reports);
    else this.add(bankId, reports);
  }

  /** Takes the newest orders of all banks. One that is down has none. */
  takeNewest(answers: { bankId: number; reports: KartablReport[]; isDown?: boolean }[]) {
    for (const { bankId, reports } of answers) this.add(bankId, reports);
    this.count = answers.flatMap(({ reports }) => reports).filter(({ userViewed }) => !userViewed).length;
    if (!answers.some(({ bankId, isDown }) => isDown && bankId === this.outdatedBank)) this.outdatedBank = undefined;
  }

  find(bankId: number) {
    return this.items.find((item) => item.bankId === bankId);
  }

  markAsRead(order: Kartabl) {
    if (order.userViewed) return;
    order.setAsRead();
    if (this.count) this.count -= 1;
  }

  markOutdated(bankId: number) {
    this.outdatedBank = bankId;
  }
}
