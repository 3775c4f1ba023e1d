import { Const } from '@/foundation';
import { DeviceInfo } from '@/native';

/** A size of letters that grows with those that the person has set on the phone, as far as the layouts hold it. */
export const scaled = (size: number) =>
  `min(${size / DeviceInfo.usualFontSize}rem, ${size * Const.maxFontSize}px)` as unknown as number;
