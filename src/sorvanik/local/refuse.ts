import type { ExceptionKeys } from '@/services';

/** Fails as the server does, so that the screens find the text. */
export function refuse(errorCode: keyof typeof ExceptionKeys, message: string = errorCode): never {
  throw Object.assign(new Error(message), { errorCode });
}
