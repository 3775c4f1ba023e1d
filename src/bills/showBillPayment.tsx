/*
 * Shows what a bill costs and which source pays for it, and pays when the person confirms. payBill
 * answers with one of three kinds of outcome: not sent keeps the sheet open with the reason, sent
 * leads to the receipt, and anything else is left to the caller's onUnknown.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, TestIds, i18n, showModal } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { NothingTaken } from '@/payment/NothingTaken';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { textOfFailure } from '@/services';
import { BillHeader } from './BillHeader';
import { Row, rials } from './Row';
import { totalOf } from './debts';
import { type BillOrder, payBill } from './payBill';
import { openBillReceipt } from './openBillReceipt';

interface Opener {
  /** The screen to return to from the receipt. */
  rootComponentId: string | undefined;
  /** No answer came: the bill may be paid or not. */
  onUnknown: () => void;
}

/** The sheet in which a person confirms the payment of a bill. */
export function showBillPayment(order: BillOrder, { rootComponentId, onUnknown }: Opener) {
  showModal({
    title: i18n.bill.payBills,
    showHeader: false,
    // The first view has no problem to show; a failed attempt replaces it with one that may.
    innerView: () => <PayBillModalInnerView order={order} />,
    buttons: [
      {
        text: i18n.bill.confirmAndPay,
        testID: TestIds.bills.billPayment.confirmButton.id,
        onPress: sendFromSheet(async (sheet) => {
          const outcome = await payBill(order);
          // Nothing was sent, so the sheet stays open and the person can confirm again. The view
          // is set anew even without a failure: problem is then undefined, which clears the reason
          // left by an attempt before.
          if (outcome.state === 'notSent') {
            const problem = outcome.failure ? textOfFailure(outcome.failure) : undefined;
            sheet.setInnerView(() => <PayBillModalInnerView order={order} problem={problem} />);
            return false;
          }
          // Closes before the receipt or onUnknown takes over, so that the button for paying is
          // gone by then.
          sheet.close();
          if (outcome.state === 'sent') openBillReceipt(order, outcome.proof, rootComponentId);
          else onUnknown();
          // Also true for an unknown outcome, because the bill may have been paid. Just the
          // attempt that wasn't sent returns false.
          return true;
        }),
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const PayBillModalInnerView = observer(function PayBillModalInnerView({
  order: { bill, debt, source },
  problem,
}: {
  order: BillOrder;
  /**
   * Why the last attempt wasn't sent; without it, or with an empty text, the notice is left out.
   */
  problem?: string | undefined;
}) {
  // A source may have no bank, in which case the logo is looked up with an undefined swiftCode.
  const logo = ReceiptUtils.transferTypeLogoMap(source.type, source.bank?.swiftCode, source.depositId);
  return (
    <View testID={TestIds.bills.billPayment.id} style={styles.body}>
      <BillHeader bill={bill} debt={debt} />
      <QorView bgColor="level4" style={styles.line} />
      <Row label={i18n.bill.amountToPay}>
        <QorText fontWeight="extraBold" style={styles.amount}>
          {rials(totalOf(debt))}
        </QorText>
      </Row>
      <Row label={i18n.transferScreen.source}>
        <View style={styles.source}>
          <View style={styles.name}>
            <NumberText>{source.getFormattedValue()}</NumberText>
          </View>
          <QorImage png={logo} style={styles.logo} />
        </View>
      </Row>
      {problem && <NothingTaken reason={problem} />}
    </View>
  );
});

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, paddingVertical: 6, gap: 6 },
  line: { height: 1, marginTop: 8 },
  amount: { fontSize: Metrics.fontSize.L },
  source: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, minWidth: 0 },
  logo: { width: 28, height: 28 },
});
