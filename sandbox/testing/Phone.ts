/*
 * Plays a phone against the sandbox over HTTP. It holds an RSA key pair, a login token and a
 * secret agreed with the bank. Apart from the form that `addBank` posts itself, requests go
 * through `#send`, which writes body and headers; `ask` then reads the answer whole, and `stream`
 * line by line. `agree` must run before anything is sealed, because sealing, unsealing and the
 * `public-key` header use its result. `signUp` goes through the full order and ends with a login,
 * whose token later requests carry.
 */
import { generateKeyPairSync, randomUUID, sign, webcrypto } from 'node:crypto';
import type { Message } from '../State';

const { subtle } = webcrypto;
const utf8 = new TextEncoder();
const base64 = (bytes: ArrayBuffer | Uint8Array) => Buffer.from(bytes as ArrayBuffer).toString('base64');

interface Request {
  body?: object;
  /**
   * 'request' encrypts only what is sent, 'answer' only decrypts what comes back. Any of the three
   * sends the `public-key` header.
   */
  sealed?: 'request' | 'answer' | 'both';
  /** A body as it was sent before, cipher text and key included. */
  again?: Sent;
}
interface Sent {
  body: string;
  headers: Record<string, string>;
}
interface Reply<Data> {
  status: number;
  data: Data;
  /**
   * Can be passed as `again` in a later request to repeat this one exactly.
   */
  sent: Sent;
}

const newKeys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });

/** Speaks the app's protocol without the app: its own keys, its own cipher. */
export class Phone {
  readonly uniqueId = randomUUID();
  /**
   * While this is empty, requests carry no Authorization header.
   */
  token = '';
  #keys: ReturnType<typeof newKeys> | undefined;
  #agreement: { publicKey: string; secret: webcrypto.CryptoKey } | undefined;

  constructor(
    readonly address: string,
    readonly nationalId = '0012345678',
    readonly mobile = '09121234567',
  ) {}

  get keys() {
    // RSA keys take a while to make, so a phone that never signs makes none. Later calls must get
    // the same pair, or signatures would no longer fit the public key that was registered.
    return (this.#keys ??= newKeys());
  }

  sign(text: string) {
    return sign('sha256', Buffer.from(text), this.keys.privateKey).toString('base64');
  }

  /** Agrees a secret with the bank, as before each login. */
  async agree() {
    const { publicKey } = (await this.ask<{ publicKey: string }>('GET /api/general/public-key')).data;
    const curve = { name: 'ECDH', namedCurve: 'P-256' };
    // `false` keeps the private key from being exported. Public keys can be exported regardless,
    // which the last step relies on.
    const own = (await subtle.generateKey(curve, false, ['deriveBits'])) as webcrypto.CryptoKeyPair;
    const theirs = await subtle.importKey('raw', Buffer.from(publicKey, 'base64'), curve, false, []);
    // 256 bits are the whole shared x coordinate of P-256. It serves only as input to HKDF, whose
    // `info` must be the same at both ends or nothing decrypts.
    const x = await subtle.deriveBits({ name: 'ECDH', public: theirs }, own.privateKey, 256);
    const secret = await subtle.deriveKey(
      { name: 'HKDF', hash: 'SHA-256', salt: new Uint8Array(), info: utf8.encode('zef-body-v1') },
      await subtle.importKey('raw', x, 'HKDF', false, ['deriveKey']),
      { name: 'AES-GCM', length: 256 },
      false,
      ['encrypt', 'decrypt'],
    );
    // Set only once every step has worked, so a failed attempt leaves the former agreement in use.
    this.#agreement = { publicKey: base64(await subtle.exportKey('raw', own.publicKey)), secret };
  }

  async ask<Data = Record<string, unknown>>(route: string, request: Request = {}): Promise<Reply<Data>> {
    const { response, sent } = await this.#send(route, request);
    const text = await response.text();
    // Refusals are read as plain JSON even if a sealed answer was asked for. A sealed answer is
    // parsed twice: first the JSON string that holds the cipher text, then the JSON inside it.
    const isSealed = (request.sealed === 'answer' || request.sealed === 'both') && response.ok;
    return {
      status: response.status,
      sent,
      data: JSON.parse(isSealed ? await this.#unseal(JSON.parse(text) as string) : text) as Data,
    };
  }

  /** The parts of a streamed answer as they come. */
  async *stream<Part = Record<string, unknown>>(route: string, request: Request = {}) {
    const { response } = await this.#send(route, request);
    let rest = '';
    for await (const text of response.body!.pipeThrough(new TextDecoderStream())) {
      // A chunk may end in the middle of a line. After '{"a":1}\n{"b"' the first object is
      // yielded, and '{"b"' waits in `rest` for the next chunk. Only lines closed by a newline are
      // yielded.
      const lines = (rest + text).split('\n');
      rest = lines.pop()!;
      for (const line of lines) yield JSON.parse(line) as Part;
    }
  }

  /**
   * Rejects if the stream breaks, and the parts read until then are lost; `stream` hands them out
   * one by one.
   */
  async parts<Part = Record<string, unknown>>(route: string, request: Request = {}) {
    const parts: Part[] = [];
    for await (const part of this.stream<Part>(route, request)) parts.push(part);
    return parts;
  }

  /** The code in the newest message to a number. */
  async code(mobile = this.mobile) {
    const messages = (await this.ask<Message[]>('GET /sandbox/sms')).data;
    // Takes the first match, so it counts on the list being newest first. Without a message or a
    // code the result is an empty string.
    return /code: (\d+)/.exec(messages.find(({ to }) => to === mobile)?.text ?? '')?.[1] ?? '';
  }

  /** Makes this the person's phone, and logs in. */
  async signUp() {
    await this.agree();
    const person = { ssn: this.nationalId, mobileNumber: this.mobile, deviceUniqueId: this.uniqueId };
    await this.ask('POST /api/signup/send-ticket', { sealed: 'request', body: person });
    const { signupToken, isNewUser } = (
      await this.ask<{ signupToken: string; isNewUser: boolean }>('POST /api/signup/signup-token', {
        sealed: 'both',
        body: { ...person, ticket: await this.code() },
      })
    ).data;
    // The token goes out as `signupToken` for a new user and as `token` for a known one, and the
    // route differs likewise. `keyFor` signs this same token.
    await this.ask(`POST /api/signup/${isNewUser ? 'signup' : 'reset-credentials'}`, {
      sealed: 'request',
      body: { [isNewUser ? 'signupToken' : 'token']: signupToken, ...this.keyFor(signupToken) },
    });
    return this.logIn();
  }

  /**
   * Signing the token shows that the phone holds the private key belonging to the public key sent
   * along.
   */
  keyFor(token: string) {
    return {
      signature: this.sign(token),
      publicKey: this.keys.publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
      deviceModel: 'PHONE',
    };
  }

  async logIn(change: { timestamp?: number; signature?: string } = {}) {
    const timestamp = change.timestamp ?? Date.now();
    const signature = this.sign(`${this.nationalId}+${this.uniqueId}+${timestamp}`);
    // `change` comes last, so a given signature replaces the right one, while a given timestamp is
    // also the one signed above.
    const body = { ssn: this.nationalId, deviceUniqueId: this.uniqueId, timestamp, signature, ...change };
    const reply = await this.ask<{ token?: string; errorCode?: string }>('POST /api/user/login', {
      sealed: 'both',
      body,
    });
    // A refused login brings no token, and the former one stays.
    this.token = reply.data.token ?? this.token;
    return reply;
  }

  /** Lets the app in on the bank's own page and registers all deposits there. */
  async addBank(bankId: number) {
    const { oauthUrl } = (await this.ask<{ oauthUrl: string }>(`GET /api/bank/${bankId}/oauth/url`)).data;
    const form = new URLSearchParams({ request: new URL(oauthUrl).searchParams.get('request')!, answer: 'accept' });
    // The redirect is not followed: posting the consent is enough, and the deposits are asked for
    // next.
    await fetch(`${this.address}/bank/${bankId}`, { method: 'POST', body: form, redirect: 'manual' });
    const { depositDtoList } = (
      await this.ask<{ depositDtoList: { depositNumber: string }[] }>(`GET /api/bank/${bankId}/deposit/all`)
    ).data;
    const depositInfoList = depositDtoList.map(({ depositNumber }) => ({ depositNumber }));
    return this.ask(`POST /api/bank/${bankId}/deposit`, { body: { bankId, depositInfoList } });
  }

  async #send(route: string, { body, sealed, again }: Request) {
    const [method, path] = route.split(' ') as [string, string];
    // With `again`, the old token and key header go out too, and `body` is ignored. `sealed` then
    // only decides how `ask` reads the answer.
    const sent = again ?? {
      body: sealed && sealed !== 'answer' ? await this.#seal(JSON.stringify(body)) : JSON.stringify(body ?? {}),
      headers: {
        'Content-Type': 'application/json; charset=UTF-8',
        'X-Platform-OS': 'android',
        ...(this.token && { Authorization: `Bearer ${this.token}` }),
        ...(sealed && { 'public-key': this.#agreement!.publicKey }),
      },
    };
    // `fetch` throws if a GET has a body.
    const hasBody = method !== 'GET' && method !== 'DELETE';
    const response = await fetch(`${this.address}${path}`, {
      method,
      headers: sent.headers,
      ...(hasBody && { body: sent.body }),
    });
    return { response, sent };
  }

  async #seal(text: string) {
    // AES-GCM must never use an iv twice with one key, so each message gets a new one, sent in
    // front of the cipher text. The text '{}' becomes 12 + 2 + 16 bytes, the last 16 being the
    // tag.
    const iv = webcrypto.getRandomValues(new Uint8Array(12));
    const sealed = await subtle.encrypt({ name: 'AES-GCM', iv }, this.#agreement!.secret, utf8.encode(text));
    return base64(Buffer.concat([iv, Buffer.from(sealed)]));
  }

  async #unseal(cipherText: string) {
    const bytes = Buffer.from(cipherText, 'base64');
    const algorithm = { name: 'AES-GCM', iv: bytes.subarray(0, 12) };
    // Rejects if a single byte was altered or another secret was used.
    return new TextDecoder().decode(await subtle.decrypt(algorithm, this.#agreement!.secret, bytes.subarray(12)));
  }
}
