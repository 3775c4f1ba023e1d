import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, i18n, rials } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import type { MyselfContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { NothingTaken } from '@/payment/NothingTaken';

/** What a person confirms: below what is paid, the amount with its commission, and the source. */
export const PaymentSummary = observer(function PaymentSummary({
  amount,
  commission = 0,
  source,
  problem,
  children,
}: {
  amount: number;
  /** Is part of the amount. It is named where no screen before has told it. */
  commission?: number;
  source: MyselfContactInfo;
  /** Why the last try has failed. */
  problem?: string | undefined;
  children: ReactNode;
}) {
  const logo = ReceiptUtils.transferTypeLogoMap(source.type, source.bank?.swiftCode, source.depositId);
  return (
    <View style={styles.body}>
      {children}
      <QorView bgColor="level4" style={styles.line} />
      {commission > 0 && <Row label={i18n.bill.commissionAmount}>{rials(commission)}</Row>}
      <Row label={i18n.bill.amountToPay}>
        <QorText fontWeight="extraBold" style={styles.amount}>
          {rials(amount)}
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
