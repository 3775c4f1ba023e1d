import { observer } from 'mobx-react';
import { Component, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';

interface Props {
  selected?: boolean;
  direction?: 'horizontal' | 'vertical';
  label?: string;
  onPress?: () => void;
}

/** The common part of check box and radio button: a mark with a label. A press can only select it. */
function Choice({
  role,
  selected,
  direction = 'horizontal',
  label = '',
  gap,
  onPress,
  children,
}: Props & { role: 'checkbox' | 'radio'; gap: number; children: ReactNode }) {
  const vertical = direction === 'vertical';
  const text = <QorText style={vertical ? styles.above : { marginHorizontal: gap }}>{label}</QorText>;
  return (
    <Pressable
      role={role}
      aria-checked={Boolean(selected)}
      aria-label={label}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.choice, vertical ? styles.column : styles.row]}
    >
      {vertical && text}
      {children}
      {!vertical && text}
    </Pressable>
  );
}

class Selectable extends Component<Props, { selected: boolean }> {
  override state = { selected: Boolean(this.props.selected) };

  setSelected(selected: boolean) {
    this.setState({ selected });
  }

  press = () => {
    this.setSelected(true);
    this.props.onPress?.();
  };
}

export const QorCheckBox = observer(
  class QorCheckBox extends Selectable {
    override componentDidUpdate(before: Readonly<Props>) {
      if (before.selected !== this.props.selected) this.setSelected(Boolean(this.props.selected));
    }

    override render() {
      const { selected } = this.state;
      return (
        <Choice {...this.props} role="checkbox" selected={selected} gap={10} onPress={this.props.onPress && this.press}>
          <View style={[styles.box, { borderColor: Colors.switch.background.on }]}>
            {selected && <QorIcon icon={Icons.tick} size={15} color={Colors.general.primary} />}
          </View>
        </Choice>
      );
    }
  },
);

/** `selected` is only used at first. Call `setSelected` later. */
export const QorRadioButton = observer(
  class QorRadioButton extends Selectable {
    override render() {
      const { selected } = this.state;
      const color = Colors.switch.background.on;
      return (
        <Choice {...this.props} role="radio" selected={selected} gap={5} onPress={this.props.onPress && this.press}>
          <View style={[styles.ring, { borderColor: color }]}>
            {selected && <View style={[styles.dot, { backgroundColor: color }]} />}
          </View>
        </Choice>
      );
    }
  },
);

const styles = StyleSheet.create({
  choice: { minWidth: 44, minHeight: 44, alignItems: 'center' },
  row: { flexDirection: 'row' },
  column: { justifyContent: 'center' },
  above: { marginBottom: 10 },
  box: {
    width: 20,
    height: 20,
    borderRadius: 6,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: {
    width: 20,
    height: 20,
    borderRadius: Metrics.radius.L,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: 8 },
});
