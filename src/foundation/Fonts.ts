/** Until a font has been loaded, the phone's own font is shown. Without `system-ui`, browsers would choose one with serifs. */
const face = (name: string) => `${name}, system-ui, sans-serif`;

/** The fonts, by the names that `fonts.css` gives them. */
export const Fonts = {
  Light: face('Vazirmatn-FD-Light'),
  Regular: face('Vazirmatn-FD-Regular'),
  SemiBold: face('Vazirmatn-FD-SemiBold'),
  ExtraBold: face('Vazirmatn-FD-ExtraBold'),
  RegularEngDigit: face('Vazirmatn-Regular-eng-digit'),
  SemiBoldEngDigit: face('Vazirmatn-SemiBold-eng-digit'),
  Icon: 'Zef_Icons',
} as const;
