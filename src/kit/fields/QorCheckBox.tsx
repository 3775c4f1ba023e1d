import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';

interface Props {
  label: string;
  /** The owner changes it when the control is pressed. */
  selected: boolean;
  /** Without it the control takes no touches. */
  onPress?: () => void;
}

export const QorCheckBox = observer(function QorCheckBox({ label, selected, onPress }: Props) {
  return (
    <Pressable
      role="checkbox"
      aria-checked={selected}
      aria-label={label}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.choice, styles.row]}
    >
      <View style={[styles.mark, styles.box]}>
        {selected && <QorIcon icon={Icons.tick} size={15} color={Colors.general.primary} />}
      </View>
      <QorText>{label}</QorText>
    </Pressable>
  );
});

/** Has its label above it. */
export const QorRadioButton = observer(function QorRadioButton({ label, selected, onPress }: Props) {
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      aria-label={label}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.choice, styles.column]}
    >
      <QorText>{label}</QorText>
      <View style={[styles.mark, styles.ring]}>{selected && <View style={styles.dot} />}</View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  choice: { minWidth: 44, minHeight: 44, alignItems: 'center', gap: 10 },
  row: { flexDirection: 'row' },
  column: { justifyContent: 'center' },
  mark: {
    width: 20,
    height: 20,
    borderWidth: 1,
    borderColor: Colors.switch.background.on,
    alignItems: 'center',
    justifyContent: 'center',
  },
  box: { borderRadius: 6 },
  ring: { borderRadius: Metrics.radius.L },
  dot: { width: 12, height: 12, borderRadius: 8, backgroundColor: Colors.switch.background.on },
});
