import { i18n } from '@/foundation';
import { billImage } from '@/model/billImage';
import { type Bill, OTHER, kindOfType } from './Bill';
import { findSavedBill } from './Bills';
import type { Debt } from './debts';

type Texts = Partial<Record<string, string>>;

/** What such bills are for: "Water", "Tax" … */
export const kindText = (billType: string) =>
  (i18n.bill as unknown as Texts)[billType.toLowerCase()] ?? i18n.bill.other;

/** What the number of such a bill is called: "Bill ID", "Subscription Code" … */
export const numberText = (billType: string) => (i18n.bill.billParameterTitle as Texts)[billType] ?? i18n.bill.id;

/** Only the inquiry tells what is paid by a payment id. */
export const kindOf = ({ billType }: Bill, debt?: Debt) => (billType === OTHER && debt?.billType) || billType;

/** The name under which the person has saved a bill, or else its kind. */
export const nameOf = (bill: Bill, debt?: Debt) =>
  bill.nickname || findSavedBill(bill)?.nickname || kindText(kindOf(bill, debt));

/** As `nameOf` among the saved bills. One that was saved without a name reads as "My Bills Water". */
export const savedNameOf = ({ nickname, billType }: Bill) =>
  nickname || `${i18n.bill.bills} ${kindOfType(billType)?.title ?? kindText(billType)}`;

export const pictureOf = (bill: Bill, debt?: Debt) => billImage(kindOf(bill, debt), bill.parameterValue);

/** The bill's own id, where the person has named the bill by something else. */
export const idOf = ({ parameterValue }: Bill, { billId }: Debt) => (billId === parameterValue ? undefined : billId);

export const termText = ({ term }: Debt) =>
  term === 'MID_TERM' ? i18n.bill.midTermResponse : i18n.bill.endTermResponse;
