import { TestIds, i18n } from '@/foundation';

export type SignupField = 'ssn' | 'mobileNumber';

/** What is wrong with the fields of the sign-up form, with the test identifiers of these texts. */
export type SignupProblems = { [Field in SignupField]?: [text: string, testId: string] };

const { signUpFormSsn: ssnIds, signUpFormMobileNumber: numberIds } = TestIds.AuthScreen.SignUpForm;

/** Checks both fields before they are sent. */
export function signupProblems({ ssn, mobileNumber }: Record<SignupField, string>): SignupProblems {
  const { ssnMustBeValue, ssnLength, mobileNumberMustBeValue, mobileNumberIsInvalid, mobileNumberLength } =
    i18n.validation;
  const problems: SignupProblems = {};
  if (!ssn) problems.ssn = [ssnMustBeValue, ssnIds.validationRequired.id];
  else if (ssn.length < 10) problems.ssn = [ssnLength, ssnIds.validationAtLeast10.id];
  if (!mobileNumber) problems.mobileNumber = [mobileNumberMustBeValue, numberIds.validationRequired.id];
  else if (!mobileNumber.startsWith('09'))
    problems.mobileNumber = [mobileNumberIsInvalid, numberIds.validationStartWith09.id];
  else if (mobileNumber.length < 11) problems.mobileNumber = [mobileNumberLength, numberIds.validationAtLeast11.id];
  return problems;
}
