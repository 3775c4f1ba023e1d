/*
 * Gives the bill screens one tree of test ids, made by calling `id` for each entry when the module
 * loads. It has four branches: the saved bills, the preview of a bill, the payment and the inquiry
 * about all bills. Each group below the root has an `id` of its own beside its children, so both a
 * container and the parts in it can be addressed.
 */
import { id } from './id';

/**
 * Most names spell their path from the inside out: `editBill.textInput` in the menu is
 * `textInputEditBillItemsMenuListSavedBillScreen`. This keeps the many buttons and success
 * messages apart, though their keys are alike. Still, a name can't be derived from its path. Some
 * skip a level, as `nameModalActiveSwitchButtonListSavedBillScreen` leaves out the picker and its
 * view, one begins with `buttonBodalActive`, and the top bar has short names such as `topBarId`,
 * which the bank screens use too. Read the value from this tree instead of putting the text
 * together.
 */
export const bills = {
  savedBillScreens: {
    id: id('savedBillScreen'),
    list: {
      id: id('listSavedBillScreen'),
      bottomButton: { id: id('bottomButtonSavedBillScreen') },
      inquiryAll: { id: id('inquiryAllSavedBillScreen') },
      menu: {
        id: id('menuListSavedBillScreen'),
        items: {
          id: id('itemsMenuListSavedBillScreen'),
          editBill: {
            id: id('editBillItemsMenuListSavedBillScreen'),
            textInput: { id: id('textInputEditBillItemsMenuListSavedBillScreen') },
            button: { id: id('buttonEditBillItemsMenuListSavedBillScreen') },
            notifSuccess: { id: id('notifSuccessEditBillItemsMenuListSavedBillScreen') },
          },
          deActiveAutoPayment: {
            id: id('deActiveAutoPaymentItemsMenuListSavedBillScreen'),
            button: { id: id('buttonDeActiveAutoPaymentItemsMenuListSavedBillScreen') },
            notifSuccess: { id: id('notifSuccessDeActiveAutoPaymentItemsMenuListSavedBillScreen') },
          },
          delete: {
            id: id('deleteItemsMenuListSavedBillScreen'),
            notifSuccess: { id: id('notifSuccessDeleteItemsMenuListSavedBillScreen') },
          },
        },
      },
      switchButton: {
        id: id('switchButtonListSavedBillScreen'),
        modalActive: {
          id: id('modalActiveSwitchButtonListSavedBillScreen'),
          sourcePicker: {
            id: id('sourcePickerModalActiveSwitchButtonListSavedBillScreen'),
            fillView: {
              id: id('fillViewModalActiveSwitchButtonListSavedBillScreen'),
              name: { id: id('nameModalActiveSwitchButtonListSavedBillScreen') },
            },
            emptyView: { id: id('emptyViewModalActiveSwitchButtonListSavedBillScreen') },
          },
          button: { id: id('buttonBodalActiveSwitchButtonListSavedBillScreen') },
        },
        notifSuccess: { id: id('notifSuccessSwitchButtonListSavedBillScreen') },
      },
    },
    emptyView: {
      id: id('emptyViewSavedBillScreens'),
      billItems: { id: id('billItemsEmptyViewSavedBillScreens') },
    },
    addNewBill: {
      id: id('addNewBill'),
      input: { id: id('inputAddNewBill') },
      button: { id: id('buttonAddNewBill') },
      notification: { id: id('notificationAddNewBill') },
    },
    topBar: {
      id: id('topBarId'),
      startButton: { id: id('startButtonId') },
      endButton: { id: id('endButtonId') },
    },
  },
  billPreviewScreen: {
    id: id('billPreviewScreenId'),
    addFavorite: {
      id: id('addFavoriteBillPreviewScreenId'),
      favoriteModal: {
        id: id('favoriteModalAddFavoriteBillPreviewScreenId'),
        textInput: { id: id('textInputFavoriteModalAddFavoriteBillPreviewScreenId') },
      },
      buttonModal: { id: id('buttonModalAddFavoriteBillPreviewScreenId') },
      notificationError: { id: id('notificationModalAddFavoriteBillPreviewScreenId') },
      notificationSuccess: { id: id('notificationSuccessModalAddFavoriteBillPreviewScreenId') },
    },
    footerButton: { id: id('footerButtonBillPreviewScreenId') },
  },
  billPayment: {
    id: id('billPayment'),
    confirmButton: { id: id('confirmButtonBillPayment') },
    batch: {
      id: id('batchBillPayment'),
      button: { id: id('buttonBatchBillPayment') },
      statusScreen: {
        id: id('statusScreenBatchBillPayment'),
        bottomButton: { id: id('bottomButtonBatchBillPayment') },
      },
    },
  },
  inquiryAllBillsScreen: {
    id: id('inquiryAllBillsScreen'),
    bottomButton: { id: id('bottomButtonInquiryAllBillsScreen') },
  },
};
