import { i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import type { Bank } from '@/model/Bank';
import { Screens, addBank, navigateTo } from '@/shell';

/** Says that cash needs a deposit at the partner bank, and leads to adding the bank or to opening an account there. */
export const showDefineCustomerModal = (bank: Bank, onAddBank: () => void) =>
  showModal({
    title: i18n.defineCustomer.startScreen.addBank,
    innerView: () => <AlertView>{i18n.credit.defineCustomerInnerViewModal}</AlertView>,
    buttons: [
      {
        text: i18n.defineCustomer.startModal.addToZef,
        onPress(sheet) {
          onAddBank();
          addBank(bank);
          sheet.close();
        },
      },
      {
        text: i18n.defineCustomer.processInProgressScreen.register,
        type: 'secondary',
        onPress: (sheet) =>
          sheet.close(() =>
            navigateTo({ screen: Screens.defineCustomer.processInProgress, props: { state: 'CREATE_CUSTOMER' } }),
          ),
      },
    ],
  });
