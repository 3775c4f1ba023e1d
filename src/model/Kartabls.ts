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

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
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

  append(bankId: number, reports: KartablReport[]) {
    this.items.find((item) => item.bankId === bankId)?.data.push(...build(reports));
  }
}
