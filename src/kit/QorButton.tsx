/*
 * Draws the push button and the row that sets several of them side by side. Type and disabled
 * state select gradient, outline and text colours from the theme, while size selects measures from
 * a fixed table. A press only changes local state, which scales the outer box, so that surface,
 * content and outline shrink together. The group passes each spec unchanged to a button and gives
 * all of them an equal share of the width.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ButtonSpec, Const, Metrics, getTheme } from '@/foundation';
import { QorIcon } from './QorIcon';
import { QorText } from './QorText';
import { QorView, type QorViewProps } from './QorView';

/**
 * Milliseconds for shrinking under the finger. The release takes 250 and swings slightly past full
 * size, because its curve goes above 1.
 */
const BUTTON_SCALE_DURATION = 75;

export interface QorButtonProps extends Omit<ButtonSpec, 'onPress'> {
  /**
   * Any return value is accepted, so an async handler fits too; nothing here waits for it.
   */
  onPress?: () => unknown;
  size?: 'medium' | 'small' | 'XSmall';
  /**
   * A colour value for the icon after the text. A disabled button ignores it.
   */
  iconEndColor?: string;
  /** A button inside a text field takes the field's height. */
  isTextInputButton?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * Replaces the text as the accessible name. A button with icons alone needs it, because the
   * glyphs are hidden from screen readers.
   */
  accessibilityLabel?: string;
}

/**
 * Read once when the module loads, unlike the theme colours, which are read at each render.
 */
const { fontSize, padding, radius } = Metrics;
/**
 * The two smaller sizes share icon size and padding and differ only in the label.
 */
const sizes = {
  medium: { label: fontSize.Base, icon: fontSize['2XL'], padding: padding.button.medium },
  small: { label: fontSize.M, icon: fontSize.XL, padding: padding.button.small },
  XSmall: { label: fontSize.S, icon: fontSize.XL, padding: padding.button.small },
};

/** The push button: its type decides colours and shape, its size text, icons and padding. */
export const QorButton = observer(function QorButton({
  text,
  type = 'primary',
  size = 'medium',
  disabled = false,
  onPress,
  address,
  startIcon,
  endIcon,
  iconStartColor,
  iconEndColor,
  textColor,
  borderColor,
  isTextInputButton = false,
  style,
  testID,
  accessibilityLabel,
}: QorButtonProps) {
  const [pressed, setPressed] = useState(false);
  const { button, general } = getTheme();
  // Disabled overrides the type for the gradient and the default outline.
  const look = disabled ? 'disable' : type;
  // A size that isn't in the table falls back to small, not to the default medium.
  const measure = sizes[size] ?? sizes.small;
  // While disabled, a textColor from the caller is ignored, and the label is black at the opacity
  // of the disabled style.
  const labelColor = disabled ? general.black : (textColor ?? button.text[type]);
  // An enabled icon takes its own colour if it has one, otherwise the text colour of the type.
  // When disabled, both icons take the disable colour, whatever was passed.
  const iconColor = (own?: string) => (disabled ? button.text.disable : (own ?? button.text[type]));
  const gradient = button.gradients.background[look];
  // Widened to plain string keys because borderColor is the name of an entry in this palette, not
  // a colour value. A name without an entry gives a transparent outline.
  const border = button.border as Record<string, string>;
  const round = type === 'tertiary' || type === 'quaternary';

  return (
    <View style={[!isTextInputButton && styles.room, pressed ? styles.pressed : styles.released]}>
      <Pressable
        role={address ? 'link' : 'button'}
        aria-label={accessibilityLabel || text}
        aria-disabled={disabled}
        disabled={disabled}
        testID={testID}
        onPress={onPress}
        {...(address && { href: address, hrefAttrs: { target: 'blank', rel: 'noreferrer' } })}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={[
          styles.area,
          { borderRadius: round ? radius.L : radius.S },
          type === 'quaternary' && { borderWidth: 4, borderColor: border.tertiary },
          style,
        ]}
      >
        <View
          style={[
            styles.content,
            {
              backgroundImage: `linear-gradient(45deg, ${gradient.join(', ')})`,
              paddingHorizontal: measure.padding.horizontal,
              paddingVertical: isTextInputButton ? 0 : measure.padding.vertical,
            },
          ]}
        >
          {startIcon && <QorIcon keepsColor icon={startIcon} size={measure.icon} color={iconColor(iconStartColor)} />}
          {text !== undefined && (
            <QorText
              keepsColor
              numberOfLines={1}
              fontWeight="semiBold"
              style={[styles.label, disabled && styles.disabled, { fontSize: measure.label, color: labelColor }]}
            >
              {text}
            </QorText>
          )}
          {endIcon && <QorIcon keepsColor icon={endIcon} size={measure.icon} color={iconColor(iconEndColor)} />}
        </View>
        <View
          style={[
            StyleSheet.absoluteFill,
            styles.outline,
            {
              borderColor: border[borderColor ?? look] ?? 'transparent',
              borderRadius: look === 'tertiary' || look === 'quaternary' ? radius.L : radius.S,
            },
          ]}
        />
      </Pressable>
    </View>
  );
});

/** Buttons of equal width side by side, at the foot of a screen, a sheet or a dialog. */
export const ButtonGroup = observer(function ButtonGroup({
  buttons,
  backgroundColor = 'background',
}: {
  /**
   * The testID, or else the text, becomes the React key, so these have to differ within one group.
   */
  buttons?: (Omit<ButtonSpec, 'onPress'> & { onPress?: () => unknown })[] | null;
  backgroundColor?: QorViewProps['bgColor'];
}) {
  // Null, undefined and an empty list all draw nothing, so the bar's fixed height isn't reserved.
  if (!buttons?.length) return null;
  return (
    <QorView bgColor={backgroundColor} style={styles.group}>
      {buttons.map((spec, index) => (
        <View key={spec.testID ?? spec.text ?? index} style={styles.share}>
          <QorButton {...spec} />
        </View>
      ))}
    </QorView>
  );
});

/**
 * The room style adds 7 above and below the content's minimum of 44, so a normal button takes at
 * least 58 in height; a button inside a text field goes without that margin. The outline lies over
 * the whole button and must let presses through.
 */
const styles = StyleSheet.create({
  room: { marginVertical: 7 },
  pressed: {
    transform: [{ scale: 0.95 }],
    transitionProperty: 'transform',
    transitionDuration: `${BUTTON_SCALE_DURATION}ms`,
  },
  released: {
    transform: [{ scale: 1 }],
    transitionProperty: 'transform',
    transitionDuration: '250ms',
    transitionTimingFunction: 'cubic-bezier(0.3, 1.8, 0.5, 1)',
  },
  area: { overflow: 'hidden' },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    flexGrow: 1,
    minHeight: 44,
  },
  label: { marginHorizontal: 5 },
  // Some of them count down, and have to be read.
  disabled: { opacity: 0.8 },
  outline: { borderWidth: 1, pointerEvents: 'none' },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: Const.topBarHeaderHeight,
    paddingHorizontal: Const.screenPaddingHorizontal,
  },
  share: { flex: 1, minWidth: 0 },
});
