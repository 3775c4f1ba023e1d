import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Images, TestIds, config } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { QorImage } from '@/kit/QorImage';
import { useTyping } from '@/native';
import { useServerAddressTaps } from '../server/useServerAddressTaps';

export const SHOW_FORM_DURATION = 500;
export const TOGGLE_LOGO_DURATION = 200;

/** The logo above the form. It is smaller while the keyboard needs the room. */
export const AuthLogoView = observer(function AuthLogoView({
  isStill = false,
  children,
}: {
  /** Shows a picture of the logo in place of the moving one. */
  isStill?: boolean;
  children: ReactNode;
}) {
  const typing = useTyping();
  const tap = useServerAddressTaps();

  return (
    <View style={styles.whole}>
      <Pressable
        testID={TestIds.AuthScreen.splash.logo.id}
        tabIndex={config.IS_API_URL_CHANGEABLE ? 0 : -1}
        onPress={tap}
        style={styles.logoArea}
      >
        {isStill ? (
          <QorImage svg={Images.logoBig} style={[styles.logo, typing && styles.small]} />
        ) : (
          <AnimationView source={Images.animations.logo} duration={800} style={[styles.logo, typing && styles.small]} />
        )}
      </Pressable>
      <View style={styles.form}>{children}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  whole: { flex: 1 },
  logoArea: { flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'center' },
  logo: {
    width: Const.screenWidth * 0.45,
    height: Const.screenWidth * 0.45,
    maxHeight: '100%',
    transitionProperty: 'width, height',
    transitionDuration: `${TOGGLE_LOGO_DURATION}ms`,
  },
  small: { width: Const.screenWidth * 0.18, height: Const.screenWidth * 0.18 },
  form: {
    paddingHorizontal: Const.screenPaddingHorizontal,
    animationKeyframes: { from: { opacity: 0 }, to: { opacity: 1 } },
    animationDuration: `${SHOW_FORM_DURATION}ms`,
  },
});
