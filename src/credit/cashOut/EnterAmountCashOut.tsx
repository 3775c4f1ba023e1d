import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n, rials } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import type { CompanyCreditInfo } from '@/services';
import { AnimatedLine } from '../AnimatedLine';

/** How often and how much cash can be taken out, above the field for the amount. */
export const EnterAmountCashOut = observer(function EnterAmountCashOut({
  info: { cashOutLimitCount, cashOutDoneCount, availableWithdrawAmount },
  children,
}: {
  info: CompanyCreditInfo;
  /** The field for the amount. */
  children: ReactNode;
}) {
  const { allowedCashOutCount, cashOUtAmountTitle, maximumRequestingAmount } = i18n.credit;
  return (
    <View style={styles.body}>
      {typeof cashOutLimitCount === 'number' && (
        <Row label={allowedCashOutCount}>
          <AllowedCount limit={cashOutLimitCount} done={Math.max(cashOutDoneCount ?? 0, 0)} />
        </Row>
      )}
      <QorText fontWeight="semiBold" style={styles.title}>
        {cashOUtAmountTitle}
      </QorText>
      <Row label={maximumRequestingAmount}>{rials(availableWithdrawAmount)}</Row>
      {children}
    </View>
  );
});

const fillTime = 300;
const fillGap = 250;

/** A short bar for each time that cash can be taken out in the month. Those that are used up are filled. */
const AllowedCount = ({ limit, done }: { limit: number; done: number }) => (
  <View testID={TestIds.credit.creditInfo.allowedCashOutCount.id} style={styles.count}>
    <View style={styles.lines}>
      {Array.from({ length: limit }, (_, index) => (
        <AnimatedLine key={index} share={index < done ? 1 : 0} duration={fillTime} delay={index * fillGap} />
      ))}
    </View>
    <QorText fontWeight="semiBold" numberOfLines={1}>
      {`${done} ${i18n.credit.from} ${limit}`}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  body: { gap: 4 },
  title: { marginTop: 8 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  lines: { flexDirection: 'row', gap: 4, width: Const.screenWidth / 3 },
});
