/*
 * Asks for the name of a bill, either to save the bill under it or to rename one that is already
 * saved. askForName puts the question, and the answer goes to the Bills store through runInSheet,
 * which gets the texts to report with.
 */
import { StringUtils, TestIds, i18n } from '@/foundation';
import { askForName } from '@/kit/overlays/askForName';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { textOfFailure } from '@/services';
import type { Bill } from '../Bill';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { kindText } from '../names';

const saving = TestIds.bills.billPreviewScreen.addFavorite;
const renaming = TestIds.bills.savedBillScreens.list.menu.items.editBill;

/**
 * A function, so the text is read when a sheet opens and not once when the module loads.
 */
const missing = () => StringUtils.replacePlaceholders(i18n.bill.emptyRequiredInquiryValue, i18n.bill.nickName);

/** Saves a bill under a name that the person types. */
export const showSaveBill = (bill: Bill, onSaved: () => void) =>
  askForName({
    title: `${i18n.general.save} ${i18n.bill.bills}`,
    hint: i18n.bill.saveDescription,
    placeholder: i18n.bill.nickName,
    maxLength: 30,
    missing: missing(),
    testIds: {
      sheet: saving.favoriteModal.id,
      field: saving.favoriteModal.textInput.id,
      button: saving.buttonModal.id,
      missing: saving.notificationError.id,
    },
    // onSaved is chained to the saving, so it doesn't run when that fails.
    onName: (name, sheet) =>
      runInSheet(sheet, () => Bills.getInstance().save(bill, name).then(onSaved), {
        success: StringUtils.replacePlaceholders(i18n.bill.savedBillSuccessfully, kindText(bill.billType)),
        successId: saving.notificationSuccess.id,
      }),
  });

export const showRename = (bill: SavedBill) =>
  askForName({
    title: i18n.bill.editTitle,
    name: bill.nickname,
    placeholder: i18n.bill.nickName,
    maxLength: 20,
    missing: missing(),
    button: i18n.general.confirm,
    testIds: { field: renaming.textInput.id, button: renaming.button.id },
    // An unchanged name closes the sheet with no request and no notice. The comparison is exact:
    // from "Home" to "home" is a renaming.
    onName: (nickname, sheet) =>
      nickname === bill.nickname
        ? sheet.close()
        : runInSheet(sheet, () => Bills.getInstance().rename(bill, nickname), {
            success: i18n.bill.renameSuccessfully,
            successId: renaming.notifSuccess.id,
            textOf: (failure) => textOfFailure(failure, i18n.bill.renameFailed),
          }),
  });
