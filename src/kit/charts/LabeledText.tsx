import { observer } from 'mobx-react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText, type QorTextProps } from '../QorText';
import { OwnerLogo } from './OwnerLogo';
import { getHighlightBackground, getHighlightScale, useHighlightPulse } from './highlight';

interface LabeledTextProps {
  title: string;
  value: string;
  isBold?: boolean;
  valueColor?: QorTextProps['color'];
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
}: LabeledTextProps) {
  const pulse = useHighlightPulse(highlighted);
  return (
    <Animated.View
      testID={testId}
      style={[styles.row, { backgroundColor: getHighlightBackground(pulse, highlightColor) }, style]}
    >
      <QorText isSecondary={labelIsSecondary && !highlighted} style={[styles.title, { fontSize: size }]}>
        {title}
      </QorText>
      <View style={styles.group}>
        <Animated.View style={[styles.text, { transform: [{ scale: getHighlightScale(pulse) }] }]}>
          <QorText fontWeight={isBold ? 'extraBold' : 'semiBold'} color={valueColor} style={styles.value}>
            {value}
          </QorText>
        </Animated.View>
        {Boolean(swiftCode) && <OwnerLogo swiftCode={swiftCode!} size={24} />}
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
  group: { maxWidth: '70%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
  value: { fontSize: Metrics.fontSize.M },
});
