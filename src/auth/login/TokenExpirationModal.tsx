/*
 * Fills the sheet that TokenExpirationUtils opens when a renewal of the login hasn't succeeded. A
 * press on the button calls onLogin, for which loginAgain closes the sheet and opens the prompt
 * once more. Leaving the app is a button of the sheet itself and not drawn here.
 */
import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Images, TestIds, i18n } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { AlertModal } from '../AlertModal';
import { BiometricLoginButton } from './BiometricLoginButton';
import { useAvailableDevices } from './useAvailableDevices';

/** What the sheet says when the server no longer takes the login. */
export const TokenExpirationModal = observer(function TokenExpirationModal({ onLogin }: { onLogin: () => void }) {
  const { bioType, reason } = useAvailableDevices();
  // The effect depends on reason alone, so the alert opens when a reason turns up or changes, not
  // at every render.
  useEffect(() => {
    // Without a way to prove who they are, people can only leave.
    if (reason) AlertModal.show(reason);
  }, [reason]);
  return (
    <View style={styles.body}>
      <QorImage svg={Images.alert} style={styles.picture} />
      <QorText numberOfLines={4} style={styles.text}>
        {i18n.errors.tokenExpirationMessage}
      </QorText>
      <View style={styles.button}>
        <BiometricLoginButton
          biometricType={bioType}
          testId={TestIds.tokenExpirationModal.biometricLoginButton.id}
          onPress={onLogin}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal, paddingTop: 30 },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center', marginVertical: 20 },
  button: { alignSelf: 'stretch' },
});
