/*
 * Lays out the bordered row of a text field: start icon, a column with name and text, end icon,
 * unit, and last a spinner or inner button. It keeps no state of its own. Focus, emptiness and the
 * place of the name come in as props, and the border colour is worked out from them on each
 * render. Clicks on the bare row go to `onPress`, while the icons get `onClear`.
 */
import { observer } from 'mobx-react';
import type { MouseEvent, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { Loading } from '../Loading';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { css } from '../css';
import { domEvents } from '../domEvents';
import { scaled } from '../scaled';
import { FIELD_HEIGHT } from '../sizes';
import { FieldIcon } from './FieldIcon';
import { FieldName, NAME_ROOM } from './FieldName';
import type { QorTextInputProps } from './QorTextInput';

/**
 * CSS takes the duration from the style that applies after a change, so this one times the fade
 * into focus and the next one the fade out of it.
 */
const BORDER_COLOR_DURATION_ON_FOCUS = 200;
const BORDER_COLOR_DURATION_ON_BLUR = 200;

/** The frame of a text field, with all that stands in it beside the text: name, icons, unit and inner button. */
export const FieldFrame = observer(function FieldFrame({
  field,
  status,
  isFocused,
  isEmpty,
  isNamed,
  onPress,
  onClear,
  children,
}: {
  field: QorTextInputProps;
  status: NonNullable<QorTextInputProps['status']>;
  isFocused: boolean;
  /**
   * With `isNamed` this decides about the name: empty and not named draws the placeholder, named
   * draws the small name, filled and not named draws neither.
   */
  isEmpty: boolean;
  /** The field's name stands above its text. */
  isNamed: boolean;
  /** A press on the frame beside the text. */
  onPress: () => void;
  onClear: () => void;
  children: ReactNode;
}) {
  const { postFix, innerButton, innerButtonWidth, loadingBtn, digitsInView } = field;
  const { background, general, textInput } = getTheme();
  // A status other than `default` wins over focus, so such a field keeps its status colour while
  // someone types in it.
  const borderColor = status !== 'default' ? textInput.border[status] : isFocused ? general.primary : background.level5;
  const press = ({ target, currentTarget }: MouseEvent) => {
    // Clicks on the icons, the button or the text column bubble up here with another `target`.
    // Without this check, clearing the field would also count as a press on the frame.
    if (target === currentTarget) onPress();
  };
  return (
    <View
      {...domEvents({ onClick: press })}
      style={[styles.row, isFocused && styles.focused, { backgroundColor: background.surface, borderColor }]}
    >
      <FieldIcon side="start" field={field} onClear={onClear} />
      <View style={[styles.field, Boolean(digitsInView) && styles.measured]}>
        {(isEmpty || isNamed) && <FieldName field={field} isAbove={isNamed} />}
        {children}
      </View>
      <FieldIcon side="end" field={field} onClear={onClear} />
      {postFix && (
        <QorText isSecondary style={[styles.postFix, isNamed && styles.lower]}>
          {postFix}
        </QorText>
      )}
      {loadingBtn ? (
        <View style={styles.loading}>
          <Loading visible width={40} height={40} />
        </View>
      ) : (
        innerButton && (
          <View style={[styles.button, { width: innerButtonWidth }]}>
            <QorButton isTextInputButton {...innerButton} />
          </View>
        )
      )}
    </View>
  );
});

/**
 * `measured` makes the text column a size container, whose width can't come from its content.
 * `flex: 1` supplies that width.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    borderWidth: 1,
    borderRadius: Metrics.radius.S,
    minHeight: FIELD_HEIGHT,
    paddingVertical: 3,
    paddingHorizontal: 10,
    overflow: 'hidden',
    transitionProperty: 'border-color',
    transitionDuration: `${BORDER_COLOR_DURATION_ON_BLUR}ms`,
  },
  focused: { transitionDuration: `${BORDER_COLOR_DURATION_ON_FOCUS}ms` },
  field: { flex: 1, justifyContent: 'center', minWidth: 0 },
  measured: css({ containerType: 'inline-size' }),
  postFix: { alignSelf: 'center', opacity: 0.75 },
  // On one line with the text, which is lower under a name.
  lower: { top: scaled(NAME_ROOM) },
  loading: { width: '35%', alignItems: 'center' },
  button: { marginEnd: -7 },
});
