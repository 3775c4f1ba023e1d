import type { ExceptionKeys } from '@/services';

/** Lists are kept as JSON. What isn't one counts as empty. */
export function listFrom<Item>(json: string | null): Item[] {
  const value: unknown = json ? JSON.parse(json) : [];
  return Array.isArray(value) ? value : [];
}

/** Fails as the server does, so that the screens find the text. */
export function refuse(errorCode: keyof typeof ExceptionKeys): never {
  throw Object.assign(new Error(errorCode), { errorCode });
}
