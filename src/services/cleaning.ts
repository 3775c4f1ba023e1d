/** Fields whose texts are sent unchanged, because they are signed, encoded or written by the person. */
const exempt = new Set([
  'password',
  'deviceUniqueId',
  'signature',
  'digitalSignature',
  'publicKey',
  'fromDate',
  'toDate',
  'from',
  'to',
  'transactionDate',
  'encodedReceiptPhoto',
  'mobileNumber',
  'nickname',
  'createdDate',
  'appLayout',
  'notificationToken',
  'username',
  'address',
]);

const unwanted = /[^ _\-A-Za-z0-9\u0622-\u06CC\u06F0-\u06F9]/g;

/** A text as the server gets and keeps it. It doesn't take half-spaces: a blank in their place keeps the words apart. */
export const cleaned = (text: string) => text.replaceAll('\u200C', ' ').replace(unwanted, '');

export type Data = object;

function copied(value: unknown, key = ''): unknown {
  if (typeof value === 'string') return exempt.has(key) ? value : cleaned(value);
  if (Array.isArray(value)) return value.map((item) => copied(item));
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, copied(inner, name)]));
}

/** A copy of a request without what the server doesn't take in texts. */
export const sanitizeData = (data?: Data | null) => copied(data ?? {}) as Data;

export const sanitizeUrl = (path: string) =>
  path
    .replace(/&(newline|tab);/gi, '')
    // oxlint-disable-next-line no-control-regex
    .replace(/[\u0000-\u001F\u007F-\u009F\u2000-\u200D\uFEFF"'<>]/g, '')
    .trim();

/** Escapes only the characters that separate the values of a query: the server doesn't decode the others. */
const escaped = (value: unknown) => String(value).replace(/[%&#+=]/g, encodeURIComponent);

export function getParamsData(data?: Data | null) {
  const pairs = Object.entries(data ?? {}).filter(([, value]) => value !== undefined);
  return pairs.length ? `?${pairs.map(([key, value]) => `${key}=${escaped(value)}&`).join('')}` : '';
}
