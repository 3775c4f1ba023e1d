import { makeAutoObservable } from 'mobx';
import { Const, StringUtils } from '@/foundation';
import { forget, instanceOf } from '@/model/stores';
import type { BillDto } from '@/services';

const plain = (number: string) => StringUtils.convertNumberToEnglish(number).trim();

/** Bills that are paid by a payment id are saved under the kind that the inquiry found out, or as "OTHER". */
const family = (billType: string) =>
  Const.billsItem.find(({ name, type }) => name === 'payById' && type.includes(billType))?.name ?? billType;

/** The bills that the person has saved. */
export class Bills {
  bills: BillDto[] = [];

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Bills);
  }

  destroy() {
    forget(Bills);
  }

  /** The saved record of a bill that was named anew. */
  static findSavedBill(number: string, billType: string) {
    return Bills.getInstance().bills.find(
      (bill) => plain(bill.parameterValue) === plain(number) && family(bill.billType) === family(billType),
    );
  }
}
