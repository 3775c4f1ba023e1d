/*
 * Opens a list of actions for one saved bill, each of which leads to a dialog of its own. Nothing
 * is changed here: the entries just pass the bill on. Which entries appear depends on whether
 * automatic payment is on.
 */
import { Icons, ModalTypes, TestIds, getTheme, i18n, showModal } from '@/foundation';
import type { SavedBill } from '../SavedBill';
import { showDeactivateAutoPayment } from '../automatic/showDeactivateAutoPayment';
import { showModalAutoPayment } from '../automatic/showModalAutoPayment';
import { nameOf } from '../names';
import { showRemoval } from './deleteBill';
import { showRename } from './showBillName';

/** What can be done with a saved bill. */
export function showBillMenu(bill: SavedBill) {
  const texts = i18n.bill;
  const ids = TestIds.bills.savedBillScreens.list.menu.items;
  // Serves both turning automatic payment on and editing it; the entries differ in icon and title.
  const automatic = () => showModalAutoPayment(bill);
  // The entries are put together once, when the menu opens: 4 with automatic payment on, 3 with it
  // off. A later change of autoPaymentEnabled shows when the menu is opened again.
  showModal({
    type: ModalTypes.List,
    title: `${texts.title} ${nameOf(bill)}`,
    testId: ids.id,
    listData: [
      { icon: Icons.linerEdit, title: texts.editTitle, testId: ids.editBill.id, onPress: () => showRename(bill) },
      ...(bill.autoPaymentEnabled
        ? [
            { icon: Icons.linerEdit, title: texts.editAutoPayment, onPress: automatic },
            {
              icon: Icons.autoPaymentOff,
              title: texts.cancelAutoPayment,
              testId: ids.deActiveAutoPayment.id,
              onPress: () => showDeactivateAutoPayment(bill),
            },
          ]
        : [{ icon: Icons.autoPaymentOn, title: texts.activeAutoPayment, onPress: automatic }]),
      {
        icon: Icons.deleteOutline,
        title: texts.removeFromBill,
        color: getTheme().text.error,
        testId: ids.delete.id,
        onPress: () => showRemoval(bill),
      },
    ],
  });
}
