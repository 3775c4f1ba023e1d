import { makeAutoObservable } from 'mobx';
import { type Const, StringUtils, i18n } from '@/foundation';
import { SchemaCreator, Validations } from '@/model/Validations';
import type { BillType } from '@/services';
import { type Bill, OTHER } from '../Bill';

export type BillKind = (typeof Const.billsItem)[number];

/** What is wrong with a payment id. Only some bills need one. */
export const validatePayId = ({ type }: Pick<BillKind, 'type'>, payId: string | undefined) =>
  type[0] === OTHER && !payId ? i18n.bill.requiredField : undefined;

/** How many digits can be typed. */
const longest: Partial<Record<BillType, number>> = { TELEPHONE: 11, MOBILE: 11, OTHER: 25 };

/** What a person types to name a new bill. */
export class NewBill {
  billType: BillType;
  /** Undefined until something is typed, as is the payment id. */
  number: string | undefined;
  payId: string | undefined = undefined;
  /** The person has asked for the bill: from then on its fields say what is wrong with them. */
  private isChecked = false;

  constructor(
    readonly kind: BillKind,
    number?: string,
  ) {
    this.billType = kind.type[0] as BillType;
    this.number = number;
    makeAutoObservable(this, { kind: false }, { autoBind: true });
  }

  get hasPayId() {
    return this.billType === OTHER;
  }

  get numberProblem() {
    return this.isChecked ? this.problemWith(this.number) : undefined;
  }

  get payIdProblem() {
    return this.isChecked ? validatePayId(this.kind, this.payId) : undefined;
  }

  setNumber(text: string) {
    this.number = this.changed(this.number, text);
    this.isChecked = false;
  }

  setPayId(text: string) {
    this.payId = this.changed(this.payId, text);
    this.isChecked = false;
  }

  chooseType(billType: BillType) {
    this.billType = billType;
    this.isChecked = false;
  }

  /** The bill, unless something is wrong with what was typed. */
  check(): Bill | undefined {
    this.isChecked = true;
    const { billType, number: parameterValue = '', payId } = this;
    if (this.numberProblem || this.payIdProblem) return undefined;
    return { billType, parameterValue, parameterValuePayId: this.hasPayId ? payId : undefined };
  }

  /** Typing ends at the longest number. One that was scanned or copied is never cut, for it would name another bill. */
  private changed(before = '', text: string) {
    const digits = this.billType === 'MOBILE' ? StringUtils.mobileDigits(text) : text.replace(/\D/g, '');
    const isTyped = digits.length === before.length + 1;
    return isTyped && digits.length > (longest[this.billType] ?? 13) ? before : digits;
  }

  private problemWith(number: string | undefined) {
    const rule = Validations[this.kind.validationId];
    return SchemaCreator({}, rule)[rule.id]!(number)[0];
  }
}
