/*
 * Paints a box with a CSS linear gradient. The name of a colour set is turned into a list of
 * colour stops from the current theme, and the stops are joined into the background image, which
 * is placed after the caller's style and so wins over it.
 */
import { observer } from 'mobx-react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Const, getTheme, getThemeName } from '@/foundation';

function colorsOf(set: string | undefined): string[] {
  const { background, set3Gradient: five, shadowColors: shadow, general } = getTheme();
  switch (set) {
    case 'set1':
      return ['#00000000', background.level3, '#00000000'];
    case 'set2':
      return [five.one, five.two, five.three, five.four, five.five];
    case 'set3': {
      const { blackOpacityOne: one, blackOpacityTwo: two, blackOpacityThree: three } = shadow;
      // The stops mirror around the third opacity, so both ends fade out alike.
      return ['transparent', one, two, three, two, one, 'transparent'];
    }
    case 'set4':
      // The appended 55 is an alpha of about one third, so level3 has to be a six-digit hex
      // colour.
      return [general.gradiantShadowFirst, general.gradiantShadowSecond, `${background.level3}55`];
    default:
      // A missing or unknown set name ends here.
      return [background.background, getThemeName() === Const.theme.light ? background.level4 : background.level3];
  }
}

/** A linear gradient in one of the palette's colour sets, from top to bottom unless it has an angle. */
export const GradientView = observer(function GradientView({
  colorSet,
  angle,
  style,
}: {
  colorSet?: string;
  angle?: number;
  style?: StyleProp<ViewStyle>;
}) {
  const gradient = `linear-gradient(${angle || 180}deg, ${colorsOf(colorSet).join(', ')})`;
  return <View style={[style, { backgroundImage: gradient }]} />;
});
