import { createRef } from 'react';
import { type Sheet, TestIds, i18n, rials, showModal } from '@/foundation';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { PaymentForm } from './PaymentForm';
import type { PreviewProps } from './PreviewConfirmScreen';
import type { PreviewSharedState } from './PreviewSharedState';
import { sendOrder, tellOutcome } from './sendOrder';

/** The sheet in which a person confirms the transfer that the preview has prepared. */
export function showPaymentModal(preview: PreviewSharedState, opener: PreviewProps) {
  preview.isSheetOpen = true;
  // The note of a saved transfer may have been changed on the preview meanwhile.
  if (preview.favorite) preview.description = preview.favorite.favoriteData.description ?? '';
  const form = createRef<InstanceType<typeof PaymentForm>>();
  const send = (sheet: Sheet) => {
    const order = form.current!.getOrder();
    const sending = sendOrder(preview, order);
    return (
      sending &&
      sendFromSheet(sheet, sending, (outcome) => {
        if (outcome.state !== 'notSent') sheet.close();
        tellOutcome(preview, order, opener, outcome);
      })
    );
  };

  showModal({
    title: i18n.payment.doTransaction,
    showHeader: false,
    innerView: () => <PaymentForm ref={form} preview={preview} />,
    onClose: () => (preview.isSheetOpen = false),
    buttons: [
      {
        text: `${i18n.payment.transfer} ${rials(preview.amount.value)}`,
        testID: TestIds.paymentModal.continueBtn.id,
        onPress: send,
      },
    ],
  });
}
