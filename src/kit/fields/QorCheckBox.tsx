import { observer } from 'mobx-react';
import { Component, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';

interface Props {
  label?: string;
  selected?: boolean;
  /** Where the label stands: beside the mark or above it. */
  direction?: 'horizontal' | 'vertical';
  /** Called after the control has marked itself. Without it the control takes no touches. */
  onPress?: () => void;
}

/** What both have in common: a label that is pressed together with its mark. A press never takes the mark away. */
class Markable extends Component<Props, { selected: boolean }> {
  override state = { selected: Boolean(this.props.selected) };

  setSelected(selected: boolean) {
    this.setState({ selected });
  }

  press = () => {
    this.setSelected(true);
    this.props.onPress?.();
  };

  renderAs(role: 'checkbox' | 'radio', mark: ReactNode) {
    const { label = '', direction = 'horizontal', onPress } = this.props;
    return (
      <Pressable
        role={role}
        aria-checked={this.state.selected}
        aria-label={label}
        disabled={!onPress}
        onPress={this.press}
        style={[styles.choice, direction === 'vertical' ? styles.column : styles.row]}
      >
        {mark}
        {label ? <QorText>{label}</QorText> : null}
      </Pressable>
    );
  }
}

/** For something that is accepted, or one of several things that can be chosen together. */
export const QorCheckBox = observer(
  class QorCheckBox extends Markable {
    override componentDidUpdate({ selected: before }: Readonly<Props>) {
      const { selected = false } = this.props;
      if (Boolean(before) !== selected) this.setSelected(selected);
    }

    override render() {
      const tick = this.state.selected && <QorIcon icon={Icons.tick} size={15} color={Colors.general.primary} />;
      return this.renderAs('checkbox', <View style={[styles.mark, styles.box]}>{tick}</View>);
    }
  },
);

/** For one of a few things that exclude each other. `selected` is only used at first: call `setSelected` later. */
export const QorRadioButton = observer(
  class QorRadioButton extends Markable {
    override render() {
      const dot = this.state.selected && <View style={styles.dot} />;
      return this.renderAs('radio', <View style={[styles.mark, styles.ring]}>{dot}</View>);
    }
  },
);

const styles = StyleSheet.create({
  choice: { minWidth: 44, minHeight: 44, alignItems: 'center', gap: 10 },
  row: { flexDirection: 'row' },
  column: { flexDirection: 'column-reverse', justifyContent: 'center' },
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
