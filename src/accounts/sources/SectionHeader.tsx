import { StyleSheet, View } from 'react-native';
import { Metrics } from '@/foundation';
import { QorText } from '@/kit/QorText';

/** The heading of a section in a list of accounts. */
export const SectionHeader = ({ children }: { children: string }) => (
  <View role="heading" style={styles.whole}>
    <QorText fontWeight="semiBold" style={styles.title}>
      {children}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  whole: { marginTop: 10, marginBottom: 8, marginHorizontal: 5 },
  title: { fontSize: Metrics.fontSize.M },
});
