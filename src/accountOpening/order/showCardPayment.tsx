import { createRef } from 'react';
import { i18n, rials, showModal } from '@/foundation';
import { saveLevel } from '@/model/openingLevel';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { Screens, navigateTo } from '@/shell';
import { CardPayment } from './CardPayment';
import { orderAccount } from './orderAccount';

/** The sheet in which a person pays for a new account. The bank's page for waiting follows. */
export function showCardPayment(amount: number) {
  const form = createRef<InstanceType<typeof CardPayment>>();
  const { title, confirm } = i18n.defineCustomer.previewScreen.paymentModalWithCard;
  showModal({
    title,
    innerView: () => <CardPayment ref={form} amount={amount} />,
    buttons: [
      {
        text: `${confirm} ${rials(amount)}`,
        onPress: sendFromSheet(async (sheet) => {
          const card = form.current!.takeCard();
          if (!card) return false;
          const outcome = await orderAccount(card);
          if (outcome.state === 'notSent') {
            form.current!.showRefusal(outcome.failure);
            return false;
          }
          void saveLevel('INAUGURATE_DEPOSIT_IN_PROCESS');
          sheet.close();
          navigateTo({
            screen: Screens.defineCustomer.processInProgress,
            // That page asks the bank, which knows whether an order without an answer has arrived.
            props: { state: 'INAUGURATE_DEPOSIT_IN_PROCESS', isOrderUnknown: outcome.state === 'unknown' },
          });
          return true;
        }),
      },
    ],
  });
}
