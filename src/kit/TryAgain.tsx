/*
 * A pressable row with a refresh icon and a short text. It keeps no state: the caller does the
 * loading in `onPress`.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Icons, i18n } from '@/foundation';
import { QorIcon } from './QorIcon';
import { QorText } from './QorText';
import { QorView } from './QorView';

/** Loads one missing detail again, in the place where it belongs. */
export const TryAgain = observer(function TryAgain({
  text = i18n.general.tryAgain,
  testId,
  onPress,
}: {
  text?: string;
  testId?: string;
  onPress: () => void;
}) {
  // QorView's default opacity of 1 would show no reaction to a press.
  return (
    <QorView bgColor="transparent" activeOpacity={0.6} testId={testId} onPress={onPress} style={styles.button}>
      <QorIcon icon={Icons.refresh} size={18} dynamicColor="success" />
      <QorText color="success">{text}</QorText>
    </QorView>
  );
});

/**
 * `flex-start` keeps the pressable area from stretching across a column.
 */
const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, alignSelf: 'flex-start' },
});
