/*
 * Starts the app: the screen class sets off work whose result it doesn't need, and MainContent
 * gathers what its hooks report about VPN, network, device and login. Those answers feed
 * startState, whose result picks the introduction or a form of the splash. Effects act on the same
 * answers beside it: they start the login, open the home tabs or send people on to the sign-up.
 */
import { observer } from 'mobx-react';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppUtils, config, i18n, isE2EMocked } from '@/foundation';
import { useAppStateWithCallback } from '@/model/useAppStateWithCallback';
import { CrashReporter, warn } from '@/native';
import { BaseScreen, Screens } from '@/shell';
import { AlertModal } from './AlertModal';
import { CarouselOnBoarding } from './start/CarouselOnBoarding';
import { SplashComponent, type SplashHandle } from './start/SplashComponent';
import { TokenExpirationUtils } from './login/TokenExpirationUtils';
import { confirmToReSignup } from './login/confirmToReSignup';
import { _setServerAddress } from './server/serverAddress';
import { removeOpenNationalId } from './start/removeOpenNationalId';
import { startState } from './start/startState';
import { useAvailableDevices } from './login/useAvailableDevices';
import { useLoggedInUseCheck } from './start/useLoggedInUseCheck';
import { useLoginFlow } from './login/useLoginFlow';
import { useTrustedUserNetInfo } from './start/useTrustedUserNetInfo';
import { useUpdateStatus } from './update/useUpdateStatus';
import { useVpnDetector } from './start/useVpnDetector';

const startCrashReporter = () => {
  if (!isE2EMocked) CrashReporter.init(config.SENTRY_DSN);
};

const signUp = (props?: { englishFlow: true }) => BaseScreen.current?.resetToScreen({ screen: Screens.auth, props });

/** The first screen: it finds out who is there, and shows the login or the introduction. */
export const WelcomeScreen = observer(
  class WelcomeScreen extends BaseScreen {
    override componentDidMount() {
      // None of the three is waited for, and a failed removal is only warned about, so it can't
      // hold up the screen. The last one registers the handler that renews an expired login.
      void _setServerAddress();
      removeOpenNationalId().catch(warn);
      TokenExpirationUtils.watch();
    }

    override render() {
      return (
        <View style={styles.whole}>
          <MainContent />
        </View>
      );
    }
  },
);

const MainContent = observer(function MainContent() {
  const splash = useRef<SplashHandle>(null);
  const sentToEmail = useRef(false);
  const [isInSettings, setIsInSettings] = useState(false);

  const { isLocal, isVpnActive, internetRequired, runVpnChecker, updateLocalByParent } = useVpnDetector();
  const { isTrustedUser, isInternetConnected, initUserTrust } = useTrustedUserNetInfo(
    runVpnChecker,
    updateLocalByParent,
  );
  const { isUserLoggedIn } = useLoggedInUseCheck();
  const { isDeviceSafe, reason } = useAvailableDevices();
  const { loginSuccesfully, isRefused, failure, needToResignUp, isAsking, isLoginLoading, startLogin } = useLoginFlow();
  const { callServiceUpdate } = useUpdateStatus({ isUserLoggedIn, startLogin });
  useAppStateWithCallback({
    onForeground() {
      setIsInSettings(false);
      void initUserTrust();
    },
  });

  useEffect(() => {
    // isLocal is compared with false, so a value that isn't known yet sends nobody away. The ref
    // allows this once in the life of the component, even if VPN or network change back and forth.
    if (!isVpnActive && isLocal === false && !isUserLoggedIn && !internetRequired && !sentToEmail.current) {
      sentToEmail.current = true;
      signUp({ englishFlow: true });
    }
  }, [isVpnActive, isLocal, internetRequired, isUserLoggedIn]);

  // Runs at the start and again whenever the connection changes. callServiceUpdate has to keep its
  // identity between renders, or this would run after each of them.
  useEffect(() => {
    startCrashReporter();
    void callServiceUpdate();
  }, [isInternetConnected, callServiceUpdate]);

  useEffect(() => {
    if (needToResignUp) confirmToReSignup(signUp);
  }, [needToResignUp]);

  useEffect(() => {
    if (isDeviceSafe === false && reason) AlertModal.show(reason);
  }, [isDeviceSafe, reason]);

  useEffect(() => {
    // React sets refs before it runs effects, so a splash drawn in the same render can be animated
    // already. The login is handed over as the callback of that animation.
    if (isUserLoggedIn && !isVpnActive) splash.current?.startAnimation(() => void startLogin());
  }, [isUserLoggedIn, isVpnActive, startLogin]);

  useEffect(() => {
    if (loginSuccesfully) BaseScreen.current?.resetToHomeScreen();
  }, [loginSuccesfully]);

  // All cases but ONBOARDING return a SplashComponent in the same place, so React keeps one
  // instance and changes its props. In the cases that pass no ref, splash.current is null.
  switch (startState({ isLocal, isVpnActive, isInternetConnected, isUserLoggedIn, isTrustedUser })) {
    case 'ONBOARDING':
      return <CarouselOnBoarding />;
    case 'LOGGED_IN':
      return (
        <SplashComponent
          ref={splash}
          // Until the home tabs are there, a button would only ask again.
          loading={isLoginLoading || loginSuccesfully === true}
          isAsking={isAsking}
          reLogin={() => void startLogin()}
          failure={failure}
          signUpAgain={isRefused ? () => confirmToReSignup(signUp, i18n.authScreen.lostLogin) : undefined}
        />
      );
    case 'VPN_BLOCKED':
      return <SplashComponent ref={splash} blockByVpn={Boolean(isVpnActive)} showLoginIcon={false} />;
    case 'INTERNET_REQUIRED':
      return (
        <SplashComponent
          loading={isInSettings}
          showLoginIcon={isInSettings}
          actionButton={() => {
            // The splash shows as loading while the person is in the settings. Their return clears
            // the flag in onForeground, which then calls initUserTrust.
            setIsInSettings(true);
            void AppUtils.openAppSettings();
          }}
        />
      );
    case 'TRUSTED_RETRY':
      return <SplashComponent showLoginIcon={false} tryAgain={() => void runVpnChecker()} />;
    default:
      return <SplashComponent showLoginIcon={false} />;
  }
});

const styles = StyleSheet.create({ whole: { flex: 1 } });
