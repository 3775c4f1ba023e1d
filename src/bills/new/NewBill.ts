import { makeAutoObservable } from 'mobx';
import type { Const } from '@/foundation';
import type { BillType } from '@/services';
import type { Bill } from '../Bill';
import { numberProblem } from './numberProblem';

export type BillKind = (typeof Const.billsItem)[number];

/** All of them: a copied number that is too long must not become that of another bill. */
const digitsIn = (text: string) => text.replace(/\D/g, '');

/** What a person types to name a new bill. */
export class NewBill {
  billType: BillType;
  payId = '';
  /** The person has asked for the bill: from then on its fields say what is wrong with them. */
  private isChecked = false;

  constructor(
    readonly kind: BillKind,
    public number = '',
  ) {
    this.billType = kind.type[0] as BillType;
    makeAutoObservable(this, { kind: false }, { autoBind: true });
  }

  get hasPayId() {
    return this.billType === 'OTHER';
  }

  get numberProblem() {
    return this.isChecked ? numberProblem(this.billType, this.number) : undefined;
  }

  get payIdProblem() {
    return this.isChecked && this.hasPayId ? numberProblem(this.billType, this.payId) : undefined;
  }

  setNumber(text: string) {
    this.number = digitsIn(text);
    this.isChecked = false;
  }

  setPayId(text: string) {
    this.payId = digitsIn(text);
    this.isChecked = false;
  }

  chooseType(billType: BillType) {
    this.billType = billType;
    this.isChecked = false;
  }

  /** The bill, unless something is wrong with what was typed. */
  check(): Bill | undefined {
    this.isChecked = true;
    if (this.numberProblem || this.payIdProblem) return undefined;
    const { billType, number: parameterValue, payId } = this;
    return { billType, parameterValue, parameterValuePayId: this.hasPayId ? payId : undefined };
  }
}
