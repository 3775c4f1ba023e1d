import { config } from '@/foundation/config';

export type HttpMethod = 'get' | 'post' | 'put' | 'patch' | 'delete';
/** The method as it is sent. */
export const getHttpMethodUpperCase = (method: HttpMethod) => method.toUpperCase();

export type TokenType = 'USER' | 'GENERAL';

/** The address of a server operation, and how its request and answer are sent. */
export interface ApiEndpoint {
  method: HttpMethod;
  /** "{0}", "{1}" … are replaced by values of the request. */
  url: string;
  /** With "USER" the signed-in person's token is sent too. */
  tokenType?: TokenType;
  isRequestEncrypted?: boolean;
  isResponseEncrypted?: boolean;
  customHeaders?: Record<string, string>;
  /** The request is sent even if the server's certificate is none of those that the app knows. */
  isUnpinned?: boolean;
  /** Pays several things, and answers for each. The server could stop halfway if the app hung up. */
  isLongPayment?: boolean;
}

// Mocked services can't read encrypted bodies.
const encrypted = !config.IS_API_MOCK_ENABLED;
export const encryptedRequest = { isRequestEncrypted: encrypted };
export const encryptedAnswer = { isResponseEncrypted: encrypted };
export const withoutLogin = { tokenType: undefined };
export const longPayment = { isLongPayment: true };
export const anyAnswer = { customHeaders: { Accept: '*/*' } };

const endpoint =
  <Method extends HttpMethod>(method: Method) =>
  <Url extends string>(url: Url, ...options: Partial<ApiEndpoint>[]): ApiEndpoint & { method: Method; url: Url } =>
    Object.assign({ method, url, tokenType: 'USER' }, ...options);
export const get = endpoint('get');
export const post = endpoint('post');
export const put = endpoint('put');
export const patch = endpoint('patch');
export const remove = endpoint('delete');

/** Has the smallest answer that everybody gets. */
export const publicKeyEndpoint = get('/api/general/public-key', withoutLogin);
