import { Const, StorageUtils, config, i18n } from '@/foundation';
import { isRefusal } from '@/model/Sending';
import { DeviceInfo } from '@/native';
import { ECDHCryptographyUtils, ExceptionKeys, Services, codeOfFailure, getException, textOfFailure } from '@/services';

const { ticketEndTime } = Const.auth;

interface Person {
  ssn: string;
  mobileNumber: string;
}

/** The server sends no other code while the last one can still be used. */
const lastOneHolds = new Set<string>([
  ExceptionKeys.SendTicketTimeLimitNotExceededException,
  ExceptionKeys.PreviousTicketNotExpiredException,
]);

/** The number that the last code went to, if this window knows it. */
let lastNumber: string | undefined;

/** Stores until when a code is valid, and returns that. */
export async function keepTicketEnd(seconds: number = Const.ticketDefaultTimeout, mobileNumber?: string) {
  lastNumber = mobileNumber;
  const end = Date.now() + seconds * 1000;
  await StorageUtils.setItem(ticketEndTime, end);
  return end;
}

/** Until when the last code is valid, or zero if there was none. */
export async function keptTicketEnd() {
  const stored = await StorageUtils.getItem(ticketEndTime);
  // A countdown that has ended leaves a word in place of the time.
  return stored ? Number(stored) || 1 : 0;
}

/** Has a code sent by SMS, unless the last one is still valid. Returns until when the code is valid. */
export async function sendTicket(person: Person, { isFirst }: { isFirst: boolean }) {
  if (!config.IS_API_MOCK_ENABLED) {
    await ECDHCryptographyUtils.init().catch(() => {
      throw getException({ code: ExceptionKeys.ERR_NETWORK });
    });
  }
  try {
    const { timeToLiveInSecond } = await Services.signup.sendTicket({ ...person, deviceUniqueId: DeviceInfo.uniqueId });
    return await keepTicketEnd(timeToLiveInSecond, person.mobileNumber);
  } catch (error) {
    // Without an answer the code may have come all the same. The server then refuses to send another one, so the next
    // try has to lead to the boxes for the first.
    if (isFirst && !isRefusal(error)) await keepTicketEnd(undefined, person.mobileNumber);
    const end = await heldTicketEnd(error, person.mobileNumber);
    // Somebody who asks again on the page for the code must hear why none comes.
    if (end && (isFirst || end > Date.now())) return end;
    throw error;
  }
}

/**
 * Until when the last code is valid, if the server has refused to send another one because of it. Otherwise zero, also if
 * the last one went to another number: nobody can read it at this one.
 */
export const heldTicketEnd = async (failure: unknown, mobileNumber: string) =>
  lastOneHolds.has(codeOfFailure(failure) ?? '') && (lastNumber ?? mobileNumber) === mobileNumber ? keptTicketEnd() : 0;

/** The last code to which no answer came. */
let unanswered: string | undefined;

/**
 * To be asked whenever a code has failed. The server takes no code twice: returns whether it refuses this one only because
 * it took it at an earlier try, whose answer was lost.
 */
export function wasTakenBefore(ticket: string, failure: unknown) {
  if (isRefusal(failure)) {
    return ticket === unanswered && codeOfFailure(failure) === ExceptionKeys.InvalidTicketException;
  }
  unanswered = ticket;
  return false;
}

/** Has the server check the code from the SMS. */
export async function checkTicket(person: Person, ticket: string) {
  try {
    return await Services.signup.signupToken({ ...person, ticket, deviceUniqueId: DeviceInfo.uniqueId });
  } catch (error) {
    // Its time is over then, and another one can be sent.
    if (wasTakenBefore(ticket, error)) await keepTicketEnd(0);
    throw error;
  }
}

/** Why a code was refused. The server says only that it is wrong, also when its time has run out. */
export async function ticketRefusal(failure: unknown) {
  if (codeOfFailure(failure) === ExceptionKeys.InvalidTicketException) {
    if (!((await keptTicketEnd()) > Date.now())) return i18n.authScreen.ticketExpired;
  }
  return textOfFailure(failure);
}
