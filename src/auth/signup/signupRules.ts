import { TestIds, i18n } from '@/foundation';

/** Checks both fields before they are sent, and gives the first mistake. */
export function signupProblem(ssn: string, mobileNumber: string) {
  const { ssnMustBeValue, ssnLength, mobileNumberMustBeValue, mobileNumberIsInvalid, mobileNumberLength } =
    i18n.validation;
  const { signUpFormSsn: forSsn, signUpFormMobileNumber: forMobile } = TestIds.AuthScreen.SignUpForm;
  const rules: [boolean, string, { id: string }][] = [
    [!ssn, ssnMustBeValue, forSsn.validationRequired],
    [ssn.length < 10, ssnLength, forSsn.validationAtLeast10],
    [!mobileNumber, mobileNumberMustBeValue, forMobile.validationRequired],
    [!mobileNumber.startsWith('09'), mobileNumberIsInvalid, forMobile.validationStartWith09],
    [mobileNumber.length < 11, mobileNumberLength, forMobile.validationAtLeast11],
  ];
  const broken = rules.find(([applies]) => applies);
  return broken && { title: broken[1], testID: broken[2].id };
}
