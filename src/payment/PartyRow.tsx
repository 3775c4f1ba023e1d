import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics } from '@/foundation';
import { NumberText } from '@/kit/NumberText';
import { QorText } from '@/kit/QorText';

/** One side of a payment, before it is sent: whose account it is, and its number. */
export const PartyRow = observer(function PartyRow({
  label,
  logo,
  title,
  kind,
  number,
  testId,
}: {
  label: string;
  logo: ReactNode;
  title?: string;
  /** What the number is: that of a card, a deposit … */
  kind?: string;
  number?: string;
  testId?: string;
}) {
  return (
    <View testID={testId} style={styles.row}>
      {logo}
      <View style={styles.words}>
        <QorText numberOfLines={1} isSecondary style={styles.small}>
          {label}
        </QorText>
        {Boolean(title) && (
          // A cut name could be somebody else's.
          <QorText numberOfLines={4} fontWeight="semiBold">
            {title}
          </QorText>
        )}
        {Boolean(number) && (
          <View style={styles.number}>
            {Boolean(kind) && <QorText style={styles.small}>{kind}</QorText>}
            <View style={styles.figures}>
              <NumberText style={styles.small}>{number}</NumberText>
            </View>
          </View>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 94, paddingVertical: 10 },
  words: { flex: 1, minWidth: 0, gap: 4 },
  small: { fontSize: Metrics.fontSize.M },
  number: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  figures: { flexShrink: 1, minWidth: 0 },
});
