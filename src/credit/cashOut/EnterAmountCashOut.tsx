import { observer } from 'mobx-react';
import type { ComponentProps, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, getTheme, i18n, rials } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { AmountInput } from '@/kit/fields/AmountInput';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import type { CompanyCreditInfo } from '@/services';
import { AnimatedLine } from '../AnimatedLine';

interface Props {
  ref?: Ref<InstanceType<typeof AmountInput>>;
  onChange?: ComponentProps<typeof AmountInput>['onChangeInput'];
  /** What can be asked for at most. It is only shown: the caller tests the amount. */
  maximumAmount: number;
  /** What the field begins with. */
  amount?: number;
  minimumAmount?: number;
  /** How often cash can be taken out in the month, if that is to be shown. */
  sharedCompany?: Pick<CompanyCreditInfo, 'cashOutLimitCount' | 'cashOutDoneCount'>;
}

/** The field for an amount of cash from a credit line, below what is allowed. */
export const EnterAmountCashOut = observer(function EnterAmountCashOut({
  ref,
  onChange,
  maximumAmount,
  amount = 0,
  minimumAmount,
  sharedCompany: { cashOutLimitCount, cashOutDoneCount } = {},
}: Props) {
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
      <Row label={maximumRequestingAmount}>{rials(maximumAmount)}</Row>
      <AmountInput
        ref={ref}
        initialValue={new Amount(amount)}
        minimumAmount={minimumAmount}
        iconColor={getTheme().text.success}
        onChangeInput={onChange}
      />
    </View>
  );
});

const fillTime = 300;
const countWidth = Const.screenWidth / 3;
/** Between the bars. Where there are many, the gaps must not take all their room. */
const largestGap = 4;

/** A short bar for each time that cash can be taken out in the month. Those that are used up are filled. */
const AllowedCount = ({ limit, done }: { limit: number; done: number }) => (
  <View testID={TestIds.credit.creditInfo.allowedCashOutCount.id} style={styles.count}>
    <View style={[styles.lines, { gap: Math.min(largestGap, countWidth / limit / 3) }]}>
      {Array.from({ length: limit }, (_, index) => (
        <AnimatedLine key={index} index={index} duration={fillTime} enable={index < done} />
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
  lines: { flexDirection: 'row', width: countWidth },
});
