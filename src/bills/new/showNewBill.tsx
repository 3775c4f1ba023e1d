import { type Sheet, TestIds, i18n, showModal } from '@/foundation';
import type { Bill } from '../Bill';
import { CameraUtils } from './CameraUtils';
import { GetNewBillId } from './GetNewBillId';
import { type BillKind, NewBill } from './NewBill';

/** The sheet in which a person types the number of a bill; `onBill` gets the bill once its number can be right. */
export function showNewBill(kind: BillKind, onBill: (bill: Bill) => void, number?: string) {
  open(new NewBill(kind, number), onBill);
}

/** Takes what was typed, or lets its fields say what is wrong. */
export function onInquiryPress(sheet: Sheet, newBill: NewBill, onBill: (bill: Bill) => void) {
  const bill = newBill.check();
  if (!bill) return;
  sheet.close();
  onBill(bill);
}

function open(newBill: NewBill, onBill: (bill: Bill) => void) {
  const inquire = (sheet: Sheet) => onInquiryPress(sheet, newBill, onBill);

  /** The camera has a screen of its own. When it closes, the sheet is back with all that was typed. */
  const scan = async (sheet: Sheet, fill: (number: string) => void) => {
    if (!(await CameraUtils.getCameraPermission())) return;
    sheet.close();
    CameraUtils.openBarCodeScanner((found) => {
      if (found) fill(found);
      open(newBill, onBill);
    });
  };

  showModal({
    title: `${i18n.bill.title} ${newBill.kind.title}`,
    // Other kinds also have something to choose, or a second number.
    isForTyping: newBill.kind.type.length === 1 && !newBill.number,
    innerView: (sheet) => (
      <GetNewBillId
        newBill={newBill}
        onSubmit={() => inquire(sheet)}
        onBarCodeClick={(fill) => void scan(sheet, fill)}
      />
    ),
    buttons: [
      { text: i18n.bill.inquiryBill, testID: TestIds.bills.savedBillScreens.addNewBill.button.id, onPress: inquire },
    ],
  });
}
