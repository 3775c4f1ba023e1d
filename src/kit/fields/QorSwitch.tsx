import { observer } from 'mobx-react';
import { Component } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { Colors, Metrics, getTheme } from '@/foundation';
import { QorText } from '../QorText';
import { animate } from '../animate';

const SWITCH_PRESS_DURATION = 200;
const track = { width: 40, height: 20 };

interface Props {
  isOn?: boolean;
  /** Called with the value before the press. The owner sets the opposite one. */
  onChange?: ((wasOn: boolean) => void) | undefined;
  label?: string;
  /** The name for screen readers if there is no label. */
  accessibilityLabel?: string | undefined;
  disabled?: boolean;
  readonly?: boolean;
  testId?: string;
}

/** Shows `isOn`. After a press the owner has to change `isOn`. */
export const QorSwitch = observer(
  class QorSwitch extends Component<Props> {
    position = new Animated.Value(this.props.isOn ? 1 : 0);

    override componentDidUpdate(before: Readonly<Props>) {
      if (Boolean(before.isOn) !== Boolean(this.props.isOn)) this.moveFrom(before);
    }

    moveFrom({ isOn = false, onChange }: Readonly<Props>) {
      void animate(this.position, isOn ? 0 : 1, SWITCH_PRESS_DURATION).then((ended) => ended && onChange?.(isOn));
    }

    override render() {
      const { isOn = false, label, accessibilityLabel = label, disabled, readonly, testId } = this.props;
      const theme = getTheme();
      const between = (off: string | number, on: string | number) =>
        this.position.interpolate({ inputRange: [0, 1], outputRange: [off, on] as string[] });
      return (
        <Pressable
          role="switch"
          aria-checked={isOn}
          aria-label={accessibilityLabel}
          disabled={disabled || readonly}
          testID={testId}
          onPress={() => this.moveFrom(this.props)}
          style={({ pressed }) => [styles.container, pressed && styles.pressed, readonly && styles.readonly]}
        >
          <Animated.View
            style={[
              styles.track,
              // The track of a switch that is off has the same colour as most screens.
              !isOn && { boxShadow: `inset 0 0 0 1px ${theme.switch.background.off}` },
              {
                backgroundColor: between(
                  theme.background.level2,
                  disabled ? theme.switch.background.off : theme.switch.background.on,
                ),
              },
            ]}
          >
            <Animated.View
              style={[
                styles.knob,
                { backgroundColor: Colors.switch.button, opacity: disabled ? 0.7 : 1 },
                { transform: [{ translateX: between(0, -track.width / 2) }] },
              ]}
            />
          </Animated.View>
          {label ? (
            <View style={styles.label}>
              <QorText style={{ fontSize: Metrics.fontSize.M }}>{label}</QorText>
            </View>
          ) : null}
        </Pressable>
      );
    }
  },
);

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', minWidth: 44, minHeight: 44 },
  label: { flexShrink: 1, marginStart: 10 },
  pressed: { opacity: 0.8 },
  readonly: { pointerEvents: 'none' },
  track: { ...track, borderRadius: 10, overflow: 'hidden' },
  // Without a shadow, a white knob can't be seen on a white track.
  knob: { width: '45%', height: '90%', borderRadius: 10, margin: 1, boxShadow: '0 0 3px #00000066' },
});
