import { i18n } from '@/foundation';
import { ExceptionKeys } from './ExceptionKeys';

/** What a failed request is rejected with. Offline it holds the code "ERR_NETWORK" alone. */
export interface ApiException {
  errorCode: string;
  errorType?: string;
  message?: string;
  /** The HTTP status, or -1 when no answer came. */
  status?: number;
  /** The request has certainly not left the phone. */
  isUnsent?: boolean;
}

/** The failure of something that was done before the request left the phone. */
export const unsent = (failure: unknown) =>
  Object.assign(failure instanceof Error ? failure : { ...(failure as object) }, { isUnsent: true });

/** What is known of a failed request: `getException` makes an `ApiException` of it. */
export interface Failure {
  code?: string;
  response?: { status?: number; data?: Partial<ApiException> };
}

export function getException({ code, response }: Failure): ApiException {
  if (code === ExceptionKeys.ERR_NETWORK) return { errorCode: code };
  const { errorCode, errorType, message } = response?.data ?? {};
  return {
    errorCode: errorCode ?? ExceptionKeys.UnknownException,
    errorType: errorType ?? 'General Error',
    message: message ?? 'General Error',
    status: response?.status ?? -1,
  };
}

/** The error code of a failure, if it has one. Browsers have a name of their own for a phone without room. */
export function codeOfFailure(failure: unknown) {
  const { errorCode, name } = (failure ?? {}) as Partial<ApiException & Error>;
  return name === 'QuotaExceededError' ? 'phoneIsFull' : errorCode;
}

/** The text to show for a failure: by its error code, else the caller's, else a general one. */
export const textOfFailure = (failure: unknown, otherwise: string = i18n.exceptions.UnknownException): string =>
  (i18n.exceptions as Record<string, string>)[codeOfFailure(failure) ?? ''] ?? otherwise;
