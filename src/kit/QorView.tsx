import { observer } from 'mobx-react';
import type { ReactNode, Ref } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewInstance,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { getTheme } from '@/foundation';
import { asClasses } from './asClasses';

type Background = keyof ReturnType<typeof getTheme>['background'];

export interface QorViewProps extends Omit<ViewProps, 'style'> {
  bgColor?: Background | 'transparent';
  brColor?: Background;
  /** A colour, or its name in the palette. */
  customBgColor?: string;
  customBrColor?: string;
  borderWidth?: number;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** Says what a press does, where the box holds buttons of its own: one button can't lie in another one. */
  pressLabel?: string;
  activeOpacity?: number;
  disabled?: boolean;
  testId?: string;
  children?: ReactNode;
  ref?: Ref<ViewInstance>;
}

/** Browsers have no elevation, only shadows. Their colour is the theme's, whatever the style says. */
export function shadowsOf(style: StyleProp<ViewStyle>) {
  const { elevation } = (StyleSheet.flatten(style) ?? {}) as ViewStyle;
  if (!elevation) return {};
  const shadow = { shadowOffset: { width: 0, height: elevation / 2 }, shadowOpacity: 0.5, shadowRadius: elevation };
  return { below: shadow, above: { shadowColor: getTheme().background.shadow } };
}

/** The themed box that screens and components are built from. */
export const QorView = observer(function QorView({
  bgColor = 'background',
  brColor,
  customBgColor,
  customBrColor,
  borderWidth = 1,
  style,
  onPress,
  pressLabel,
  activeOpacity = 1,
  testId,
  children,
  ...rest
}: QorViewProps) {
  const background: Partial<Record<string, string | string[]>> = getTheme().background;
  const colorOf = (name: string) => (background[name] ?? name) as string;
  // A box that is transparent stays so, whatever colour of the palette is named beside that.
  const isClear = bgColor === 'transparent' && (!customBgColor || customBgColor in background);
  const backgroundColor = isClear ? undefined : (customBgColor ?? bgColor);
  const borderColor = customBrColor ?? brColor;

  const shadows = shadowsOf(style);
  const look = asClasses<ViewStyle>({
    ...shadows.below,
    ...(StyleSheet.flatten(style) as ViewStyle | undefined),
    ...shadows.above,
    ...(backgroundColor && { backgroundColor: colorOf(backgroundColor) }),
    ...(borderColor && { borderColor: colorOf(borderColor), borderWidth }),
  });

  if (!onPress) {
    return (
      <View {...rest} testID={testId} style={look}>
        {children}
      </View>
    );
  }
  return (
    <Pressable
      {...(pressLabel ? { tabIndex: -1 } : { role: 'button' })}
      {...rest}
      testID={testId}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && { opacity: activeOpacity }]}
    >
      {pressLabel && (
        <Pressable role="button" aria-label={pressLabel} onPress={onPress} style={StyleSheet.absoluteFill} />
      )}
      {children}
    </Pressable>
  );
});
