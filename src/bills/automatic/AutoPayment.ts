import { makeAutoObservable } from 'mobx';
import { jalaliMonthLength, toJalali } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';

/** The settings of a bill's automatic payment while the person fills them in. */
export class AutoPayment {
  /** Undefined: the bill is paid as soon as it is issued. */
  day: number | undefined;
  /** In rials; 0 for none. */
  maxAmount: number;
  source: MyselfContactInfo | undefined;

  constructor(readonly bill: SavedBill) {
    this.day = bill.autoPaymentDayOfMonth;
    this.maxAmount = bill.autoPaymentMaxAmount ?? 0;
    this.source = bill.source;
    makeAutoObservable(this, { bill: false }, { autoBind: true });
  }

  /** What can be chosen: when the bill is issued, or a day of this month. The chosen day may be missing in it. */
  get days() {
    const { year, month } = toJalali(new Date());
    const days = Array.from({ length: jalaliMonthLength(year, month) }, (_, index) => index + 1);
    return [...new Set([undefined, ...days, this.day])];
  }

  chooseDay(day: number | undefined) {
    this.day = day;
  }

  setMaxAmount(amount: number) {
    this.maxAmount = amount;
  }

  chooseSource(source: MyselfContactInfo) {
    this.source = source;
  }

  save() {
    return Bills.getInstance().startAutoPayment(this.bill, {
      autoPaymentDayOfMonth: this.day,
      autoPaymentMaxAmount: this.maxAmount || undefined,
      source: this.source!,
    });
  }
}
