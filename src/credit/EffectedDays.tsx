/*
 * Shows a day count twice, as a number that counts up and as a bar that fills to the same share of
 * the current Jalali month. Both get their pace from timeOfDay, so they take about the same time.
 */
import { observer } from 'mobx-react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, i18n, jalaliMonthLength, rials, toJalali } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { movesLess } from '@/kit/movesLess';
import { AnimatedLine } from './AnimatedLine';

const timeOfDay = 100;

/** The days of this month that count in today's credit, in a bar as long as the month. */
export const EffectedDays = observer(function EffectedDays({
  effectedDay = 0,
  availableAmount,
}: {
  effectedDay: number | undefined;
  availableAmount: number | undefined;
}) {
  // With 12 days in a month of 30 the bar fills to 0.4 in 1200 ms. A count beyond the month's
  // length is capped at 1. Zero days must switch the bar off, because AnimatedLine takes an end
  // point of 0 for a full bar.
  const { year, month } = toJalali(new Date());
  return (
    <View style={styles.whole}>
      <View style={styles.title}>
        <QorText isSecondary style={styles.label}>
          {i18n.credit.effectiveDays}
        </QorText>
        <AnimatedCounter endNumber={effectedDay} />
      </View>
      <View style={styles.bar}>
        <AnimatedLine
          enable={effectedDay > 0}
          endPoint={Math.min(effectedDay / jalaliMonthLength(year, month), 1)}
          duration={effectedDay * timeOfDay}
          innerText={availableAmount ? rials(availableAmount) : undefined}
        />
      </View>
    </View>
  );
});

/** Counts up to the number of days. */
function AnimatedCounter({ endNumber }: { endNumber: number }) {
  // Where less motion is wanted the count starts at its end, so no timer is set.
  const [days, setDays] = useState(movesLess() ? endNumber : 0);
  // Each step sets one timer for the next day, and the cleanup drops it on unmount or when the
  // target changes. A higher target goes on from the current number; a lower one shows at once
  // through Math.min.
  useEffect(() => {
    if (days >= endNumber) return undefined;
    const timer = setTimeout(() => setDays(days + 1), timeOfDay);
    return () => clearTimeout(timer);
  }, [days, endNumber]);
  return (
    <QorText fontWeight="semiBold" style={styles.days}>
      {`${Math.min(days, endNumber)} ${i18n.credit.dayOfMonth}`}
    </QorText>
  );
}

const styles = StyleSheet.create({
  whole: { gap: 8, marginBottom: 10 },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  label: { fontSize: Metrics.fontSize.S },
  days: { fontSize: Metrics.fontSize.M },
  bar: { flexDirection: 'row' },
});
