import { observer } from 'mobx-react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getThemeName, Const } from '@/foundation';

export interface QorImageProps {
  png?: string;
  pngDark?: string;
  svg?: string;
  svgDark?: string;
  style?: StyleProp<ImageStyle>;
  resizeMode?: 'cover' | 'contain';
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
    <View testID={testId} style={[styles.frame, style as ViewStyle]}>
      <img
        src={uri}
        alt={accessibilityLabel ?? ''}
        draggable={false}
        // Browsers draw a torn page for a picture that doesn't come.
        onError={({ currentTarget }) => (currentTarget.style.opacity = '0')}
        onLoad={({ currentTarget }) => (currentTarget.style.opacity = '1')}
        style={{ ...fill, objectFit: resizeMode }}
      />
    </View>
  );
});

// The `Image` of react-native-web measures each picture, which makes long lists slow.
const fill = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const;
const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
