import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText } from '../QorText';
import type { QorTextInputProps } from './QorTextInput';

/** The size of the letters in which a field's name stands above its text. */
export const NAME_SIZE = 11;
/** How far the text moves down when the name is shown above it. */
export const NAME_ROOM = 8;

/** The placeholder of an empty text field, or in small letters above the text its name. */
export const FieldName = observer(function FieldName({
  field: { placeholder, name = placeholder, label, required, isEnglishDigit = false, inputDirection },
  isAbove,
}: {
  field: QorTextInputProps;
  isAbove: boolean;
}) {
  if (!placeholder) return null;
  return (
    <View aria-hidden style={[styles.line, inputDirection === 'center' && styles.centred, isAbove && styles.above]}>
      <QorText
        isSecondary
        // Persian words have the app's own font in every field.
        hasEnglish={isEnglishDigit && !/[\u0600-\u06FF]/.test(placeholder)}
        numberOfLines={1}
        allowFontScaling={isAbove}
        style={{ fontSize: isAbove ? NAME_SIZE : Metrics.fontSize.Base }}
      >
        {isAbove ? name : placeholder}
      </QorText>
      {required && !label && !isAbove && <Star />}
    </View>
  );
});

/** Marks a field that has to be filled in. */
export const Star = observer(function Star() {
  return <QorText style={[styles.star, { color: getTheme().text.error }]}>*</QorText>;
});

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    opacity: 0.75,
    pointerEvents: 'none',
  },
  centred: { justifyContent: 'center' },
  above: { top: 0 },
  star: { marginStart: 8, marginTop: 3, fontSize: Metrics.fontSize.Base },
});
