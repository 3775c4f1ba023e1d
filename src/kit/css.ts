import type { CSSProperties } from 'react';
import type { TextStyle, ViewStyle } from 'react-native';

type Of<Styles, Key> = Key extends keyof Styles ? Styles[Key] : never;
type Style = { [Key in keyof CSSProperties | keyof TextStyle]?: Of<CSSProperties, Key> | Of<TextStyle, Key> };

/**
 * A style with values that only browsers know, such as `calc(…)`, `env(…)` or `position: 'sticky'`: the types of
 * react-native refuse them. Misspelt names and values are still refused here.
 */
export const css = (style: Style) => style as ViewStyle;
