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

type Background = keyof ReturnType<typeof getTheme>['background'];

export interface QorViewProps extends Omit<ViewProps, 'style'> {
  bgColor?: Background | 'transparent';
  brColor?: Background;
  customBgColor?: string;
  customBrColor?: string;
  borderWidth?: number;
  style?: StyleProp<ViewStyle>;
  onPress?: (() => void) | undefined;
  activeOpacity?: number;
  disabled?: boolean;
  testId?: string | undefined;
  children?: ReactNode;
  ref?: Ref<ViewInstance>;
}

const namedBackgrounds = new Set(
  'background surface active level1 level2 level3 level4 level5 level6 transparent receiptOpacity orangeTint redTint semanticRed gray200'.split(
    ' ',
  ),
);
const namedBorders = new Set('level1 level2 level3 level4 level5 level7 receipt splash'.split(' '));

/** The themed box that screens and components are built from. */
export const QorView = observer(function QorView({
  bgColor = 'background',
  brColor,
  customBgColor,
  customBrColor,
  borderWidth = 1,
  style,
  onPress,
  activeOpacity = 1,
  testId,
  ...rest
}: QorViewProps) {
  const { background } = getTheme();
  const named = (name: string) => background[name as Background] as string | undefined;

  const backgroundColor =
    customBgColor && !namedBackgrounds.has(customBgColor)
      ? customBgColor
      : bgColor === 'transparent'
        ? undefined
        : named(customBgColor ?? bgColor);
  const borderColor = customBrColor
    ? namedBorders.has(customBrColor)
      ? named(customBrColor)
      : customBrColor
    : brColor && named(brColor);

  const own = StyleSheet.flatten(style) as ViewStyle | undefined;
  const look: ViewStyle = {
    // Browsers have no elevation, only shadows.
    ...(own?.elevation && {
      shadowOffset: { width: 0, height: own.elevation / 2 },
      shadowOpacity: 0.5,
      shadowRadius: own.elevation,
    }),
    ...own,
    ...(own?.elevation && { shadowColor: background.shadow }),
    ...(backgroundColor && { backgroundColor }),
    ...(borderColor && { borderColor, borderWidth }),
  };

  if (!onPress) return <View {...rest} testID={testId} style={look} />;
  return (
    <Pressable
      role="button"
      {...rest}
      testID={testId}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && { opacity: activeOpacity }]}
    />
  );
});
