import { Const } from '@/foundation';

/** A size of letters that grows with those that the person set in the browser, as far as the layouts hold it. */
export const scaled = (size: number) => `min(${size / 16}rem, ${size * Const.maxFontSize}px)` as unknown as number;
