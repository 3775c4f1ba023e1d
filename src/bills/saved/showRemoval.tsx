/*
 * Asks before a saved bill is removed and then removes it from the Bills store. The two dialogs
 * differ in what the caller knows: showRemoval has the saved bill itself, while showUnsave has to
 * find it first. Both hand their work to remove, which reports success with the same text.
 */
import { type Sheet, TestIds, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { Bill } from '../Bill';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { BillSummary } from './BillSummary';

const ids = TestIds.bills.savedBillScreens.list.menu.items.delete;

/**
 * Takes the work as a function, so that nothing starts before runInSheet calls it.
 */
const remove = (sheet: Sheet, work: () => Promise<unknown>) =>
  runInSheet(sheet, work, { success: i18n.bill.removeSavedBillSuccessfully, successId: ids.notifSuccess.id });

/** Asks before a saved bill is removed. */
export const showRemoval = (bill: SavedBill) =>
  showModal({
    title: i18n.bill.deleteDescription,
    innerView: () => <BillSummary bill={bill} isRemoval />,
    buttons: [
      {
        text: i18n.general.remove,
        type: 'delete',
        testID: ids.id,
        onPress: (sheet) => remove(sheet, () => Bills.getInstance().remove(bill)),
      },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });

/** As `showRemoval`, for a bill of which only the number and the kind are known. */
export function showUnsave(bill: Bill, onRemoved: () => void) {
  // The steps run in order, and a failure in finding or removing skips onRemoved. If no saved bill
  // is found there is nothing to remove, and onRemoved runs all the same.
  const work = async () => {
    const store = Bills.getInstance();
    const saved = await store.find(bill);
    if (saved) await store.remove(saved);
    onRemoved();
  };
  showModal({
    title: i18n.bill.removeBill,
    innerView: () => <AlertView>{i18n.bill.deleteDescription}</AlertView>,
    buttons: [
      { text: i18n.general.confirm, onPress: (sheet) => remove(sheet, work) },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}
