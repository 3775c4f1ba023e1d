import { i18n } from '@/foundation';

export type SignupField = 'ssn' | 'mobileNumber';

/** What is wrong with the fields of the sign-up form. */
export type SignupProblems = { [Field in SignupField]?: string | undefined };

/** Checks both fields before they are sent. */
export function signupProblems({ ssn, mobileNumber }: Record<SignupField, string>): SignupProblems {
  const { ssnMustBeValue, ssnLength, mobileNumberMustBeValue, mobileNumberIsInvalid, mobileNumberLength } =
    i18n.validation;
  const problems: SignupProblems = {};
  if (!ssn) problems.ssn = ssnMustBeValue;
  else if (ssn.length < 10) problems.ssn = ssnLength;
  if (!mobileNumber) problems.mobileNumber = mobileNumberMustBeValue;
  else if (!mobileNumber.startsWith('09')) problems.mobileNumber = mobileNumberIsInvalid;
  else if (mobileNumber.length < 11) problems.mobileNumber = mobileNumberLength;
  return problems;
}
