import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics, type Sheet, TestIds, getTheme, i18n, showModal, showNotification } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { MyselfContactInfo } from '@/model/Contacts';
import { type Outcome, Sending } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { textOfFailure } from '@/services';
import { Screens, navigateTo } from '@/shell';
import { PaymentSummary } from '../PaymentSummary';
import { pictureOf } from '../names';
import { type OwedBill, totalOfAll } from './AskedBills';
import { GroupPayment } from './GroupPayment';

const ids = TestIds.bills.billPayment.batch;

/** The sheet in which a person confirms the payment of several bills. */
export function showGroupBillPayment(
  bills: OwedBill[],
  source: MyselfContactInfo,
  rootComponentId: string | undefined,
) {
  const payment = new GroupPayment(bills, source);
  const commission = bills.reduce((sum, { debt }) => sum + debt.commission, 0);
  const content = (problem?: string) => () => (
    <View testID={ids.id}>
      <PaymentSummary amount={totalOfAll(bills)} commission={commission} source={source} problem={problem}>
        <Bills bills={bills} />
      </PaymentSummary>
    </View>
  );
  let isSent = false;
  const sending = new Sending((sheet: Sheet) =>
    payment.pay(payment.parts, () => {
      isSent = true;
      sheet.close();
      navigateTo({ screen: Screens.batchBillPaymentStatusScreen, props: { payment, rootComponentId } });
    }),
  );

  const tell = (sheet: Sheet, outcome: Outcome<boolean>) => {
    // Once the request is on its way, the screen tells what happens, also that the bank refuses.
    if (isSent || outcome.state !== 'notSent') return;
    if (outcome.failure) sheet.setInnerView(content(textOfFailure(outcome.failure)));
    else showNotification('info', i18n.bill.fingerPrintRequired);
  };

  showModal({
    title: i18n.bill.payBatchBills,
    showHeader: false,
    innerView: content(),
    buttons: [
      {
        text: i18n.bill.confirmAndPay,
        testID: ids.button.id,
        onPress: (sheet) => sendFromSheet(sheet, sending.start(sheet), (outcome) => tell(sheet, outcome)),
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const Bills = observer(function Bills({ bills }: { bills: OwedBill[] }) {
  const pictures = new Set(bills.map(({ bill, debt }) => pictureOf(bill, debt)));
  return (
    <View style={styles.row}>
      <View style={[styles.circle, { backgroundColor: getTheme().general.primary }]}>
        <QorIcon icon={Icons.billFill} size={26} color={Colors.general.white} />
      </View>
      <View style={styles.words}>
        <QorText fontWeight="semiBold">{i18n.bill.payBatchBills}</QorText>
        <View style={styles.pictures}>
          {[...pictures].map((picture) => (
            <QorImage key={picture} png={picture} style={styles.picture} />
          ))}
        </View>
      </View>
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
