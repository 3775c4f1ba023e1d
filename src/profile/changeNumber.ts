import { keepTicketEnd } from '@/auth';
import { i18n } from '@/foundation';
import { User } from '@/model/User';
import { Services, getInternetCredentialsUtil } from '@/services';

/** Why an account can't move to this number, or nothing. */
export function numberProblem(newMobileNumber: string) {
  if (newMobileNumber === User.getInstance().mobile) return i18n.phoneEdit.enterNewPhoneNumber;
  return /^09\d{9}$/.test(newMobileNumber) ? undefined : i18n.validation.mobileNumberIsInvalid;
}

/** Has a code sent to the new number. Returns until when it is valid. */
export async function sendCode(newMobileNumber: string) {
  await Services.user.changeMobileTicket({ newMobileNumber });
  return keepTicketEnd();
}

/** Moves the account to the new number, unless the person closes the prompt. Answers whether it moved. */
export async function changeNumber(newMobileNumber: string, ticket: string) {
  // First the prompt: closing it couldn't take back what the server has accepted.
  if (!(await getInternetCredentialsUtil(i18n.phoneEdit.phoneTitle))) return false;
  await Services.user.changeMobile({ newMobileNumber, ticket });
  User.getInstance().mobile = newMobileNumber;
  return true;
}
