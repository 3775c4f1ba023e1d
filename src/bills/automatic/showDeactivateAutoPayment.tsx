/*
 * Asks for a yes before `Bills.stopAutoPayment` runs, and shows its outcome through `runInSheet`.
 */
import { TestIds, i18n, showModal } from '@/foundation';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { BillSummary } from '../saved/BillSummary';

const ids = TestIds.bills.savedBillScreens.list.menu.items.deActiveAutoPayment;

/** Asks before a bill doesn't pay itself any more. */
export const showDeactivateAutoPayment = (bill: SavedBill) =>
  showModal({
    title: i18n.bill.deactivateAutoPayment,
    innerView: () => <BillSummary bill={bill} />,
    buttons: [
      {
        text: i18n.general.yes,
        type: 'delete',
        testID: ids.button.id,
        // The bill here changes only after the server's part has gone through. If that throws, its
        // day, limit and source stay as they were.
        onPress: (sheet) =>
          runInSheet(sheet, () => Bills.getInstance().stopAutoPayment(bill), {
            success: i18n.bill.deactivateSuccessfully,
            successId: ids.notifSuccess.id,
            // The error is ignored, so each failure reads the same.
            textOf: () => i18n.exceptions.UnknownException,
          }),
      },
      { text: i18n.general.no, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
