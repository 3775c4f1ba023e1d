import { heldTicketEnd, keepTicketEnd, wasTakenBefore } from '@/auth';
import { i18n } from '@/foundation';
import { type Outcome, isRefusal, outcomeOf } from '@/model/Sending';
import { User } from '@/model/User';
import { Services, getInternetCredentialsUtil } from '@/services';

/** Why an account can't move to this number, or nothing. */
export function numberProblem(newMobileNumber: string) {
  if (newMobileNumber === User.getInstance().mobile) return i18n.phoneEdit.enterNewPhoneNumber;
  return /^09\d{9}$/.test(newMobileNumber) ? undefined : i18n.validation.mobileNumberIsInvalid;
}

/** Has a code sent to the new number, unless the last one is still valid, and keeps until when it is. */
export async function sendCode(newMobileNumber: string): Promise<Outcome<unknown>> {
  const outcome = await outcomeOf(Services.user.changeMobileTicket({ newMobileNumber }));
  // Also without an answer the code may be on its way.
  if (outcome.state !== 'notSent') await keepTicketEnd();
  else if ((await heldTicketEnd(outcome.failure)) > Date.now()) return { state: 'sent', proof: undefined };
  return outcome;
}

/** Moves the account to the new number, unless the person closes the prompt. */
export async function changeNumber(change: { newMobileNumber: string; ticket: string }): Promise<Outcome<unknown>> {
  // First the prompt: closing it couldn't take back what the server has accepted.
  if (!(await getInternetCredentialsUtil(i18n.phoneEdit.phoneTitle))) return { state: 'notSent' };
  try {
    await Services.user.changeMobile(change);
  } catch (failure) {
    const isUnknown = wasTakenBefore(change.ticket, failure) || !isRefusal(failure);
    return isUnknown ? { state: 'unknown' } : { state: 'notSent', failure };
  }
  User.getInstance().mobile = change.newMobileNumber;
  return { state: 'sent', proof: undefined };
}
