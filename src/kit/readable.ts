import type { ColorValue } from 'react-native';
import { getTheme } from '@/foundation';

/** Icons from this size on are pictures. */
const LARGE = 40;

/**
 * The green, the orange and the yellow of the palette are made for areas: letters and thin icons in them are too pale to read
 * on a light ground. Texts and icons take the darker ones in their place, so components can name the usual colour.
 */
export function readable<Color extends ColorValue>(color: Color, size = 0) {
  const { text, general, background, inAppNotification } = getTheme();
  if (size >= LARGE) return color;
  if (color === general.primary || color === text.success) return text.darkSuccess;
  const pale: ColorValue[] = [general.alertI, background.orange, inAppNotification.warning];
  return pale.includes(color) ? text.secondWarning : color;
}
