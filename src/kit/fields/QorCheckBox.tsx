import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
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

/** What both have in common: a label that is pressed together with its mark. */
const Choice = ({
  role,
  style,
  label,
  selected,
  onPress,
  children,
}: Props & { role: 'checkbox' | 'radio'; style: ViewStyle; children: ReactNode }) => (
  <Pressable
    role={role}
    aria-checked={selected}
    aria-label={label}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.choice, style]}
  >
    {children}
  </Pressable>
);

export const QorCheckBox = observer(function QorCheckBox(props: Props) {
  return (
    <Choice role="checkbox" style={styles.row} {...props}>
      <View style={[styles.mark, styles.box]}>
        {props.selected && <QorIcon icon={Icons.tick} size={15} color={Colors.general.primary} />}
      </View>
      <QorText>{props.label}</QorText>
    </Choice>
  );
});

/** Has its label above it. */
export const QorRadioButton = observer(function QorRadioButton(props: Props) {
  return (
    <Choice role="radio" style={styles.column} {...props}>
      <QorText>{props.label}</QorText>
      <View style={[styles.mark, styles.ring]}>{props.selected && <View style={styles.dot} />}</View>
    </Choice>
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
