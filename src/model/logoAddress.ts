import { Const, getThemeName } from '@/foundation';

/** A company's or partner's logo in the current theme, as an address for images. A logo for the other theme wouldn't be seen. */
export function logoAddress({ logo, darkLogo }: { logo?: string; darkLogo?: string } = {}) {
  const shown = getThemeName() === Const.theme.light ? logo : darkLogo;
  return shown && `data:image/png;base64,${shown}`;
}
