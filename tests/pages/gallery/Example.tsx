import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText } from '@/kit/QorKit';

/** A component: its name, when to use it, and how it looks with its options. */
export const Example = observer(function Example({
  name,
  use,
  children,
}: {
  name: string;
  use: string;
  children: ReactNode;
}) {
  return (
    <View testID={name} style={[styles.example, { borderColor: getTheme().background.level4 }]}>
      <View dir="ltr" style={styles.words}>
        <QorText fontWeight="semiBold" role="heading" aria-level={2} numberOfLines={4} style={styles.name}>
          {name}
        </QorText>
        <QorText isSecondary numberOfLines={5} style={styles.use}>
          {use}
        </QorText>
      </View>
      {children}
    </View>
  );
});

/** Examples side by side. */
export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  example: { paddingHorizontal: 15, paddingVertical: 20, gap: 12, borderBottomWidth: 1 },
  words: { gap: 2 },
  name: { textAlign: 'left', fontSize: Metrics.fontSize.L },
  use: { textAlign: 'left', fontSize: Metrics.fontSize.S, lineHeight: 18 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
