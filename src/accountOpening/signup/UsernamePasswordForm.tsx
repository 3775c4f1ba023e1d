/*
 * Draws the three fields of a sign-up and writes each change of their text into the shared
 * `SignUp` object, whose observed values then cause a new render. Only the focus and the
 * visibility of the password are state of the component. The validation runs again in each render
 * and feeds both the colours and the rule panels, so the two agree. The return key leads from the
 * user name to the password, then to its repetition, and from there to `onSubmit`.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Keyboard, View } from 'react-native';
import { Icons, StringUtils, change, getTheme, i18n } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { ExpandableRulesPanel, passwordRules, usernameRules } from './ExpandableRulesPanel';
import type { SignUp } from './SignUp';

interface State {
  /**
   * Set on focus and not cleared when the focus is lost, so a panel stays open until another field
   * is entered. `passwordAgain` has no panel of its own, but its value closes the other two unless
   * their text breaks a rule.
   */
  focused?: 'username' | 'password' | 'passwordAgain';
  isPasswordShown: boolean;
}

/** All fields take Latin letters and symbols, and read from left to right. */
const latin = {
  symbolSupport: true,
  forceLTR: true,
  isEnglishDigit: true,
  cleanable: false,
  autoCapitalize: 'none',
} as const;

/**
 * The empty text is handled first, so a field shows no error before something is typed. A reset
 * passes an empty text for the user name too, because the name is fixed there and needs no
 * verdict.
 */
function lookOf(text: string, isValid: boolean) {
  const { general, text: colors } = getTheme();
  if (!text) return { startIconColor: colors.secondary };
  return isValid ? { startIconColor: general.primary } : { startIconColor: colors.error, status: 'error' as const };
}

/**
 * The fields for user name and password. The rules of a field unfold below it while it is filled in, and stay as long as it
 * breaks one.
 */
export const UsernamePasswordForm = observer(
  class UsernamePasswordForm extends Component<{ signUp: SignUp; onSubmit: () => unknown }, State> {
    override state: State = { isPasswordShown: false };
    /**
     * The refs let the return key of one field move the focus to the next.
     */
    password = createRef<InstanceType<typeof QorTextInput>>();
    passwordAgain = createRef<InstanceType<typeof QorTextInput>>();

    override render() {
      const { signUp } = this.props;
      const { username, password, passwordAgain, isReset, hasUsername } = signUp;
      const { focused, isPasswordShown } = this.state;
      const texts = i18n.defineCustomer.usernamePassword;
      const passwordCheck = StringUtils.validatePassword(password);
      // Two empty texts are equal as well, but `lookOf` doesn't show an empty repetition as valid.
      // With "Abc" as the password, "Ab" gives false here and brings the error text below the
      // field.
      const isRepeated = passwordAgain === password;
      // Both password fields share this, so one press on the icon shows or hides the two together.
      // The icon depends on the first password alone: while that is empty, spreading the empty
      // text adds nothing and neither field has an icon.
      const secret = {
        ...latin,
        startIcon: Icons.password,
        isSecure: !isPasswordShown,
        ...(password && {
          endIcon: isPasswordShown ? Icons.showAmount : Icons.maskAmount,
          endIconLabel: isPasswordShown ? texts.hidePassword : texts.showPassword,
          onIconPress: () => this.setState({ isPasswordShown: !isPasswordShown }),
        }),
      };
      return (
        <View>
          <QorTextInput
            {...latin}
            {...lookOf(isReset ? '' : username, hasUsername)}
            readOnly={isReset}
            value={username}
            maxLength={30}
            placeholder={texts.newUsername}
            startIcon={Icons.user}
            returnKeyType="next"
            onFocus={() => this.setState({ focused: 'username' })}
            onChangeText={(text) => change<SignUp>(signUp, { username: text })}
            onSubmitEditing={() => this.password.current?.focus()}
          />
          {!isReset && (
            <ExpandableRulesPanel
              isOpen={focused === 'username' || (username !== '' && !hasUsername)}
              rules={usernameRules()}
              checks={username ? StringUtils.validateUsername(username).status : undefined}
            />
          )}
          <QorTextInput
            ref={this.password}
            {...secret}
            {...lookOf(password, passwordCheck.valid)}
            value={password}
            maxLength={50}
            placeholder={texts.password}
            returnKeyType="next"
            onFocus={() => this.setState({ focused: 'password' })}
            onChangeText={(text) => change<SignUp>(signUp, { password: text })}
            onSubmitEditing={() => this.passwordAgain.current?.focus()}
          />
          <ExpandableRulesPanel
            isOpen={focused === 'password' || (password !== '' && !passwordCheck.valid)}
            rules={passwordRules()}
            checks={password ? passwordCheck.status : undefined}
          />
          <QorTextInput
            ref={this.passwordAgain}
            {...secret}
            {...lookOf(passwordAgain, isRepeated)}
            value={passwordAgain}
            placeholder={texts.passwordAgain}
            staticSubText={passwordAgain && !isRepeated ? texts.invalidPasswordAgain : undefined}
            onFocus={() => this.setState({ focused: 'passwordAgain' })}
            onChangeText={(text) => change<SignUp>(signUp, { passwordAgain: text })}
            onSubmitEditing={() => {
              Keyboard.dismiss();
              // The result of `onSubmit` is dropped here, so it has to deal with its own failures.
              void this.props.onSubmit();
            }}
          />
        </View>
      );
    }
  },
);
