import { Metrics } from '@/foundation';

/** The rows of lists and of bottom sheets are drawn in the same sizes. */
export const MODAL_ICON_SIZE = 25;
export const MODAL_TITLE_SIZE = Metrics.fontSize.Base;
export const MODAL_CAPTION_SIZE = Metrics.fontSize.Base;
