/*
 * Calls `id` for each entry while the module loads and keeps the results in nested objects, so
 * that a place on the screen is found by its path, such as `AuthScreen.splash.logo.id`.
 */
import { id } from './id';

/**
 * A group can have an `id` of its own beside its children, but `splash`, `intro` and some others
 * have none. Names may repeat: `requiredId` stands under both sign-up fields and `tryAgainTestId`
 * under both `tryAgain` groups, so the path tells them apart and the name doesn't.
 */
export const AuthScreen = {
  id: id('authScreenId'),
  splash: {
    logo: { id: id('logoPressId') },
    changeServerInput: { id: id('changeServerInputId') },
    changeServerButton: { id: id('changeServerButtonId') },
  },
  intro: {
    continueBtn: { id: id('continueBtnIntroScreenId') },
  },
  LoginForm: {
    LoginButton: { id: id('LoginFormBiometricButtonID') },
  },
  SignUpForm: {
    signUpFormSsn: {
      id: id('signUpFormSsn'),
      validationRequired: { id: id('requiredId') },
      validationAtLeast10: { id: id('atLeast10Id') },
    },
    signUpFormMobileNumber: {
      id: id('signUpFormMobileNumber'),
      validationRequired: { id: id('requiredId') },
      validationStartWith09: { id: id('startWith09Id') },
      validationAtLeast11: { id: id('atLeast11Id') },
    },
    phoneVerificationStep: {
      id: id('phoneVerificationStep'),
      ticketInput: { id: id('ticketInput_') },
    },
    successStep: {
      id: id('successStep'),
      successText: { id: id('successTextId') },
    },
    tryAgain: { id: id('tryAgainTestId') },
  },
  AddDeviceModal: {
    enterButton: { id: id('enterButtonId') },
    cancelButton: { id: id('cancelButtonId') },
  },
  continue: { id: id('continueTestId') },
  backButton: { id: id('backButtonId') },
  tryAgain: {
    id: id('tryAgainTestId'),
    tryAgainButton: { id: id('tryAgainButtonTestId') },
    tryAgainText: { id: id('tryAgainTextTestId') },
  },
};

export const tokenExpirationModal = {
  id: id('tokenExpirationModalId'),
  biometricLoginButton: { id: id('biometricLoginButtonId') },
};

export const zefLogo = { id: id('zefLogoId') };
