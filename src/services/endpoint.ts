import { config } from '@/foundation/config';

export type HttpMethod = 'get' | 'post' | 'put' | 'patch' | 'delete';

/** Where an operation of the server lies and how its bodies travel. */
export interface ApiEndpoint {
  method: HttpMethod;
  /** "{0}", "{1}" … stand for values that the operation puts in. */
  url: string;
  /** "USER" sends the signed-in person's token along. */
  tokenType?: 'USER' | 'GENERAL' | undefined;
  isRequestEncrypted?: boolean;
  isResponseEncrypted?: boolean;
  customHeaders?: Record<string, string>;
  /** Sent also when none of the certificates that the app carries fits any more. */
  isUnpinned?: boolean;
}

// Mocked services can't read encrypted bodies.
const encrypted = !config.IS_API_MOCK_ENABLED;
export const encryptedRequest = { isRequestEncrypted: encrypted };
export const encryptedAnswer = { isResponseEncrypted: encrypted };
export const withoutLogin = { tokenType: undefined };
export const anyAnswer = { customHeaders: { Accept: '*/*' } };

const endpoint =
  (method: HttpMethod) =>
  (url: string, ...options: Partial<ApiEndpoint>[]): ApiEndpoint =>
    Object.assign({ method, url, tokenType: 'USER' }, ...options);
export const get = endpoint('get');
export const post = endpoint('post');
export const put = endpoint('put');
export const patch = endpoint('patch');
export const remove = endpoint('delete');
