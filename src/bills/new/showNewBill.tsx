import { type Sheet, TestIds, i18n, showModal } from '@/foundation';
import { askForCamera } from '@/kit/scanner/askForCamera';
import { Screens, navigateTo } from '@/shell';
import type { Bill } from '../Bill';
import { GetNewBillId } from './GetNewBillId';
import { type BillKind, NewBill } from './NewBill';

/** The sheet in which a person types the number of a bill; `onBill` gets the bill once its number can be right. */
export function showNewBill(kind: BillKind, onBill: (bill: Bill) => void, number?: string) {
  open(new NewBill(kind, number), onBill);
}

function open(newBill: NewBill, onBill: (bill: Bill) => void) {
  const inquire = (sheet: Sheet) => {
    const bill = newBill.check();
    if (!bill) return;
    sheet.close();
    onBill(bill);
  };

  /** The camera has a screen of its own. When it closes, the sheet is back with all that was typed. */
  const scan = async (sheet: Sheet, fill: (number: string) => void) => {
    if (!(await askForCamera())) return;
    sheet.close();
    const onGetBarCode = (found?: string) => {
      if (found) fill(found);
      open(newBill, onBill);
    };
    navigateTo({ screen: Screens.camera, props: { onGetBarCode }, isModal: true });
  };

  showModal({
    title: `${i18n.bill.title} ${newBill.kind.title}`,
    // Other kinds also have something to choose, or a second number.
    isForTyping: newBill.kind.type.length === 1 && !newBill.number,
    innerView: (sheet) => (
      <GetNewBillId newBill={newBill} onSubmit={() => inquire(sheet)} onScan={(fill) => void scan(sheet, fill)} />
    ),
    buttons: [
      { text: i18n.bill.inquiryBill, testID: TestIds.bills.savedBillScreens.addNewBill.button.id, onPress: inquire },
    ],
  });
}
