import { heldTicketEnd, keepTicketEnd, wasTakenBefore } from '@/auth';
import { i18n } from '@/foundation';
import { declined, isRefusal } from '@/model/Sending';
import { User } from '@/model/User';
import { Services, getInternetCredentialsUtil } from '@/services';

/** Why an account can't move to this number, or nothing. */
export function numberProblem(newMobileNumber: string) {
  if (newMobileNumber === User.getInstance().mobile) return i18n.phoneEdit.enterNewPhoneNumber;
  return /^09\d{9}$/.test(newMobileNumber) ? undefined : i18n.validation.mobileNumberIsInvalid;
}

/** Has a code sent to the new number, unless the last one is still valid, and keeps until when it is. */
export async function sendCode(newMobileNumber: string) {
  try {
    await Services.user.changeMobileTicket({ newMobileNumber });
  } catch (failure) {
    if ((await heldTicketEnd(failure, newMobileNumber)) > Date.now()) return;
    // Without an answer the code may be on its way.
    if (!isRefusal(failure)) await keepTicketEnd(undefined, newMobileNumber);
    throw failure;
  }
  await keepTicketEnd(undefined, newMobileNumber);
}

/** Moves the account to the new number, unless the person closes the prompt. */
export async function changeNumber(change: { newMobileNumber: string; ticket: string }) {
  // First the prompt: closing it couldn't take back what the server has accepted.
  if (!(await getInternetCredentialsUtil(i18n.phoneEdit.phoneTitle))) throw declined;
  await Services.user.changeMobile(change).catch((failure: unknown) => {
    throw wasTakenBefore(change.ticket, failure) ? new Error('An earlier try may have worked') : failure;
  });
  User.getInstance().mobile = change.newMobileNumber;
}
