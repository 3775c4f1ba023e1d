import { Metrics } from '@/foundation';
import { DeviceInfo } from '@/native';

/** Fields that stand below each other are equally high, whatever is chosen or typed in them. */
export const FIELD_HEIGHT = 55;

/** The rows of lists and of bottom sheets are drawn in the same sizes. */
export const MODAL_ICON_SIZE = 25;
export const MODAL_TITLE_SIZE = Metrics.fontSize.Base;
export const MODAL_CAPTION_SIZE = Metrics.fontSize.Base;

/** The size of short names that have one line and little room. They grow with the letters of the phone, so they begin smaller. */
export function textSize() {
  const { M, S, XS } = Metrics.fontSize;
  const { fontScale } = DeviceInfo;
  if (fontScale <= 1) return M;
  return fontScale < 1.14 ? S : XS;
}
