/*
 * Draws a login button whose icon and text loginLook picks for the biometry type, and leaves the
 * login itself to onPress.
 */
import { observer } from 'mobx-react';
import { QorButton } from '@/kit/QorButton';
import { loginLook } from './loginLook';

export const BiometricLoginButton = observer(function BiometricLoginButton({
  biometricType,
  onPress,
  testId,
}: {
  biometricType: string | null | undefined;
  onPress: () => void;
  testId?: string;
}) {
  const { icon, text } = loginLook(biometricType);
  return <QorButton startIcon={icon} text={text} onPress={onPress} {...(testId && { testID: testId })} />;
});
