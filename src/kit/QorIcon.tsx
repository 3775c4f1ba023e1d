import { observer } from 'mobx-react';
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Fonts, Icons, getTheme } from '@/foundation';
import { QorView, type QorViewProps } from './QorView';
import { asClasses } from './asClasses';
import { readable } from './readable';
import { scaled } from './scaled';

const codes = new Set(Object.values(Icons).flatMap((code) => (typeof code === 'string' ? code : Object.values(code))));

/** Groups have icons that other people have chosen. A code that the font doesn't have gets a plain one. */
const glyphOf = (code: string) => String.fromCodePoint(Number.parseInt(codes.has(code) ? code : Icons.shapes, 16));

type TextColor = keyof ReturnType<typeof getTheme>['text'];

/** A glyph of the icon font, given by its character. Screen readers skip it: the control needs a name of its own. */
export const QorIcon = observer(function QorIcon({
  icon,
  size = 14,
  color,
  dynamicColor,
  keepsColor = false,
  style,
}: {
  icon: string;
  size?: number;
  color?: string;
  dynamicColor?: TextColor;
  /** See `QorText`. */
  keepsColor?: boolean;
  style?: StyleProp<TextStyle>;
}) {
  const { text } = getTheme();
  const ownColor = dynamicColor ? text[dynamicColor] : (color ?? text.primary);
  return (
    <Text
      aria-hidden
      selectable={false}
      style={[
        styles.glyph,
        asClasses<TextStyle>({
          fontSize: scaled(size),
          lineHeight: scaled(size),
          color: keepsColor ? ownColor : readable(ownColor, size),
        }),
        style,
      ]}
    >
      {glyphOf(icon)}
    </Text>
  );
});

/** An icon in a tinted circle. */
export const QorCircleIconView = observer(function QorCircleIconView({
  icon,
  size = 33,
  color,
  diameter = 80,
  bgColor = 'redTint',
  style,
}: {
  icon: string;
  size?: number;
  color?: string;
  diameter?: number;
  bgColor?: QorViewProps['bgColor'];
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <QorView
      bgColor={bgColor}
      style={[styles.circle, { borderRadius: diameter, width: diameter, height: diameter }, style]}
    >
      <QorIcon icon={icon} size={size} color={color ?? getTheme().text.error} />
    </QorView>
  );
});

const styles = StyleSheet.create({
  glyph: { fontFamily: Fonts.Icon, textAlign: 'center' },
  circle: { alignItems: 'center', justifyContent: 'center', marginBottom: 15 },
});
