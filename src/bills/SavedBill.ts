import { makeAutoObservable, observableRef } from 'mobx';
import { i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { getTitleOfCompany } from '@/model/companies';
import { ownRecord } from '@/accounts/sources/ownRecords';
import type { BatchBillInquiryEvent, BillDto, BillType } from '@/services';
import type { Bill } from './Bill';
import { SentPayments } from './SentPayments';
import { type Debt, debtToPay, debtsOf } from './debts';

/** A bill that the person has given a name. */
export class SavedBill implements Bill {
  readonly id: number;
  readonly billType: BillType;
  readonly parameterValue: string;
  nickname: string | undefined;
  /** The bank pays the bill by itself. */
  autoPaymentEnabled: boolean;
  /** Undefined if it is paid as soon as it is issued. */
  autoPaymentDayOfMonth: number | undefined;
  /** In rials. Above it the bill isn't paid automatically. */
  autoPaymentMaxAmount: number | undefined;
  /** What pays it automatically. Undefined if its bank is no longer added. */
  source: MyselfContactInfo | undefined;

  // What the issuer says when all bills are asked for.
  loading = false;
  inquiryFailed = false;
  /** It was paid without an answer, and the bank may still be paying it. */
  isUndecided = false;
  /** What would be paid now. */
  debt: Debt | undefined;
  /** It is to be paid together with others. */
  selected = false;
  private askedAt = 0;
  private wasBeingPaid = false;
  private inquiries = 0;

  constructor({ id, billType, parameterValue, nickname, ...settings }: BillDto) {
    this.id = id;
    this.billType = billType;
    this.parameterValue = parameterValue;
    this.nickname = nickname;
    const { autoPaymentEnabled = false, autoPaymentDayOfMonth: day, autoPaymentMaxAmount } = settings;
    this.autoPaymentEnabled = autoPaymentEnabled;
    // Some records say 0 or -1 for "as soon as it is issued".
    this.autoPaymentDayOfMonth = day && day > 0 ? day : undefined;
    this.autoPaymentMaxAmount = autoPaymentMaxAmount || undefined;
    this.source = sourceOf(settings);
    makeAutoObservable(this, { debt: observableRef }, { autoBind: true });
  }

  get wasAskedFor() {
    return this.inquiries > 0;
  }

  /** Returns which inquiry this is, for `takeInquiry`. */
  startInquiry() {
    this.askedAt = Date.now();
    this.wasBeingPaid = SentPayments.getInstance().has(this);
    this.loading = true;
    this.inquiryFailed = false;
    this.isUndecided = false;
    this.debt = undefined;
    this.selected = false;
    return ++this.inquiries;
  }

  /** Whether the result of a payment has come since the issuer was asked. What it says may be older than that. */
  wasPaidMeanwhile() {
    return this.wasBeingPaid && !SentPayments.getInstance().has(this);
  }

  /**
   * Takes what the issuer has said, or nothing if it hasn't answered. An answer to an earlier inquiry doesn't count: it
   * would select the bill again once the person has left it out.
   */
  takeInquiry(inquiry: number, part?: BatchBillInquiryEvent) {
    if (inquiry !== this.inquiries) return;
    const debts = part && debtsOf(part, this);
    this.loading = false;
    this.inquiryFailed = !debts;
    this.isUndecided =
      debts !== undefined && SentPayments.getInstance().decide(this, debts, this.askedAt) === 'undecided';
    this.debt = this.isUndecided ? undefined : debtToPay(debts ?? []);
    this.selected = Boolean(this.debt);
  }

  toggle() {
    this.selected = Boolean(this.debt) && !this.selected;
  }
}

function sourceOf({ depositDto, companyDto, walletType }: Partial<BillDto>) {
  if (walletType) return ownRecord({ type: 'WALLET', name: walletType, value: i18n.wallet.title });
  if (depositDto) {
    const { id, bankId, depositNumber, referenceCustomerName, depositGroupType } = depositDto;
    return ownRecord({
      type: 'DEPOSIT',
      depositId: id,
      value: depositNumber,
      title: referenceCustomerName,
      depositGroupType,
      bank: Banks.getInstance().getBankById(Number(bankId)),
    });
  }
  if (!companyDto) return undefined;
  const title = getTitleOfCompany(companyDto.id);
  return ownRecord({ type: 'CREDIT', id: companyDto.id, depositId: companyDto.id, value: title, title });
}
