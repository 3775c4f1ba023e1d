/** Until a face has been loaded, the phone's own letters stand in: a browser left to itself takes ones with serifs. */
const face = (name: string) => `${name}, system-ui, sans-serif`;

/** The type faces by the names under which fonts.css installs them. */
export const Fonts = {
  Light: face('Vazirmatn-FD-Light'),
  Regular: face('Vazirmatn-FD-Regular'),
  SemiBold: face('Vazirmatn-FD-SemiBold'),
  ExtraBold: face('Vazirmatn-FD-ExtraBold'),
  RegularEngDigit: face('Vazirmatn-Regular-eng-digit'),
  SemiBoldEngDigit: face('Vazirmatn-SemiBold-eng-digit'),
  Icon: 'Zef_Icons',
} as const;
