/**
 * Holds the shared design constants: font weights as strings, and font sizes, paddings and corner
 * radii as numbers. The pair helper takes the vertical value first, so pair(11, 15) gives vertical
 * 11 and horizontal 15; swapping the arguments still compiles. The closing "as const" makes the
 * literals exact read-only types, while the two values inside a pair stay typed as plain numbers.
 */
const pair = (vertical: number, horizontal: number) => ({ vertical, horizontal });

/** Sizes in points. */
export const Metrics = {
  fontWeight: { light: '200', regular: '400', semiBold: '600', extraBold: '800' },
  fontSize: { XXS: 8, XS: 10, S: 12, M: 14, Base: 15, L: 18, XL: 20, '2XL': 22, '3XL': 24, '4XL': 26, '5XL': 28 },
  padding: {
    screen: pair(15, 15),
    input: pair(11, 15),
    picker: pair(15, 16),
    button: { medium: pair(15, 15), small: pair(10, 10) },
    card: { medium: pair(8, 8) },
  },
  radius: { card: 20, input: 8, button: 8, L: 16, M: 12, S: 8 },
} as const;
