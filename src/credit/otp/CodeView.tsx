/*
 * Shows a code in two groups beside a disc that empties over the time left, and puts a yellow
 * badge in place of both once the code has expired. It keeps no state of its own: as an observer
 * it draws again when the code's computed isExpired changes.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, i18n } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorBadge } from '@/kit/QorBadge';
import type { PurchaseCode } from './PurchaseCode';
import { TimerCircular } from './TimerCircular';

/** A code with the time that is left for it. */
export const CodeView = observer(function CodeView({ code }: { code: PurchaseCode }) {
  if (code.isExpired) return <QorBadge color="yellow">{i18n.credit.otpGenerate.otpExpired}</QorBadge>;
  // Counted in seconds while the disc takes milliseconds, so 45 becomes 45000. A code without an
  // end has no value here and gets no disc.
  const { remainingTtl } = code.purchase;
  return (
    <View style={styles.row}>
      {remainingTtl !== undefined && <TimerCircular size={25} durationMs={remainingTtl * 1000} />}
      <NumberText fontWeight="extraBold" style={styles.code}>
        {code.written}
      </NumberText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  code: { fontSize: Metrics.fontSize.XL },
});
