import { makeAutoObservable } from 'mobx';
import { Const, StringUtils, change, i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Load } from '@/model/Load';
import { getTitleOfCompany } from '@/model/companies';
import { forget, instanceOf } from '@/model/stores';
import { ownRecord } from '@/accounts/sources/ownRecords';
import { sourceFields } from '@/payment/sourceFields';
import { type BillDto, type FromCredit, type FromDeposit, type FromWallet, Services } from '@/services';
import type { Bill } from './Bill';

/** A bill that the person has given a name. */
export interface SavedBill extends Bill {
  id: number;
  /** The bank pays the bill by itself. */
  autoPaymentEnabled: boolean;
  /** Absent if it is paid as soon as it is issued. */
  autoPaymentDayOfMonth?: number;
  /** In rials. Above it the bill isn't paid automatically. */
  autoPaymentMaxAmount?: number;
  /** What pays it automatically. */
  source?: MyselfContactInfo;
}

const latin = (text: string) => StringUtils.convertNumberToEnglish(text);
const plain = (number: string) => latin(number).trim();

const asTexts = (source: FromDeposit | FromCredit | FromWallet) => {
  if ('depositId' in source) return { depositId: String(source.depositId) };
  return 'companyId' in source ? { companyId: String(source.companyId) } : source;
};

/** Bills that are paid by a payment id are saved under the kind that the inquiry found out, or as "OTHER". */
const family = (billType: string) =>
  Const.billsItem.find(({ name, type }) => name === 'payById' && type.includes(billType))?.name ?? billType;

/** The bills that the person has saved. */
export class Bills {
  bills: SavedBill[] = [];
  /** The server's list. It is only needed anew where the store lacks something. */
  readonly list = new Load(
    async () => (await Services.bill.list()).billDtoList ?? [],
    (records) => this.setBills(records),
  );

  constructor() {
    makeAutoObservable(this, { list: false }, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Bills);
  }

  destroy() {
    forget(Bills);
  }

  /** Takes over new records, each in the place of the old one with its id. The others stay. */
  setBills(records: BillDto[]) {
    const all = [...this.bills, ...records.map(savedBill)];
    this.bills = [...new Map(all.map((bill) => [bill.id, bill])).values()];
  }

  getBillById(id: number) {
    return this.bills.find((bill) => bill.id === id);
  }

  deleteBill(id: number) {
    this.bills = this.bills.filter((bill) => bill.id !== id);
  }

  /** Saves a bill under a name. If the new list can't be loaded then, `list` has failed. */
  async save({ parameterValue, billType }: Bill, nickname: string) {
    await Services.bill.save({ parameterValue: plain(parameterValue), billType, nickname: latin(nickname) });
    await this.list.refresh();
  }

  /** Changes a saved bill. The settings of automatic payment are only sent where it is on: otherwise they stay. */
  async update({ id }: SavedBill, changes: Partial<SavedBill>) {
    const bill = { ...this.getBillById(id)!, ...changes };
    const { nickname, autoPaymentEnabled, autoPaymentDayOfMonth, autoPaymentMaxAmount, source } = bill;
    await Services.bill.update({
      id: String(id),
      nickname: nickname && latin(nickname),
      autoPaymentEnabled,
      ...(autoPaymentEnabled && {
        autoPaymentDayOfMonth: autoPaymentDayOfMonth ?? null,
        autoPaymentMaxAmount: autoPaymentMaxAmount ?? null,
        ...(source && asTexts(await sourceFields(source))),
      }),
    });
    const saved = this.getBillById(id);
    if (saved) change(saved, changes);
  }

  async remove({ id }: SavedBill) {
    await Services.bill.delete({ id: String(id) });
    this.list.changed();
    this.deleteBill(id);
  }

  /** The saved record of a bill, also if the list could not be loaded after it was saved. */
  async find({ parameterValue, billType }: Bill) {
    const find = () => Bills.findSavedBill(parameterValue, billType);
    if (!find() && !(await this.list.refresh())) throw this.list.failure;
    return find();
  }

  /** The saved record of a bill that was named anew. */
  static findSavedBill(number: string, billType: string) {
    return Bills.getInstance().bills.find(
      (bill) => plain(bill.parameterValue) === plain(number) && family(bill.billType) === family(billType),
    );
  }
}

function savedBill({ depositDto, companyDto, ...bill }: BillDto): SavedBill {
  const { autoPaymentEnabled = false, autoPaymentDayOfMonth: day, autoPaymentMaxAmount } = bill;
  return {
    ...bill,
    autoPaymentEnabled,
    // Some records say 0 or -1 for "as soon as it is issued".
    autoPaymentDayOfMonth: day && day > 0 ? day : undefined,
    autoPaymentMaxAmount: autoPaymentMaxAmount || undefined,
    source: sourceOf({ depositDto, companyDto, autoPaymentEnabled }),
  };
}

function sourceOf({ depositDto, companyDto, autoPaymentEnabled }: Partial<BillDto>) {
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
  if (companyDto) {
    const title = getTitleOfCompany(companyDto.id);
    return ownRecord({ type: 'CREDIT', id: companyDto.id, depositId: companyDto.id, value: title, title });
  }
  // The wallet is the only source that the server doesn't name.
  return autoPaymentEnabled ? ownRecord({ type: 'WALLET', value: i18n.wallet.title, name: 'CASH' }) : undefined;
}
