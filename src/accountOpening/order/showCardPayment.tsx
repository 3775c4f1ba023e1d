import { createRef } from 'react';
import { type Sheet, i18n, rials, showModal } from '@/foundation';
import { type Outcome, Sending } from '@/model/Sending';
import { saveLevel } from '@/model/openingLevel';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { Screens, navigateTo } from '@/shell';
import { CardPayment } from './CardPayment';
import { orderAccount } from './orderAccount';

/** The sheet in which a person pays for a new account. The bank's page for waiting follows. */
export function showCardPayment(amount: number) {
  const form = createRef<InstanceType<typeof CardPayment>>();
  const payment = new Sending(orderAccount);

  const tell = (sheet: Sheet, outcome: Outcome<unknown>) => {
    if (outcome.state === 'notSent') {
      form.current!.showRefusal(outcome.failure);
      return;
    }
    void saveLevel('INAUGURATE_DEPOSIT_IN_PROCESS');
    sheet.close();
    navigateTo({
      screen: Screens.defineCustomer.processInProgress,
      // That page asks the bank, which knows whether an order without an answer has arrived.
      props: { state: 'INAUGURATE_DEPOSIT_IN_PROCESS', isAfterPayment: true },
    });
  };

  const { title } = i18n.defineCustomer.previewScreen.paymentModalWithCard;
  showModal({
    title,
    innerView: () => <CardPayment ref={form} amount={amount} />,
    buttons: [
      {
        text: `${title} ${rials(amount)}`,
        onPress(sheet) {
          const card = form.current!.takeCard();
          return card && sendFromSheet(sheet, payment.start(card), (outcome) => tell(sheet, outcome));
        },
      },
    ],
  });
}
