import { observer } from 'mobx-react';
import { type Ref, Suspense, lazy, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, Images, TestIds, config, getTheme, i18n } from '@/foundation';
import { css } from '@/kit/css';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { play } from '@/native';
import { loginLook } from '../login/loginLook';
import { useAvailableDevices } from '../login/useAvailableDevices';
import { useServerAddressTaps } from '../server/useServerAddressTaps';

const VPnErrorView = lazy(async () => ({ default: (await import('./VPnErrorView')).VPnErrorView }));

const white = '#ffffff';
/** The size at which the page shows the logo before any script has come. */
const smallLogo = 0.8;

export interface SplashHandle {
  startAnimation(callBack: () => void): void;
}

interface Props {
  ref?: Ref<SplashHandle>;
  blockByVpn?: boolean;
  loading?: boolean;
  /** The prompt for the login covers the lower half. */
  isAsking?: boolean;
  reLogin?: () => void;
  /** Why the last login failed. It stays until the next one. */
  failure?: string;
  /** Offered to a person who can't open the login on this phone any more. */
  signUpAgain?: () => void;
  showLoginIcon?: boolean;
  tryAgain?: () => void;
  actionButton?: () => void;
}

/** The logo, and under it the way to log in or to try again. */
export const SplashComponent = observer(function SplashComponent({
  ref,
  blockByVpn,
  loading,
  isAsking,
  reLogin,
  failure,
  signUpAgain,
  showLoginIcon = true,
  tryAgain,
  actionButton,
}: Props) {
  const logo = useRef<HTMLElement>(null);
  const [scale, setScale] = useState(smallLogo);
  const tap = useServerAddressTaps();
  const { bioType } = useAvailableDevices();

  useImperativeHandle(ref, () => ({
    async startAnimation(callBack) {
      const element = logo.current;
      setScale(1);
      await play(element, { from: { scale: smallLogo }, to: {}, duration: 500 });
      if (element?.isConnected) callBack();
    },
  }));

  const look = loginLook(bioType);
  return (
    <View style={[styles.whole, { backgroundColor: getTheme().background.splash }]}>
      <QorImage svg={Images.splashBackground} resizeMode="cover" style={StyleSheet.absoluteFill} />
      {blockByVpn ? (
        <Suspense>
          <VPnErrorView eng />
        </Suspense>
      ) : (
        <Pressable
          testID={TestIds.AuthScreen.splash.logo.id}
          tabIndex={config.IS_API_URL_CHANGEABLE ? 0 : -1}
          onPress={tap}
          style={[styles.logoArea, isAsking && styles.abovePrompt]}
        >
          <View ref={logo as never} role="heading" style={[styles.logo, { transform: [{ scale }] }]}>
            <QorImage svg={Images.logoWhite} accessibilityLabel="Zef" style={styles.mark} />
            <QorIcon icon={Icons.zefName} size={40} color={white} />
          </View>
        </Pressable>
      )}
      <View style={styles.foot}>
        {!blockByVpn &&
          showLoginIcon &&
          (loading ? (
            <Loading visible color={white} />
          ) : (
            <>
              {failure && (
                <View role="alert">
                  <QorText numberOfLines={4} style={styles.text}>
                    {failure}
                  </QorText>
                </View>
              )}
              <Action
                icon={failure ? Icons.refresh : look.icon}
                text={failure ? i18n.general.tryAgain : look.text}
                onPress={reLogin}
              />
              {signUpAgain && <Action text={i18n.authScreen.lostLogin.title} onPress={signUpAgain} />}
            </>
          ))}
        {!loading && (tryAgain ?? actionButton) && (
          <>
            <QorText numberOfLines={3} style={styles.text}>
              {i18n.exceptions.ERR_NETWORK_PERMISSION}
            </QorText>
            {tryAgain && <Action icon={Icons.refresh} text={i18n.general.tryAgain} onPress={tryAgain} />}
            {actionButton && <Action icon={Icons.settings} text={i18n.general.setting} onPress={actionButton} />}
          </>
        )}
      </View>
    </View>
  );
});

const Action = ({ icon, text, onPress }: { icon?: string; text: string; onPress?: () => void }) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.action, pressed && styles.pressed]}>
    {icon && <QorIcon icon={icon} size={25} color={white} />}
    <QorText fontWeight={icon ? 'semiBold' : 'regular'} style={styles.text}>
      {text}
    </QorText>
  </Pressable>
);

const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  logoArea: css({ marginBottom: 60, transitionProperty: 'transform', transitionDuration: '280ms' }),
  // Higher by half of the prompt, as far as a small phone has room for that.
  abovePrompt: css({ transform: 'translateY(max(-225px, 90px - 50dvh)) scale(0.6)' }),
  logo: { alignItems: 'center', gap: 15 },
  mark: { width: Const.screenWidth / 3, height: Const.screenWidth / 3 },
  foot: { position: 'absolute', bottom: 70, alignItems: 'center', width: '80%' },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 20,
  },
  pressed: { opacity: 0.6 },
  text: { color: white, textAlign: 'center' },
});
