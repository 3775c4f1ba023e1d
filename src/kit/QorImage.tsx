import { observer } from 'mobx-react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { getThemeName, Const } from '@/foundation';

export interface QorImageProps {
  png?: string | undefined;
  pngDark?: string | undefined;
  svg?: string | undefined;
  svgDark?: string | undefined;
  style?: StyleProp<ImageStyle>;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  testId?: string;
  /** What the picture says, where it says something that no text beside it does. */
  accessibilityLabel?: string;
}

/** A picture with a light and a dark form. */
export const QorImage = observer(function QorImage({
  png,
  pngDark,
  svg,
  svgDark,
  style,
  resizeMode = 'contain',
  testId,
  accessibilityLabel,
}: QorImageProps) {
  const dark = getThemeName() !== Const.theme.light;
  const uri = png ? (dark && pngDark) || png : (dark && svgDark) || svg;
  if (!uri) return null;
  return (
    <Image
      source={{ uri }}
      resizeMode={resizeMode}
      style={style}
      testID={testId}
      accessibilityLabel={accessibilityLabel}
      aria-hidden={!accessibilityLabel}
    />
  );
});
