import { createRef } from 'react';
import { TestIds, i18n, rials, showModal } from '@/foundation';
import { PaymentModal } from './PaymentModal';
import type { PreviewProps } from './PreviewConfirmScreen';
import type { PreviewSharedState } from './PreviewSharedState';
import { sendOrder } from './sendOrder';

/** Opens the sheet in which a person confirms the transfer that the preview has prepared. */
export function showPaymentModal(preview: PreviewSharedState, opener: PreviewProps) {
  preview.isSheetOpen = true;
  // The note of a saved transfer may have been changed on the preview meanwhile.
  if (preview.favorite) preview.description = preview.favorite.favoriteData.description ?? '';
  const form = createRef<InstanceType<typeof PaymentModal>>();
  showModal({
    title: i18n.payment.doTransaction,
    showHeader: false,
    innerView: () => <PaymentModal ref={form} preview={preview} />,
    onClose: () => (preview.isSheetOpen = false),
    buttons: [
      {
        text: `${i18n.payment.transfer} ${rials(preview.amount.value)}`,
        testID: TestIds.paymentModal.continueBtn.id,
        onPress: (sheet) => sendOrder(preview, preview.orderWith(form.current!.getDetails()), opener, sheet),
      },
    ],
  });
}
