import { Const, config, i18n, showNotification } from '@/foundation';
import { Connectivity, CrashReporter, DeviceInfo, Platform, Transport, type TransportAnswer, shared } from '@/native';
import { type ApiException, type Failure, getException, unsent } from './ApiException';
import { ExceptionKeys } from './ExceptionKeys';
import { LoggerUtils } from './LoggerUtils';
import { Session, serverAddress } from './Session';
import { agreement } from './agreement';
import { parseAnswer, withLists } from './answers';
import { decrypt, encrypt } from './cipher';
import { type Data, getParamsData, sanitizeData, sanitizeUrl } from './cleaning';
import { type ApiEndpoint, getHttpMethodUpperCase, publicKeyEndpoint } from './endpoint';
import { handleTokenExpiration } from './expiredLogin';

const certificates = { certs: ['sslCertificateOld', 'sslCertificate'] };

const resolveHeaders = ({ tokenType, customHeaders }: ApiEndpoint) => ({
  Accept: 'application/json; charset=UTF-8',
  'Content-Type': 'application/json; charset=UTF-8',
  'X-Platform-OS': Platform.OS,
  // Read for each request: newer Android phones tell their true version only after the start.
  'X-Platform-OS-VERSION': DeviceInfo.systemVersion,
  'X-App-Version': DeviceInfo.appVersion,
  ...(tokenType === 'USER' && { Authorization: `Bearer ${Session.token}` }),
  ...customHeaders,
});

/**
 * Makes a request ready to be sent. The secret that encrypted it also decrypts its answer, so it is kept with the request:
 * the app may agree on a new one before the answer comes.
 */
async function build(endpoint: ApiEndpoint, data: Data | null | undefined) {
  try {
    return await requestFor(endpoint, sanitizeData(data));
  } catch (error) {
    CrashReporter.captureMessage(String(error));
    throw unsent(getException({}));
  }
}

async function requestFor(endpoint: ApiEndpoint, data: Data) {
  const token = Session.token;
  const headers: Record<string, string> = resolveHeaders(endpoint);
  let body: string | undefined =
    endpoint.method === 'get' || endpoint.method === 'delete' ? undefined : JSON.stringify(data);
  let secret: string | null = null;

  if (endpoint.isRequestEncrypted || endpoint.isResponseEncrypted) {
    const agreed = await agreement.read();
    headers['public-key'] = agreed.publicKey ?? '';
    secret = agreed.secret;
  }
  if (endpoint.isRequestEncrypted && body !== undefined) {
    const cipher = await encrypt(body, secret);
    // It must not go out as plain text, nor empty.
    if (!cipher) throw new Error('The request could not be encrypted');
    body = cipher;
  }

  const query = endpoint.method === 'get' ? getParamsData(data) : '';
  const pinned = config.IS_SSL_ENABLED && !endpoint.isUnpinned;
  return {
    token,
    secret,
    address: (await addressOf(endpoint)) + query,
    options: {
      method: getHttpMethodUpperCase(endpoint.method),
      headers,
      body,
      sslPinning: pinned ? certificates : undefined,
    },
  };
}

const addressOf = async ({ url }: ApiEndpoint) => (await serverAddress()) + sanitizeUrl(url);

function getErrorData({ status, bodyString = '' }: Partial<TransportAnswer>): Failure {
  let data: Partial<ApiException> = {};
  try {
    data = (parseAnswer(bodyString) ?? data) as typeof data;
  } catch {
    // There was no answer, or a gateway sent a page of its own.
  }
  return { response: { status, data } };
}

/** The server has answered, but the app can't read it. */
class UnreadableAnswer extends Error {
  constructor(readonly status: number) {
    super('The answer could not be read');
  }
}

async function getResponseData(answer: TransportAnswer, { isResponseEncrypted }: ApiEndpoint, secret: string | null) {
  if (!answer.bodyString) return [];
  const body = parseAnswer(answer.bodyString) ?? [];
  if (!isResponseEncrypted) return body;
  const plain = await decrypt(String(body), secret);
  if (!plain) throw new Error('The answer could not be deciphered');
  return parseAnswer(plain) ?? [];
}

const isExpired = (endpoint: ApiEndpoint, errorCode: string) =>
  errorCode === ExceptionKeys.UnauthorizedException && endpoint.tokenType === 'USER';

export interface ApiResponse {
  status: number;
  data: unknown;
}

/** Sends a request. If the login has expired, it is sent once more after a new one. */
async function commonApi(endpoint: ApiEndpoint, data?: Data | null): Promise<ApiResponse> {
  const { token, secret, address, options } = await build(endpoint, data);
  LoggerUtils.log(['url:', address, '\n', 'options', options], 'Request');

  let failure: ApiException;
  try {
    const answer = await Transport.fetch(address, { ...options, timeoutInterval: Const.defaultConfigs.timeout });
    try {
      const body = await getResponseData(answer, endpoint, secret);
      LoggerUtils.log(
        ['response:', body, '\n', 'request url:', address, '\n', 'request options:', options],
        'Response',
      );
      Session.isLogoutCalled = false;
      return { status: answer.status, data: body };
    } catch {
      throw new UnreadableAnswer(answer.status);
    }
  } catch (error) {
    const refused = error as Partial<TransportAnswer>;
    // This status reaches the callers as it came, not as an `ApiException`.
    if (refused.status === 590) throw refused;
    failure = getException(getErrorData(refused));
  }

  const { errorCode, message } = failure;
  if (errorCode === ExceptionKeys.UnknownException || errorCode === ExceptionKeys.ZefServiceException) {
    CrashReporter.captureMessage(message ?? errorCode);
  }
  const leaving = Session.isLogoutCalled;
  Session.isLogoutCalled = false;
  if (leaving || !isExpired(endpoint, errorCode)) throw failure;
  if (!(await handleTokenExpiration(token))) throw failure;
  return commonApi(endpoint, data);
}

/** Whether the server answers at all. */
const isServerThere = shared(async () =>
  Transport.fetch(await addressOf(publicKeyEndpoint), { method: 'GET', headers: {}, timeoutInterval: 5000 }).then(
    () => true,
    ({ status }: Partial<TransportAnswer>) => status !== undefined,
  ),
);

/** A phone without a network still reaches a server on the same machine. */
export async function isOnline() {
  const connected = (await Connectivity.isConnected()) || (await isServerThere());
  Session.noNetworkError = !connected;
  return connected;
}

/** Sends a request for an operation that answers once, unless the phone is offline. */
export async function callApi(endpoint: ApiEndpoint, data?: Data | null) {
  if (await isOnline()) return commonApi(endpoint, data);
  showNotification('error', i18n.exceptions.ERR_NETWORK);
  throw getException({ code: ExceptionKeys.ERR_NETWORK });
}

export interface StreamFailure {
  message: string;
  errorCode: string;
  code?: unknown;
}

/** Why a request failed whose answer comes in parts, as far as that is known. */
export function reasonOf({ errorCode, code }: StreamFailure): ApiException {
  if (!code) return { errorCode };
  return (code as ApiException).isUnsent ? (code as ApiException) : getException(getErrorData(code));
}

export interface StreamObserver<Part> {
  next?: (part: Part) => void;
  error?: (failure: StreamFailure) => void;
  complete?: () => void;
  /** Gives the answer up. That ends in an error. */
  signal?: AbortSignal;
}

/** An answer that comes in parts. The request is sent when `subscribe` is called. */
export interface Stream<Part> {
  subscribe(observer: StreamObserver<Part>): void;
}

/** `lists` names those of each part. */
export function callReactiveApi<Part>(endpoint: ApiEndpoint, data?: Data | null, lists = {}): Stream<Part> {
  const failed = (errorCode: string, code?: unknown): StreamFailure => ({
    message: Const.error.message.error,
    errorCode,
    ...(code !== undefined && { code }),
  });

  async function open(observer: StreamObserver<Part>): Promise<void> {
    if (!(await isOnline())) return observer.error?.(failed(ExceptionKeys.ERR_NETWORK));
    const { token, address, options } = await build(endpoint, data);
    options.headers.Accept = '*/*';
    LoggerUtils.log(['url:', address, '\n', 'options', options], 'Request');
    let readable = 0;
    let unreadable = 0;
    Transport.fetchReactive(
      address,
      // Each stream keeps one of the six connections that a browser has for a server, so a silent one is given up.
      { ...options, timeoutInterval: endpoint.isLongPayment ? 0 : Const.defaultConfigs.timeout },
      {
        next(bodyString) {
          let part: Part;
          try {
            part = withLists(parseAnswer(bodyString), lists) as Part;
          } catch {
            unreadable++;
            return;
          }
          readable++;
          LoggerUtils.log([part], 'Response');
          observer.next?.(part);
        },
        complete() {
          // Somebody else has answered, such as the sign-in page of a Wi-Fi.
          const isForeign = unreadable > 0 && !readable;
          if (isForeign) observer.error?.(failed(ExceptionKeys.UnknownException, new UnreadableAnswer(200)));
          else observer.complete?.();
        },
        error(failure) {
          const { status } = (failure ?? {}) as Partial<TransportAnswer>;
          const expired = status === 401 && endpoint.tokenType === 'USER';
          void Promise.resolve(expired && handleTokenExpiration(token)).then((renewed) =>
            renewed ? start(observer) : observer.error?.(failed(ExceptionKeys.UnknownException, failure)),
          );
        },
      },
      observer.signal,
    );
  }

  const start = (observer: StreamObserver<Part>) =>
    void open(observer).catch((error: unknown) => observer.error?.(failed(ExceptionKeys.UnknownException, error)));

  return { subscribe: start };
}

/** Runs steps one after another. If one fails, the others don't run. */
export async function inQueueCallServices(steps: (() => unknown)[]) {
  for (const step of steps) await step();
}
