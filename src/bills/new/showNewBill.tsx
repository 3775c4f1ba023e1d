import { type Sheet, TestIds, i18n, showModal } from '@/foundation';
import type { Bill } from '../Bill';
import { GetNewBillId } from './GetNewBillId';
import { type BillKind, NewBill } from './NewBill';

/** The sheet in which a person types the number of a bill; `onBill` gets the bill once its number can be right. */
export function showNewBill(kind: BillKind, onBill: (bill: Bill) => void, number = '') {
  const newBill = new NewBill(kind, number);

  const inquire = (sheet: Sheet) => {
    const bill = newBill.check();
    if (!bill) return;
    sheet.close();
    onBill(bill);
  };

  showModal({
    title: `${i18n.bill.title} ${kind.title}`,
    innerView: (sheet) => <GetNewBillId newBill={newBill} onSubmit={() => inquire(sheet)} />,
    buttons: [
      { text: i18n.bill.inquiryBill, testID: TestIds.bills.savedBillScreens.addNewBill.button.id, onPress: inquire },
    ],
  });
}
