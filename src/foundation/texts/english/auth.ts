/*
 * Supplies the English texts for signing up and logging in, field checks, app updates, permissions
 * and referral codes. EnglishTexts spreads this object into one table together with the other
 * features. That spread is shallow, so a later file with its own validation or update group would
 * replace the whole group here, not add to it. Keys must match the Persian table, and a text left
 * out reads as undefined at run time.
 */
import type { English } from '../TranslationTable';
import type { auth as persian } from '../persian/auth';

/**
 * Numbers in the texts are plain words and follow no constant: 10 digits for the national ID, 11
 * for the mobile number, at least 6 characters for a referral code. If a check changes, its text
 * must change too. {0} marks where a value goes, and in signupFormHelp2 the ~~ pairs around it are
 * part of the text. sendAgain and till are lower-case fragments that together read 'until you can
 * send the code again', so neither should be turned into a full sentence alone.
 */
export const auth: English<typeof persian> & {
  /**
   * English<> lets a text be missing, but this Record makes these four required strings, so
   * dropping one fails to compile. EnglishTexts picks authScreen from the type of this constant,
   * which lets its readers use the four as plain strings. A new text of this kind needs its key
   * added to the union as well as its value below.
   */
  authScreen: Record<'enterYourEmail' | 'welcomeSorvanik' | 'emailInvalid' | 'emailRequired', string>;
} = {
  authScreen: {
    loginFormTitle: 'Multi-Bank',
    ssn: 'National ID',
    mobileNumber: 'Mobile Number',
    edit: 'Edit Number',
    ticket: 'SMS Code',
    confirmAndLogin: 'Confirm and Log In',
    haveNoAccount: 'No account yet?',
    makeNewAccount: 'Sign Up',
    introPageOneTitle: 'Integrated and Secure',
    introPageTwoTitle: 'View and Compare Balances',
    introPageThreeTitle: 'Smart and Easy Money Transfer',
    introPageOne:
      'Add different banks and manage them in one place. We protect your information with the most powerful security methods',
    introPageTwo: 'View your total balances across different banks in one place and compare them',
    introPageThree: 'Employees of partner companies can withdraw their cash credit or use it at Zef merchants',
    comingSoon: 'Coming Soon',
    loginWithFingerprint: 'Login with Fingerprint',
    loginWithFaceId: 'Login with Face ID',
    signupFormHelp1: 'Enter your national ID and a mobile number in your own name',
    signupFormHelp2: 'Enter the code sent to ~~{0}~~',
    biometricTitle: 'Login with Fingerprint',
    biometricSubtitle: 'Touch the sensor',
    biometricTitleForExpiredSession: 'Log in again to continue',
    success: 'Welcome',
    noBiometricIOS: 'For security, this app is only available on devices with Touch ID or Face ID',
    noBiometricAndroid: 'For security, this app is only available on devices with fingerprint capability',
    pleaseCompleteForm: 'Please complete the form',
    confirmLogout: 'Press back again to exit',
    addNewDeviceAlert: 'If you continue:\r\n\r\nYou will need to re-login to your banks',
    MobileNumberChangeAlertTitle: 'Change Mobile Number',
    MobileNumberChangeAlert:
      'The mobile number you previously registered with Zef is {0}. Would you like to change it to the new number?',
    sendAgain: 'send the code again',
    till: 'until you can',
    reSignup: {
      title: 'Log In Again',
      description:
        'For enhanced security, you can only use the app on one device. If you want to use this device, please log in again.',
    },
    loginWithPasscode: 'Log in with your Zef passcode',
    choosePasscode: 'Choose a passcode',
    passcodeNeeded: 'You need a passcode to log in',
    serverAway: 'The Zef server does not answer. Please try again a little later',
    ticketExpired: 'This code has expired. Please ask for a new one',
    lostLogin: {
      title: "Can't log in?",
      description:
        'A forgotten passcode cannot be recovered. Sign up again with your national ID and mobile number, and choose a new one. The banks that you have added stay.',
      confirm: 'Sign Up Again',
    },
    enterYourEmail: 'Enter your email address to continue',
    welcomeSorvanik: 'Welcome to Sorvanik',
    emailInvalid: 'Invalid email address',
    emailRequired: 'Email is required',
  },
  validation: {
    ssnLength: 'The national ID has 10 digits',
    mobileNumberLength: 'The mobile number has 11 digits',
    mobileNumberIsInvalid: 'Mobile number is invalid.',
    ssnMustBeValue: 'Enter your national ID',
    mobileNumberMustBeValue: 'Enter your mobile number',
    selectedMobileNumberIsInvalid: 'Selected mobile number is invalid.',
  },
  update: {
    title: 'New Version',
    downloadAndInstall: 'Download and Install',
    notKnow: 'Not Now',
    updateMessage: 'A new version of the app is ready. Please install it for a better experience',
    forceUpdateMessage: 'Install the new version of the app to continue',
    updateChangeList: 'Version Changelog',
  },
  permissions: {
    deniedMessage: 'Permission was not granted',
    neverAskAgainMessage: "To use this section, please allow the app to use the microphone in the phone's settings",
    recordAudio: {
      rationale: {
        title: 'Audio Recording Permission',
        message: 'Grant access to record audio',
      },
    },
  },
  referralCode: {
    signupReferralCode: 'If you have a referral code, please enter it',
    referralCode: 'Referral Code',
    noReferralCode: 'I Have No Referral Code',
    description: 'Send this code to your friends',
    copyReferralCode: 'Referral code copied',
    noReferralCodeDescription: 'You have no referral code yet',
    errorEnterReferralCode: 'Please enter the referral code',
    errorMinEnterReferralCode: 'The referral code must have at least 6 characters',
  },
};
