import { observer } from 'mobx-react';
import { View } from 'react-native';
import { QorView } from '../QorView';
import { QorSwitch } from './QorSwitch';

/** A switch that asks before it moves: a press only opens a sheet, and `isOn` changes once that has worked. */
export const SwitchRow = observer(function SwitchRow({
  label,
  isOn,
  onPress,
  testId,
}: {
  label: string;
  isOn: boolean;
  onPress: () => void;
  testId?: string;
}) {
  return (
    <QorView
      bgColor="transparent"
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      activeOpacity={0.7}
      testId={testId}
      onPress={onPress}
    >
      <View aria-hidden {...{ inert: true }}>
        <QorSwitch readonly isOn={isOn} label={label} />
      </View>
    </QorView>
  );
});
