/*
 * Draws the steps that stepsOf() returns as numbered circles with labels. Each step also draws the
 * line that leads to it, so the first has none. With one step done, the first circle is filled and
 * has a tick, the second has a coloured border and its number, and the third stays grey. The label
 * serves as the React key and must be unique.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics, getTheme } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import type { stepsOf } from './steps';

/**
 * The position and the margins of the joining line are computed from this, so circle and line
 * change size together.
 */
const diameter = 32;

/** The steps side by side, joined by lines. */
export const StepProgressBar = observer(function StepProgressBar({ steps }: { steps: ReturnType<typeof stepsOf> }) {
  const { text, background } = getTheme();
  // A step counts as reached when it is done or next. With one done, the line to the second step
  // is coloured and the line to the third is not.
  const colorOf = (isReached: boolean) => (isReached ? text.success : background.level5);
  return (
    <CardView style={styles.card}>
      {steps.map(({ label, isDone, isNext }, index) => (
        <View key={label} aria-current={isNext ? 'step' : undefined} style={styles.step}>
          {index > 0 && <View style={[styles.line, { backgroundColor: colorOf(isDone || isNext) }]} />}
          <View
            style={[
              styles.circle,
              { borderColor: colorOf(isDone || isNext), backgroundColor: isDone ? text.success : background.surface },
            ]}
          >
            {isDone ? (
              <QorIcon icon={Icons.tick} size={18} color={Colors.general.white} />
            ) : (
              <QorText fontWeight="semiBold">{index + 1}</QorText>
            )}
          </View>
          <QorText isSecondary={!isNext} fontWeight={isNext ? 'semiBold' : 'regular'} style={styles.label}>
            {label}
          </QorText>
        </View>
      ))}
    </CardView>
  );
});

/**
 * The line runs from the middle of the step before to the middle of its own, less a radius of 16
 * at both ends. In steps 100 wide that is from -34 to 34. Its top of 15 centres a height of 2 on a
 * circle of 32. This needs steps of equal width without a gap between them.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: 8 },
  // From the circle of the step before to the one of this step.
  line: {
    position: 'absolute',
    top: diameter / 2 - 1,
    start: '-50%',
    end: '50%',
    height: 2,
    marginHorizontal: diameter / 2,
  },
  circle: {
    width: diameter,
    height: diameter,
    borderRadius: diameter,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: Metrics.fontSize.S, textAlign: 'center' },
});
