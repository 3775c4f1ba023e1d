import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icons, getTheme, i18n } from '@/foundation';
import { Locale } from '@/native';
import { QorIcon } from '../QorIcon';
import { scaled } from '../scaled';
import type { QorTextInputProps } from './QorTextInput';

/**
 * The icon on one side of a text field. In a filled field a tap on either icon clears it. The cross that says so is shown
 * on the side where the text doesn't begin.
 */
export const FieldIcon = observer(function FieldIcon({
  side,
  field,
  onClear,
}: {
  side: 'start' | 'end';
  field: QorTextInputProps;
  onClear: () => void;
}) {
  const { cleanable = true, editable = true, readOnly, value, isNumber, inputDirection } = field;
  const clears = cleanable && editable && !readOnly && Boolean(value);
  const beginsAtEnd = Locale.direction === 'rtl' && (isNumber || inputDirection === 'left');
  const isCross = clears && side === (beginsAtEnd ? 'start' : 'end');
  const own =
    side === 'start'
      ? {
          icon: field.startIcon,
          color: clears ? undefined : field.startIconColor,
          press: field.startIconPress,
          label: field.startIconLabel,
        }
      : {
          icon: field.endIcon,
          color: isCross ? undefined : field.endIconColor,
          press: field.onIconPress,
          label: field.endIconLabel,
        };
  const icon = isCross ? Icons.failed : own.icon;
  if (!icon) return side === 'start' && inputDirection !== 'center' && <View style={styles.none} />;
  const press = clears ? onClear : own.press;
  return (
    <Pressable
      role={press ? 'button' : undefined}
      aria-label={clears ? i18n.general.remove : own.label}
      aria-hidden={!press}
      tabIndex={press ? 0 : -1}
      disabled={!press}
      onPress={press}
      testID={side === 'start' ? field.testIdCollection?.startButton?.id : undefined}
      style={styles.icon}
    >
      <QorIcon icon={icon} size={24} color={own.color ?? getTheme().text.secondary} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  // 44 points are large enough for a finger. The negative margins keep the layout unchanged.
  icon: {
    width: scaled(44),
    height: 44,
    marginHorizontal: -5,
    marginVertical: -3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // The text begins where that of a picker does.
  none: { width: 5 },
});
