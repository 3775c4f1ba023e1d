/*
 * Gives an Animated.View the theme's background and border colours, looked up by name at each
 * render. The remaining props pass straight through.
 */
import { observer } from 'mobx-react';
import type { ComponentProps } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { getTheme } from '@/foundation';
import { type QorViewProps, shadowsOf } from './QorView';

/**
 * Names only, without transparent, because each one is used as a key into the theme's background
 * palette.
 */
type Background = Exclude<QorViewProps['bgColor'], 'transparent' | undefined>;

/** A themed box whose style can be animated. */
export const QorAnimatedView = observer(function QorAnimatedView({
  bgColor = 'surface',
  brColor = 'level4',
  style,
  ...rest
}: ComponentProps<typeof Animated.View> & { bgColor?: Background; brColor?: Background }) {
  const { background } = getTheme();
  const look = { backgroundColor: background[bgColor] as string, borderColor: background[brColor] as string };
  const { below, above } = shadowsOf(style as StyleProp<ViewStyle>);
  // The theme colours come last, so colours in the caller's style don't replace them.
  return <Animated.View {...rest} style={[below, style, above, look]} />;
});
