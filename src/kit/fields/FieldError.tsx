import { StyleSheet, View } from 'react-native';
import { Metrics } from '@/foundation';
import { QorText } from '../QorText';

/** What is wrong with a field that isn't a text field: those have `staticSubText`. */
export const FieldError = ({
  children,
  isBelowMargin,
  testId,
}: {
  children: string | undefined;
  isBelowMargin?: boolean;
  testId?: string;
}) =>
  children && (
    <View role="alert" style={isBelowMargin && styles.raised}>
      <QorText color="error" fontWeight="semiBold" numberOfLines={3} testId={testId} style={styles.text}>
        {children}
      </QorText>
    </View>
  );

const styles = StyleSheet.create({
  // Fields keep 10 points below them, and the text belongs to the field.
  raised: { marginTop: -8 },
  text: { marginHorizontal: Metrics.padding.input.horizontal, marginBottom: 10, fontSize: Metrics.fontSize.S },
});
