import { observer } from 'mobx-react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { BankLogo } from '../BankLogo';
import { QorText, type QorTextProps } from '../QorText';
import { getHighlightBackground, getHighlightScale, useHighlightPulse } from './highlight';

interface Props {
  title: string;
  value: string;
  /** Draws the value in extra-bold letters. */
  isBold?: boolean;
  valueColor?: QorTextProps['color'];
  /** Of the title's letters. */
  size?: number;
  labelIsSecondary?: boolean;
  /** Puts the bank's logo after the value. */
  swiftCode?: string;
  highlighted?: boolean;
  /** A colour with six hex digits. */
  highlightColor?: string;
  style?: StyleProp<ViewStyle>;
  testId?: string;
}

/** A title and its value at the two ends of a row, which pulses while it is highlighted. */
export const LabeledText = observer(function LabeledText({
  title,
  value,
  isBold = false,
  valueColor = 'primary',
  size = Metrics.fontSize.S,
  labelIsSecondary = false,
  swiftCode,
  highlighted = false,
  highlightColor = getTheme().background.orangeTint,
  style,
  testId,
}: Props) {
  const pulse = useHighlightPulse(highlighted);
  const backgroundColor = getHighlightBackground(pulse, highlightColor);
  return (
    <Animated.View testID={testId} style={[styles.row, { backgroundColor }, style]}>
      <QorText isSecondary={labelIsSecondary && !highlighted} style={[styles.title, { fontSize: size }]}>
        {title}
      </QorText>
      <View style={styles.end}>
        <Animated.View style={[styles.text, { transform: [{ scale: getHighlightScale(pulse) }] }]}>
          <QorText fontWeight={isBold ? 'extraBold' : 'semiBold'} color={valueColor} style={styles.value}>
            {value}
          </QorText>
        </Animated.View>
        {swiftCode ? <BankLogo noBackground swiftCode={swiftCode} style={styles.logo} /> : null}
      </View>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  // The coloured band extends beyond the texts on both sides.
  row: {
    flexDirection: 'row',
    marginBottom: 10,
    marginHorizontal: -8,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 10,
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 12,
  },
  title: { flexShrink: 1 },
  // The amount is never wrapped. The title gets the remaining width.
  end: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '70%' },
  text: { flexShrink: 1 },
  logo: { marginStart: 0 },
  value: { fontSize: Metrics.fontSize.M },
});
