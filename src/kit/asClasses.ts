import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

/** More than the app's texts and boxes have together. Beyond it a style must be one that changes all the time. */
const MOST = 2000;
const known = new Map<string, object | undefined>();

/**
 * A style that was put together while drawing. From its second use on it comes as classes: browsers draw long lists sooner
 * with them, but take longer for each new one.
 */
export function asClasses<Style extends TextStyle | ViewStyle>(style: Style): Style {
  const key = JSON.stringify(style);
  const classes = known.get(key);
  if (classes) return classes as Style;
  if (known.has(key)) {
    const { look } = StyleSheet.create({ look: style });
    known.set(key, look);
    return look;
  }
  if (known.size < MOST) known.set(key, undefined);
  return style;
}
