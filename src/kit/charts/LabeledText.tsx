import { observer } from 'mobx-react';
import { Animated, StyleSheet } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText, type QorTextProps } from '../QorText';
import { getHighlightBackground, getHighlightScale, useHighlightPulse } from './highlight';

/** A title and its value at the two ends of a row, which pulses while it is highlighted. */
export const LabeledText = observer(function LabeledText({
  title,
  value,
  valueColor = 'primary',
  highlighted = false,
}: {
  title: string;
  value: string;
  valueColor?: QorTextProps['color'];
  highlighted?: boolean;
}) {
  const pulse = useHighlightPulse(highlighted);
  const backgroundColor = getHighlightBackground(pulse, getTheme().background.orangeTint);
  return (
    <Animated.View style={[styles.row, { backgroundColor }]}>
      <QorText isSecondary={!highlighted} style={styles.title}>
        {title}
      </QorText>
      <Animated.View style={[styles.text, { transform: [{ scale: getHighlightScale(pulse) }] }]}>
        <QorText fontWeight="extraBold" color={valueColor} style={styles.value}>
          {value}
        </QorText>
      </Animated.View>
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
  title: { flexShrink: 1, fontSize: Metrics.fontSize.S },
  // The amount is never wrapped. The title gets the remaining width.
  text: { maxWidth: '70%' },
  value: { fontSize: Metrics.fontSize.M },
});
