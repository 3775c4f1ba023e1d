import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, i18n, rials } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import type { MyselfContactInfo } from '@/model/Contacts';
import { NothingTaken } from '@/payment/NothingTaken';
import { SourceLine } from '@/payment/SourceLine';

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
  problem?: string;
  children: ReactNode;
}) {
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
      <SourceLine label={i18n.transferScreen.source} source={source} />
      {problem && <NothingTaken reason={problem} />}
    </View>
  );
});

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, paddingVertical: 6, gap: 6 },
  line: { height: 1, marginTop: 8 },
  amount: { fontSize: Metrics.fontSize.L },
});
