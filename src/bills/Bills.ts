import { makeAutoObservable } from 'mobx';
import { Const, change, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Load } from '@/model/Load';
import { matches } from '@/model/matches';
import { forget, instanceOf } from '@/model/stores';
import { sourceFields } from '@/payment/sourceFields';
import { type BatchBillInquiryEvent, type BillDto, Services } from '@/services';
import { type Bill, inLatin, keyOf } from './Bill';
import { SavedBill } from './SavedBill';
import { SentPayments } from './SentPayments';
import { totalOf } from './debts';
import { inquireTogether } from './together/inquireTogether';

type AutoPaymentSettings = Pick<SavedBill, 'autoPaymentDayOfMonth' | 'autoPaymentMaxAmount'>;

/** The key of the chip for all kinds. */
const ALL = -1;

/** The bills that the person has saved. */
export class Bills {
  bills: SavedBill[] = [];
  /** The kind that the lists of bills show, by its first type. Without it they show all. */
  type: string | undefined = undefined;
  /** The server's list. It is only needed anew where the store lacks something. */
  readonly list = new Load(
    async () => (await Services.bill.list()).billDtoList,
    (records) => {
      this.setBills(records);
      return records;
    },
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

  /** All bills; with a filter those that have its fields, and are of the shown kind or of the given one. */
  static getBills(filter: Partial<SavedBill> = {}, kind?: string) {
    const { bills, type } = Bills.getInstance();
    if (!Object.keys(filter).length) return bills;
    const kinds = [type, kind].filter(Boolean);
    return bills.filter((bill) => matches(bill, filter) && (!kinds.length || kinds.includes(bill.billType)));
  }

  /** Takes over new records, each in the place of the old one with its id. The others stay. */
  setBills(records: BillDto[]) {
    const all = [...this.bills, ...records.map((record) => new SavedBill(record))];
    this.bills = [...new Map(all.map((bill) => [bill.id, bill])).values()];
  }

  getBillById(id: number) {
    return this.bills.find((bill) => bill.id === id);
  }

  deleteBill(id: number) {
    this.bills = this.bills.filter((bill) => bill.id !== id);
    // When the last bill of the shown kind has gone, all are shown.
    if (!this.chips.some(({ type }) => type === this.type)) this.type = undefined;
  }

  // The kinds

  /** One chip for each kind that the person has saved, and one for all bills. */
  get chips() {
    const types = new Set<string>(this.bills.map(({ billType }) => billType));
    const kinds = Const.billsItem.filter(({ type }) => type.some((each) => types.has(each)));
    return [
      { key: ALL, title: i18n.general.all, type: undefined },
      ...kinds.map(({ key, title, type }) => ({ key, title, type: type[0] })),
    ];
  }

  get activeChip() {
    return this.chips.find(({ type }) => type === this.type)?.key;
  }

  /** Only bills of a kind's first type: the others stand among all bills. */
  get shown() {
    return this.type ? this.bills.filter(({ billType }) => billType === this.type) : this.bills;
  }

  showKind({ type }: { type: string | undefined }) {
    this.type = type;
  }

  // What is owed for all of them

  /** Asks the issuers what is owed for these bills. */
  async inquire(bills = this.bills) {
    const inquiries = new Map(bills.map((bill) => [bill, bill.startInquiry()]));
    const take = (bill: SavedBill, part?: BatchBillInquiryEvent) => {
      if (bill.wasPaidMeanwhile()) void this.inquire([bill]);
      else bill.takeInquiry(inquiries.get(bill)!, part);
    };
    await SentPayments.getInstance().restored;
    const unanswered = await inquireTogether(bills, take);
    for (const bill of unanswered) take(bill);
  }

  startInquiryAllBills() {
    return this.inquire();
  }

  /** No bill is to be paid with others any more. */
  resetAllBills() {
    for (const bill of this.bills) change(bill, { loading: false, selected: false });
  }

  /** What the selected bills of a kind cost, or all that are selected, without commissions. */
  getTotalAmount(kind?: string) {
    const selected = this.bills.filter((bill) => bill.selected && (!kind || bill.billType === kind));
    return selected.reduce((sum, { debt }) => sum + debt!.amount, 0);
  }

  /** What is taken for the selected bills. */
  static getSelectedAmountBills() {
    return Bills.getBills({ selected: true }).reduce((sum, { debt }) => sum + totalOf(debt!), 0);
  }

  // Changes at the server

  /** Saves a bill under a name. If the new list can't be loaded then, `list` has failed. */
  async save(bill: Bill, nickname: string) {
    const { parameterValue, billType } = bill;
    await this.list.confirm(
      Services.bill.save({ parameterValue: inLatin(parameterValue), billType, nickname: inLatin(nickname) }),
      () => Boolean(findSavedBill(bill)),
    );
    await this.list.refresh();
  }

  /** Sends what is known of automatic payment along. The server keeps the rest, such as a source that it hasn't named. */
  async rename(bill: SavedBill, nickname: string) {
    const { autoPaymentEnabled, autoPaymentDayOfMonth, autoPaymentMaxAmount, source } = bill;
    const name = inLatin(nickname);
    await this.update(
      bill,
      {
        nickname: name,
        autoPaymentEnabled,
        autoPaymentDayOfMonth,
        autoPaymentMaxAmount,
        ...(source && (await asTexts(source))),
      },
      (now) => now.nickname === name,
      { nickname },
    );
  }

  async startAutoPayment(bill: SavedBill, settings: AutoPaymentSettings & { source: MyselfContactInfo }) {
    const { autoPaymentDayOfMonth = null, autoPaymentMaxAmount = null, source } = settings;
    const wasOn = bill.autoPaymentEnabled;
    await this.update(
      bill,
      {
        nickname: bill.nickname,
        autoPaymentEnabled: true,
        autoPaymentDayOfMonth,
        autoPaymentMaxAmount,
        ...(await asTexts(source)),
      },
      // The list doesn't name every source, so it can't tell whether another one was taken over.
      (now) => now.autoPaymentEnabled && !wasOn,
      { autoPaymentEnabled: true, ...settings },
    );
  }

  async stopAutoPayment(bill: SavedBill) {
    await this.update(bill, { nickname: bill.nickname, autoPaymentEnabled: false }, (now) => !now.autoPaymentEnabled, {
      autoPaymentEnabled: false,
      autoPaymentDayOfMonth: undefined,
      autoPaymentMaxAmount: undefined,
      // A credit line is offered again when automatic payment is switched on.
      source: bill.source?.type === 'CREDIT' ? bill.source : undefined,
    });
  }

  /** Changes a bill at the server and then here. `isMade` tells by its newest record whether the server has done so. */
  private async update(
    bill: SavedBill,
    fields: Omit<Parameters<typeof Services.bill.update>[0], 'id'>,
    isMade: (now: SavedBill) => boolean,
    changes: Partial<SavedBill>,
  ) {
    const now = () => this.getBillById(bill.id) ?? bill;
    await this.list.confirm(Services.bill.update({ id: String(bill.id), ...fields }), () => isMade(now()));
    change(now(), changes);
  }

  async remove({ id }: SavedBill) {
    await this.list.confirm(
      Services.bill.delete({ id: String(id) }),
      (records) => !records.some((record) => record.id === id),
    );
    this.deleteBill(id);
  }

  /** The saved record of a bill, also if the list could not be loaded after it was saved. */
  async find(bill: Bill) {
    // The same bill can be saved twice.
    if (bill instanceof SavedBill) return bill;
    if (!findSavedBill(bill) && !(await this.list.refresh())) throw this.list.failure;
    return findSavedBill(bill);
  }
}

/** The source as changes of a saved bill name it. */
async function asTexts(source: MyselfContactInfo) {
  const fields = await sourceFields(source);
  if ('depositId' in fields) return { depositId: String(fields.depositId) };
  return 'companyId' in fields ? { companyId: String(fields.companyId) } : fields;
}

/** The saved record of a bill that was named anew. */
export const findSavedBill = (bill: Pick<Bill, 'billType' | 'parameterValue'>) =>
  Bills.getInstance().bills.find((saved) => keyOf(saved) === keyOf(bill));
