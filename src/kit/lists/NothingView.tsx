/*
 * Lays out a picture for the light or dark theme, a title, a text and an optional button in one
 * centred column. It keeps no state: what a press does is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { Const } from '@/foundation';
import { QorButton } from '../QorButton';
import { QorImage } from '../QorImage';
import { QorText } from '../QorText';

/** Stands where there is nothing to show yet: a picture, why that is so, and a button that changes it. A sheet has its own. */
export const NothingView = ({
  picture,
  title,
  text,
  button,
  icon,
  onPress,
  testId,
  buttonTestId,
}: {
  picture: { light: string; dark: string };
  title: string;
  text: string;
  /**
   * Decides whether there is a button at all: without this text `icon`, `onPress` and
   * `buttonTestId` have no effect.
   */
  button?: string;
  icon?: string;
  onPress?: () => void;
  testId?: string;
  buttonTestId?: string;
}) => (
  <View testID={testId} style={styles.view}>
    <QorImage svg={picture.light} svgDark={picture.dark} style={styles.picture} />
    <QorText fontWeight="semiBold" style={styles.centred}>
      {title}
    </QorText>
    <QorText isSecondary numberOfLines={3} style={styles.centred}>
      {text}
    </QorText>
    {button && (
      <QorButton
        size="small"
        text={button}
        endIcon={icon}
        {...(buttonTestId && { testID: buttonTestId })}
        onPress={onPress}
        style={styles.button}
      />
    )}
  </View>
);

/**
 * The picture's size is worked out once, when the module loads: a screen width of 400 gives 200 by
 * 144.
 */
const styles = StyleSheet.create({
  view: { alignItems: 'center', gap: 6, paddingVertical: 10 },
  picture: { width: Const.screenWidth * 0.5, height: Const.screenWidth * 0.36 },
  centred: { textAlign: 'center' },
  button: { minWidth: 160, marginTop: 6 },
});
