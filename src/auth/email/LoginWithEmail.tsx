/*
 * Loads the English texts, the address of an earlier sign-in and the biometry type in one step,
 * then shows either the form or a button that unlocks. Both ways in, signIn for a typed address
 * and comeBack for a known one, pass through open and the one Sending in entry, and their failures
 * become messages there. After a success nothing is left to do here, because emailLogin replaces
 * the navigation root.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { i18n, Metrics, showNotification } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { ErrorView } from '@/kit/lists/ErrorView';
import { Load } from '@/model/Load';
import { Sending, declined } from '@/model/Sending';
import { getBiometryType, textOfFailure } from '@/services';
import { BiometricLoginButton } from '../login/BiometricLoginButton';
import { addressOf, comeBack, isEmail, prepareLogin, signIn } from './emailLogin';

/** The sign-in of groups that are kept on this phone alone. An e-mail address opens them, and no server is asked. */
export const LoginWithEmail = observer(
  class LoginWithEmail extends Component<object, { typed: string }> {
    override state = { typed: '' };
    /**
     * The three values arrive together, so once there is a value its texts can be relied on. An
     * undefined email means that no credential or no user was found, and leads to the form.
     */
    start = new Load(async () => ({ ...(await prepareLogin()), biometricType: await getBiometryType() }));
    /** Opens the groups, in the way that the person needs. */
    entry = new Sending(
      async (open: () => Promise<boolean>) => {
        // A false answer means that the groups weren't unlocked. Returning normally would count as
        // sent.
        if (!(await open())) throw declined;
      },
      { mayRepeat: true },
    );
    field = createRef<InstanceType<typeof QorTextInput>>();

    override componentDidMount() {
      void this.begin();
    }

    /** People who have signed in before get the prompt at once. If they close it, a button opens it again. */
    begin = async () => {
      await this.start.refresh();
      // After a failed load there is no value, so no prompt opens, and renderEntry offers begin as
      // the retry.
      const email = this.start.value?.email;
      if (email) await this.open(() => comeBack(email));
    };

    async open(entry: () => Promise<boolean>) {
      const outcome = await this.entry.start(entry);
      // No outcome, or one without a failure, passes silently.
      if (outcome && outcome.state !== 'sent' && outcome.failure) this.tell(textOfFailure(outcome.failure));
    }

    /** Under the field it stays until the address is changed. */
    tell(problem: string) {
      // The field exists only while the form is drawn. Somebody who comes back sees just the
      // button, so their problem goes into a notification.
      if (this.field.current) this.field.current.showError(problem);
      else showNotification('error', problem);
    }

    submit = () => {
      const { emailRequired, emailInvalid } = this.start.value!.texts;
      const email = addressOf(this.state.typed);
      // Spaces alone become an empty text and get emailRequired. "Abc " becomes "abc", which has
      // no @, and gets emailInvalid.
      if (isEmail(email)) void this.open(() => signIn(email));
      else this.tell(email ? emailInvalid : emailRequired);
    };

    override render() {
      return <View style={styles.whole}>{this.renderEntry()}</View>;
    }

    renderEntry() {
      const { value, hasFailed, failure } = this.start;
      // An existing value wins over a failure: the error view and the spinner are only for the
      // time without one.
      if (!value) {
        if (hasFailed) {
          const message = textOfFailure(failure, i18n.errors.detailsLoadFailed);
          return <ErrorView size="small" message={message} onTryAgain={this.begin} />;
        }
        return (
          <View style={styles.waiting}>
            <Loading visible />
          </View>
        );
      }
      const { email, biometricType } = value;
      if (!email) return this.renderForm();
      return <BiometricLoginButton biometricType={biometricType} onPress={() => this.open(() => comeBack(email))} />;
    }

    renderForm() {
      const { welcomeSorvanik, enterYourEmail } = this.start.value!.texts;
      return (
        <>
          <QorText role="heading" aria-level={1} fontWeight="extraBold" style={styles.title}>
            {welcomeSorvanik}
          </QorText>
          <QorText style={styles.text}>{enterYourEmail}</QorText>
          <QorTextInput
            ref={this.field}
            value={this.state.typed}
            onChangeText={(typed) => this.setState({ typed })}
            placeholder="Email"
            securityCheck={false}
            isEnglishDigit
            autoCapitalize="none"
            autoComplete="email"
            onSubmitEditing={this.submit}
          />
          <QorButton text={i18n.general.continue} disabled={this.entry.isSending} onPress={this.submit} />
        </>
      );
    }
  },
);

const styles = StyleSheet.create({
  // The logo stays in its place, whatever is shown below it.
  whole: { minHeight: 260 },
  waiting: { alignItems: 'center' },
  title: { fontSize: Metrics.fontSize.XL, marginBottom: 10 },
  text: { marginBottom: 10 },
});
