import type { ReactNode } from 'react';
import { type Sheet, StringUtils, TestIds, i18n, onlyHere, showModal, showNotification } from '@/foundation';
import { outcomeOf, textOfOutcome } from '@/model/Sending';
import { type ApiException, textOfFailure } from '@/services';
import type { Bill } from '../Bill';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { kindText } from '../names';
import { BillSummary } from './BillSummary';

const ids = TestIds.bills.savedBillScreens.list.menu.items.delete;

/** Removes a saved bill, also one of which only the number and the kind are known, and closes the sheet that has asked. */
async function remove(sheet: Sheet, bill: Bill, onRemoved?: () => void) {
  // The person may leave the sheet meanwhile, and the screen too.
  const tell = onlyHere(showNotification);
  sheet.toggleLoading(true);
  const store = Bills.getInstance();
  const outcome = await store.find(bill).then(
    (saved) => outcomeOf(Promise.resolve(saved && store.remove(saved))),
    (failure: unknown) => ({ state: 'notSent', failure }) as const,
  );
  if (outcome.state === 'sent') {
    onRemoved?.();
    tell('success', i18n.bill.removeSavedBillSuccessfully, ids.notifSuccess.id);
  } else {
    const reason = textOfOutcome(outcome, (failure) => problemOf(failure, bill));
    tell('error', reason);
  }
  sheet.close();
}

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
