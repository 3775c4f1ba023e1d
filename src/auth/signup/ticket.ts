import { Const, StorageUtils, config, i18n } from '@/foundation';
import { DeviceInfo } from '@/native';
import {
  type ApiException,
  ECDHCryptographyUtils,
  ExceptionKeys,
  Services,
  getException,
  textOfFailure,
} from '@/services';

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

/** Stores until when a code is valid, and returns that. */
export async function keepTicketEnd(seconds: number = Const.ticketDefaultTimeout) {
  const end = Date.now() + seconds * 1000;
  await StorageUtils.setItem(ticketEndTime, end);
  return end;
}

/** Until when the last code is valid. */
export const keptTicketEnd = async () => Number(await StorageUtils.getItem(ticketEndTime));

/** Has a code sent by SMS, unless the last one is still valid. Returns until when the code is valid. */
export async function sendTicket(person: Person, { isFirst }: { isFirst: boolean }) {
  if (!config.IS_API_MOCK_ENABLED) {
    await ECDHCryptographyUtils.init().catch(() => {
      throw getException({ code: ExceptionKeys.ERR_NETWORK });
    });
  }
  try {
    const { timeToLiveInSecond } = await Services.signup.sendTicket({ ...person, deviceUniqueId: DeviceInfo.uniqueId });
    return await keepTicketEnd(timeToLiveInSecond);
  } catch (error) {
    const { errorCode, status } = error as ApiException;
    // Without an answer the code may have come all the same. The server then refuses to send another one, so the next
    // try has to lead to the boxes for the first.
    if (status === -1 && isFirst) await keepTicketEnd();
    const end = await keptTicketEnd();
    if (lastOneHolds.has(errorCode) && end) return end;
    throw error;
  }
}

/** The last code whose check got no answer. */
let unanswered: string | undefined;

/** Has the server check the code from the SMS. */
export async function checkTicket(person: Person, ticket: string) {
  try {
    return await Services.signup.signupToken({ ...person, ticket, deviceUniqueId: DeviceInfo.uniqueId });
  } catch (error) {
    const { errorCode, status } = error as ApiException;
    if (status === -1) unanswered = ticket;
    // The server has taken it the first time, and takes no code twice. So its time is over, and another one can be sent.
    else if (ticket === unanswered && errorCode === ExceptionKeys.InvalidTicketException) await keepTicketEnd(0);
    throw error;
  }
}

/** Why a code was refused. The server says only that it is wrong, also when its time has run out. */
export async function ticketRefusal(failure: unknown) {
  const { errorCode } = (failure ?? {}) as Partial<ApiException>;
  if (errorCode === ExceptionKeys.InvalidTicketException) {
    if (!((await keptTicketEnd()) > Date.now())) return i18n.authScreen.ticketExpired;
  }
  return textOfFailure(failure);
}
