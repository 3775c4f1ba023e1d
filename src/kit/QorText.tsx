import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Fonts, Metrics, StringUtils, getTheme, Language } from '@/foundation';
import { Locale } from '@/native';
import { asClasses } from './asClasses';
import { Fitted } from './Fitted';
import { Marquee } from './Marquee';
import { readable } from './readable';
import { scaled } from './scaled';
import { css } from './css';

type TextColor = keyof ReturnType<typeof getTheme>['text'];

export interface QorTextProps {
  children?: ReactNode;
  fontWeight?: 'light' | 'regular' | 'semiBold' | 'extraBold';
  isSecondary?: boolean;
  color?: TextColor;
  /** Draws a pale green or orange as it is, for a button or a chip, whose shape says enough. */
  keepsColor?: boolean;
  style?: StyleProp<TextStyle>;
  hasEnglish?: boolean;
  numberOfLines?: number;
  /** Cuts off what doesn't fit on one line. Without it such a line moves, which is too much for a long list. */
  isCut?: boolean;
  adjustsFontSizeToFit?: boolean;
  allowFontScaling?: boolean;
  testId?: string;
  /** With its level: people who listen to a screen jump from heading to heading. */
  role?: 'heading';
  'aria-level'?: number;
}

const faces = { light: Fonts.Light, regular: Fonts.Regular, semiBold: Fonts.SemiBold, extraBold: Fonts.ExtraBold };
/** In the others, a Latin digit looks like a Persian one. */
const facesForLatinDigits = { ...faces, regular: Fonts.RegularEngDigit, semiBold: Fonts.SemiBoldEngDigit };
const outside = [
  'margin',
  'marginHorizontal',
  'marginVertical',
  'marginStart',
  'marginEnd',
  'width',
  'maxWidth',
  'flex',
  'flexShrink',
  'minWidth',
] as const;

/** Nobody reads more than this. Longer texts, which somebody else may have sent to do harm, would stop the phone. */
const LONGEST = 5000;

/** Only the name "CVV2" keeps its digit. */
const inPersian = (text: string) => StringUtils.convertToPersianString(text).replaceAll('CVV۲', 'CVV2');

/**
 * The kit's text: Persian digits, a face by weight, and semi-bold runs between "~~" marks. English texts have the phone's own
 * font, in one weight.
 */
export const QorText = observer(function QorText({
  children,
  fontWeight = 'regular',
  isSecondary = false,
  color,
  keepsColor = false,
  style,
  hasEnglish = false,
  numberOfLines = 2,
  isCut = false,
  adjustsFontSizeToFit = false,
  allowFontScaling = true,
  testId,
  ...rest
}: QorTextProps) {
  const { text } = getTheme();
  const {
    fontWeight: _weight,
    fontStyle: _slant,
    fontFamily: _family,
    fontSize = Metrics.fontSize.Base,
    ...own
  } = StyleSheet.flatten(style) ?? {};
  const plainFace = hasEnglish || Language.isEnglish;

  const content = (Array.isArray(children) ? children.join('') : String(children ?? ''))
    .slice(0, LONGEST)
    .split('~~')
    .map((run, index) => {
      const words = hasEnglish ? run : inPersian(run);
      // Only marked runs get an element of their own. Fewer elements keep long lists fast.
      if (index % 2 === 0 || plainFace) return words;
      return (
        <Text key={index} style={{ fontFamily: Fonts.SemiBold }}>
          {words}
        </Text>
      );
    });

  const ownFaces = String(children).includes('CVV2') ? facesForLatinDigits : faces;
  const ownColor = color ? text[color] : (own.color ?? (isSecondary ? text.secondary : text.primary));
  const look: TextStyle = {
    // Otherwise a line of Latin letters would be aligned to the left.
    textAlign: Locale.direction === 'rtl' ? 'right' : 'left',
    // Avoids a last line with a single word. A text that has to stay on one line would wrap by it.
    ...(numberOfLines !== 1 && css({ textWrap: own.textAlign === 'center' ? 'balance' : 'pretty' })),
    ...own,
    fontSize: allowFontScaling ? scaled(Number(fontSize)) : fontSize,
    ...(!plainFace && { fontFamily: ownFaces[fontWeight] ?? Fonts.Regular }),
    color: keepsColor ? ownColor : readable(ownColor, Number(fontSize)),
  };

  if (adjustsFontSizeToFit) {
    return (
      <Fitted>
        <Text {...rest} testID={testId} style={asClasses(look)}>
          {content}
        </Text>
      </Fitted>
    );
  }
  if (numberOfLines !== 1 || isCut) {
    return (
      <Text {...rest} testID={testId} numberOfLines={numberOfLines} style={asClasses(look)}>
        {content}
      </Text>
    );
  }
  const frame = Object.fromEntries(outside.filter((key) => own[key] !== undefined).map((key) => [key, own[key]]));
  for (const key of outside) delete look[key];
  return (
    <Marquee style={frame}>
      <Text {...rest} testID={testId} numberOfLines={1} style={asClasses(look)}>
        {content}
      </Text>
    </Marquee>
  );
});
