import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors, Metrics, getTheme } from '@/foundation';
import { QorText } from '../QorText';

const SWITCH_PRESS_DURATION = 200;
const track = { width: 40, height: 20 };

interface Props {
  isOn?: boolean;
  /** Called with the value before the press. The owner sets the opposite one. */
  onChange?: (wasOn: boolean) => void;
  label?: string;
  /** The name for screen readers if there is no label. */
  accessibilityLabel?: string;
  disabled?: boolean;
  readonly?: boolean;
  testId?: string;
}

export const QorSwitch = observer(function QorSwitch({
  isOn = false,
  onChange,
  label,
  accessibilityLabel = label,
  disabled,
  readonly,
  testId,
}: Props) {
  const { background, switch: colors } = getTheme();
  const { on, off } = colors.background;
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      aria-label={accessibilityLabel}
      disabled={disabled || readonly}
      testID={testId}
      onPress={() => onChange?.(isOn)}
      style={({ pressed }) => [styles.container, pressed && styles.pressed, readonly && styles.readonly]}
    >
      <View
        style={[
          styles.track,
          styles.moving,
          { backgroundColor: isOn ? (disabled ? off : on) : background.level2 },
          // The track of a switch that is off has the same colour as most screens.
          !isOn && { boxShadow: `inset 0 0 0 1px ${off}` },
        ]}
      >
        <View style={[styles.knob, styles.moving, isOn && styles.knobOn, disabled && styles.pale]} />
      </View>
      {label ? (
        <View style={styles.label}>
          <QorText style={{ fontSize: Metrics.fontSize.M }}>{label}</QorText>
        </View>
      ) : null}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, minWidth: 44, minHeight: 44 },
  label: { flexShrink: 1, marginStart: 10 },
  pressed: { opacity: 0.8 },
  readonly: { pointerEvents: 'none' },
  track: { ...track, borderRadius: 10, overflow: 'hidden' },
  moving: { transitionProperty: 'margin, background-color', transitionDuration: `${SWITCH_PRESS_DURATION}ms` },
  knob: {
    width: '45%',
    height: '90%',
    borderRadius: 10,
    margin: 1,
    backgroundColor: Colors.switch.button,
    // Without a shadow, a white knob can't be seen on a white track.
    boxShadow: '0 0 3px #00000066',
  },
  knobOn: { marginStart: 1 + track.width / 2 },
  pale: { opacity: 0.7 },
});
