/*
 * Asks whether a saved bill should be removed, and removes it from the Bills store once the person
 * confirms. Both dialogs end in the same removal, which first looks the bill up in the store,
 * because a caller may have no more than its kind and number. The outcome is told through
 * runInSheet.
 */
import type { ReactNode } from 'react';
import { type Sheet, StringUtils, TestIds, i18n, showModal } from '@/foundation';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { type ApiException, textOfFailure, unsent } from '@/services';
import type { Bill } from '../Bill';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { kindText } from '../names';
import { BillSummary } from './BillSummary';

const ids = TestIds.bills.savedBillScreens.list.menu.items.delete;

/** Removes a saved bill, also one of which only the number and the kind are known, and closes the sheet that has asked. */
const remove = (sheet: Sheet, bill: Bill, onRemoved?: () => void) =>
  runInSheet(sheet, () => removeSaved(bill).then(onRemoved), {
    success: i18n.bill.removeSavedBillSuccessfully,
    successId: ids.notifSuccess.id,
    // The text of a failure needs the kind of the bill, so the bill is passed along with it.
    textOf: (failure) => problemOf(failure, bill),
    isOnce: true,
  });

async function removeSaved(bill: Bill) {
  const store = Bills.getInstance();
  // A failure here is passed through unsent, since no removal has been asked for yet. One from
  // store.remove goes on as it is.
  const saved = await store.find(bill).catch((failure: unknown) => {
    throw unsent(failure);
  });
  // A bill that isn't found counts as removed: nothing is thrown, so onRemoved still runs.
  if (saved) await store.remove(saved);
}

/**
 * Fills the kind's name into the text. With an errorCode the word for bills goes in front; a
 * missing, zero or empty code leaves the text as it is.
 */
function problemOf(failure: unknown, { billType }: Bill) {
  const text = StringUtils.replacePlaceholders(textOfFailure(failure), kindText(billType));
  return (failure as Partial<ApiException>).errorCode ? `${i18n.bill.bills} ${text}` : text;
}

/** Asks with this content before a bill is no longer saved. */
export const deleteBill = (content: ReactNode, bill: Bill, onRemoved: () => void) =>
  showModal({
    title: i18n.bill.removeBill,
    innerView: () => content,
    buttons: [
      { text: i18n.general.confirm, onPress: (sheet) => remove(sheet, bill, onRemoved) },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });

/** As `deleteBill`, among the saved bills. */
export const showRemoval = (bill: SavedBill) =>
  showModal({
    title: i18n.bill.deleteDescription,
    innerView: () => <BillSummary bill={bill} isRemoval />,
    buttons: [
      { text: i18n.general.remove, type: 'delete', testID: ids.id, onPress: (sheet) => remove(sheet, bill) },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
