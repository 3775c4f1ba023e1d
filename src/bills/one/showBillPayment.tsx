import { observer } from 'mobx-react';
import { View } from 'react-native';
import { type Sheet, TestIds, i18n, showModal, showNotification } from '@/foundation';
import { type Outcome, Sending } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { textOfFailure } from '@/services';
import { BillHeader } from '../BillHeader';
import { PaymentSummary } from '../PaymentSummary';
import { isPaid, totalOf } from '../debts';
import { type BillOrder, payBill } from './payBill';
import { openBillReceipt } from './openBillReceipt';

interface Opener {
  /** The screen to return to from the receipt. */
  rootComponentId: string | undefined;
  /** Called if only the issuer can tell whether the bill is paid. */
  onInquireAgain: () => void;
}

/** The sheet in which a person confirms the payment of a bill. */
export function showBillPayment(order: BillOrder, { rootComponentId, onInquireAgain }: Opener) {
  const payment = new Sending(() => payBill(order));

  const tell = (sheet: Sheet, outcome: Outcome<Awaited<ReturnType<typeof payBill>>>) => {
    if (outcome.state === 'notSent' && !isPaid(outcome.failure)) return;
    sheet.close();
    if (outcome.state === 'sent') openBillReceipt(order, outcome.proof, rootComponentId);
    else onInquireAgain();
    // An earlier payment may have been carried out after all, so this doesn't say that no money was taken.
    if (outcome.state === 'notSent') showNotification('info', textOfFailure(outcome.failure));
  };

  showModal({
    title: i18n.bill.payBills,
    showHeader: false,
    innerView: () => <PayBillModalInnerView order={order} payment={payment} />,
    buttons: [
      {
        text: i18n.bill.confirmAndPay,
        testID: TestIds.bills.billPayment.confirmButton.id,
        onPress: (sheet) => sendFromSheet(sheet, payment.start(), (outcome) => tell(sheet, outcome)),
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const PayBillModalInnerView = observer(function PayBillModalInnerView({
  order: { bill, debt, source },
  payment: { failure },
}: {
  order: BillOrder;
  /** Forgets why the last try failed as soon as the next one begins: that may take money. */
  payment: { readonly failure: unknown };
}) {
  return (
    <View testID={TestIds.bills.billPayment.id}>
      <PaymentSummary
        amount={totalOf(debt)}
        source={source}
        problem={failure && !isPaid(failure) ? textOfFailure(failure) : undefined}
      >
        <BillHeader bill={bill} debt={debt} billId={debt.billId} />
      </PaymentSummary>
    </View>
  );
});
