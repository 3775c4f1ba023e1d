/*
 * Sets one amount under an optional company name and a bulleted label, and draws the eye to it on
 * request. A single pulse from useHighlightPulse drives both the background of the block and the
 * scale of the amount, so the two move together. CreditInfo raises the flag while the available
 * part of its pie is selected.
 */
import { observer } from 'mobx-react';
import { Animated, StyleSheet, View } from 'react-native';
import { Metrics, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { QorText } from '@/kit/QorText';
import { getHighlightBackground, getHighlightScale, useHighlightPulse } from '@/kit/charts/highlight';

/** The credit that is left. */
export const BalanceAmountView = observer(function BalanceAmountView({
  amount,
  companyName,
  highlighted,
}: {
  amount: number;
  /**
   * Undefined when a picker above already names the company. The line is then left out, so it
   * takes no room.
   */
  companyName: string | undefined;
  highlighted: boolean;
}) {
  const pulse = useHighlightPulse(highlighted);
  const { active, splash } = getTheme().background;
  return (
    <Animated.View style={[styles.block, { backgroundColor: getHighlightBackground(pulse, active) }]}>
      {companyName && (
        <QorText numberOfLines={1} fontWeight="extraBold">
          {companyName}
        </QorText>
      )}
      <View style={styles.label}>
        <View style={[styles.bullet, { backgroundColor: splash }]} />
        <View style={styles.texts}>
          <QorText style={styles.text}>{i18n.credit.creditRemaining}</QorText>
          <QorText isSecondary style={styles.text}>{`(${i18n.currencies.IRR})`}</QorText>
        </View>
      </View>
      <Animated.View style={[styles.amount, { transform: [{ scale: getHighlightScale(pulse) }] }]}>
        <AmountView amount={amount} maskable maskableContentAlignment="flex-start" size={Metrics.fontSize['2XL']} />
      </Animated.View>
    </Animated.View>
  );
});

/**
 * The block shares a row with the pie chart. With flex 1 and minWidth 0 it shrinks to the room
 * left over, and a long company name is cut to one line.
 */
const styles = StyleSheet.create({
  block: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 6, padding: 8, borderRadius: Metrics.radius.S },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  bullet: { width: 10, height: 10, borderRadius: 5 },
  // With large letters the currency gets a line of its own.
  texts: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  text: { fontSize: Metrics.fontSize.M },
  amount: { maxWidth: '100%' },
});
