/** The type faces by the names under which fonts.css installs them. */
export const Fonts = {
  Light: 'Vazirmatn-FD-Light',
  Regular: 'Vazirmatn-FD-Regular',
  SemiBold: 'Vazirmatn-FD-SemiBold',
  ExtraBold: 'Vazirmatn-FD-ExtraBold',
  RegularEngDigit: 'Vazirmatn-Regular-eng-digit',
  SemiBoldEngDigit: 'Vazirmatn-SemiBold-eng-digit',
  Icon: 'Zef_Icons',
} as const;
