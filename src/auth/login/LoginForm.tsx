import { observer } from 'mobx-react';
import { Component } from 'react';
import { TestIds, i18n } from '@/foundation';
import { Sending } from '@/model/Sending';
import { type ReleasedLogin, getInternetCredentialsUtil } from '@/services';
import { BiometricLoginButton } from './BiometricLoginButton';

/** The code of a login for which the person has closed the prompt. They know why it failed. */
export const CANCELLED = '-2';

interface Props {
  /** How the phone checks who holds it. Without it there is no button. */
  biometricType: string | null | undefined;
  loginHandler: (released: ReleasedLogin) => Promise<unknown>;
  onLoginSuccess: (result: unknown) => void;
  onLoginFailed: (failure: unknown) => void;
}

/** The button that logs in a person who has signed up on this phone. */
export const LoginForm = observer(
  class LoginForm extends Component<Props> {
    login = new Sending(
      async () => {
        const released = await getInternetCredentialsUtil(i18n.authScreen.biometricTitle);
        if (!released) throw { errorCode: CANCELLED };
        if (!released.username) throw {};
        return this.props.loginHandler(released);
      },
      { mayRepeat: true },
    );

    getUserCredentials = async () => {
      const outcome = await this.login.start();
      if (outcome?.state === 'sent') this.props.onLoginSuccess(outcome.proof);
      else if (outcome) this.props.onLoginFailed(outcome.failure);
    };

    override render() {
      const { biometricType } = this.props;
      if (!biometricType) return null;
      const { id } = TestIds.AuthScreen.LoginForm.LoginButton;
      return <BiometricLoginButton biometricType={biometricType} testId={id} onPress={this.getUserCredentials} />;
    }
  },
);
