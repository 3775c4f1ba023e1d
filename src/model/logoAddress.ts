import { Const, getThemeName } from '@/foundation';

/** A company's or partner's logo in the current theme, as an address for images. Some have none, or only the light one. */
export function logoAddress({ logo, darkLogo }: { logo?: string; darkLogo?: string } = {}) {
  const shown = (getThemeName() !== Const.theme.light && darkLogo) || logo;
  return shown && `data:image/png;base64,${shown}`;
}
