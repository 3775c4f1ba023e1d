/*
 * Opens the sheet that sums up several bills, and pays them as one group once the person confirms.
 * Until the request goes out, the sheet itself tells about problems. From then on it is closed,
 * and the status screen follows the same GroupPayment object. The flag isSent marks that handover,
 * so that an outcome isn't told in both places.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics, type Sheet, TestIds, getTheme, i18n, showModal, showNotification } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { MyselfContactInfo } from '@/model/Contacts';
import type { Outcome } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { textOfFailure } from '@/services';
import { Screens, navigateTo } from '@/shell';
import { PaymentSummary } from '../PaymentSummary';
import { totalOf } from '../debts';
import { pictureOf } from '../names';
import type { OwedBill } from './BillPart';
import { GroupPayment } from './GroupPayment';

const ids = TestIds.bills.billPayment.batch;

/** The sheet in which a person confirms the payment of several bills. */
export function showGroupBillPayment(
  bills: OwedBill[],
  source: MyselfContactInfo,
  rootComponentId: string | undefined,
) {
  // Made once for the sheet and not at each press: the payment notices a second start while it is
  // running, which a new object for every press could not.
  const payment = new GroupPayment(bills, source);
  let isSent = false;
  // The callback runs after consent and signing, just before the request is sent. The parts are
  // already "running" by then, so the status screen opens on bills that wait for their results.
  const pay = (sheet: Sheet) =>
    payment.pay(payment.parts, () => {
      isSent = true;
      sheet.close();
      // The screen gets the live payment and not a copy, because the results arrive only after it
      // has opened.
      navigateTo({ screen: Screens.batchBillPaymentStatusScreen, props: { payment, rootComponentId } });
    });

  const tell = (sheet: Sheet, outcome: Outcome<boolean>) => {
    // Once the request is on its way, the screen tells what happens, also that the bank refuses.
    if (isSent || outcome.state !== 'notSent') return;
    // Stays undefined if there is no failure, as when the person didn't consent, or if the failure
    // has no text. Both cases end in the notification.
    const problem = outcome.failure ? textOfFailure(outcome.failure) : undefined;
    // The view can be replaced as a whole, since it keeps no state that would be lost.
    if (problem) sheet.setInnerView(() => <PayGroupBillInnerView bills={bills} source={source} problem={problem} />);
    else showNotification('info', i18n.bill.fingerPrintRequired);
  };

  showModal({
    title: i18n.bill.payBills,
    showHeader: false,
    innerView: () => <PayGroupBillInnerView bills={bills} source={source} />,
    buttons: [
      {
        text: i18n.bill.confirmAndPay,
        testID: ids.button.id,
        // The payment has already started when sendFromSheet receives its promise.
        onPress: (sheet) => sendFromSheet(sheet, pay(sheet), (outcome) => tell(sheet, outcome)),
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

function PayGroupBillInnerView({
  bills,
  source,
  problem,
}: {
  bills: OwedBill[];
  source: MyselfContactInfo;
  /**
   * Set only after an attempt that was not sent.
   */
  problem?: string;
}) {
  // The same sum that GroupPayment puts into the consent text, so the sheet and the consent name
  // the same amount.
  const amount = bills.reduce((sum, { debt }) => sum + totalOf(debt), 0);
  // Summed apart from the amount, to be shown on its own: commissions of 10 and 0 give 10.
  const commission = bills.reduce((sum, { debt }) => sum + debt.commission, 0);
  return (
    <View testID={ids.id}>
      <PaymentSummary amount={amount} commission={commission} source={source} problem={problem}>
        <View style={styles.row}>
          <View style={[styles.circle, { backgroundColor: getTheme().general.primary }]}>
            <QorIcon icon={Icons.billFill} size={26} color={Colors.general.white} />
          </View>
          <View style={styles.words}>
            <QorText fontWeight="semiBold">{i18n.bill.payBills}</QorText>
            <LinerImages bills={bills} />
          </View>
        </View>
      </PaymentSummary>
    </View>
  );
}

/** The pictures of the bills, each once. */
const LinerImages = observer(function LinerImages({ bills }: { bills: OwedBill[] }) {
  // Bills with the same picture share one entry: three bills, two of them with equal pictures,
  // show two. This also keeps the keys below unique.
  const pictures = new Set(bills.map(({ bill, debt }) => pictureOf(bill, debt)));
  return (
    <View style={styles.pictures}>
      {[...pictures].map((picture) => (
        <QorImage key={picture} png={picture} style={styles.picture} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  circle: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, minWidth: 0, gap: 6 },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  picture: { width: 23, height: 23, borderRadius: Metrics.radius.S },
});
