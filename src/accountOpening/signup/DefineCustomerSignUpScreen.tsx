/*
 * Lets the person choose a user name and password and sends them. A SignUp holds the fields, the
 * channels and the sending. The form writes to it, and this screen reads from it what to show.
 * Button and form both end in sendSignUpFormData. On success the screen gives way to the process
 * screen, and on failure it stays and shows a message.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Const, change, i18n, onlyHere, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { QorText } from '@/kit/QorText';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { QorScrollView } from '@/kit/lists/QorScrollView';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { SignUp, signUpFailure } from './SignUp';
import { UsernamePasswordForm } from './UsernamePasswordForm';

/** User name and password for the bank's own services, after its account was opened or the password forgotten. */
export const DefineCustomerSignUpScreen = observer(
  class DefineCustomerSignUpScreen extends BaseScreen<{ isForgetPass?: boolean }> {
    /**
     * A missing prop becomes false, which means a first sign-up. The choice is made once, for the
     * life of the screen.
     */
    signUp = new SignUp(this.props.isForgetPass === true);

    override componentDidMount() {
      void this.signUp.channels.refresh();
    }

    sendSignUpFormData = async () => {
      // The form calls this too, and the disabled button doesn't guard that way in.
      if (!this.signUp.isComplete) return;
      // Taken before the await, because the person may be elsewhere by the time the answer comes.
      const tell = onlyHere(showNotification);
      const outcome = await this.signUp.sending.start();
      // The proof becomes the props of the process screen and so decides which page opens there.
      // If start() returns no outcome, nothing is shown and nothing moves.
      if (outcome?.state === 'sent') {
        const { proof: props } = outcome;
        this.giveWay(() => this.navigateTo({ screen: Screens.defineCustomer.processInProgress, props }));
      } else if (outcome) tell('error', signUpFailure(outcome.failure));
    };

    override render() {
      const { signUp } = this;
      const { isReset, sending, isComplete, hasInternetBank } = signUp;
      // Stays true after a success, so the form remains covered and the button disabled while the
      // screen gives way. Otherwise the same data could be sent twice.
      const isOver = sending.isSending || sending.state === 'sent';
      const texts = i18n.defineCustomer.usernamePassword;
      // The switch for the internet bank appears only at a first sign-up. It hands over its value
      // from before the tap, so that value is negated.
      return (
        <ScreenView
          title={isReset ? texts.titleForgetPass : texts.title}
          topBarNavigationType="close"
          footerButtons={[{ text: texts.button, disabled: isOver || !isComplete, onPress: this.sendSignUpFormData }]}
        >
          <QorScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            <QorText fontWeight="semiBold" numberOfLines={3} style={styles.description}>
              {isReset ? texts.descriptionForgetPass : texts.description}
            </QorText>
            <UsernamePasswordForm signUp={signUp} onSubmit={this.sendSignUpFormData} />
            {!isReset && (
              <CardView style={styles.option}>
                <QorSwitch
                  label={texts.signupOnInternetBank}
                  isOn={hasInternetBank}
                  onChange={(wasOn) => change<SignUp>(signUp, { hasInternetBank: !wasOn })}
                />
              </CardView>
            )}
          </QorScrollView>
          {isOver && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  description: { marginBottom: 16 },
  option: { marginTop: 8 },
});
