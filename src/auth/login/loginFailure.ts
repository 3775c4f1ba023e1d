import { i18n } from '@/foundation';
import { ExceptionKeys, NoDeviceKey, codeOfFailure, textOfFailure } from '@/services';
import { IncompleteLogin } from './callMainServices';
import { CANCELLED } from './LoginForm';

/** Whether the server doesn't know this phone, or the phone has lost its key: then the person has to sign up again. */
export const isUnknownPhone = (error: unknown) =>
  error instanceof NoDeviceKey || codeOfFailure(error) === ExceptionKeys.InvalidDeviceIdentifierException;

/** What a person is told after a failed login. Nothing if the prompt was closed: they know that. */
export function loginFailure(error: unknown): string | undefined {
  if (error instanceof IncompleteLogin) return loginFailure(error.cause) ?? i18n.authScreen.serverAway;
  const errorCode = codeOfFailure(error);
  if (errorCode === undefined || errorCode === CANCELLED) return undefined;
  if (errorCode === ExceptionKeys.UnknownException) return i18n.authScreen.serverAway;
  return textOfFailure(error, i18n.errors.loginFailed);
}
