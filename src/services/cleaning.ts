/** Texts under these keys go as they are: they are signed, encoded, or the person's own writing. */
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

/** Without the half-space, which the server doesn't take, two words would become one: a blank keeps them apart. */
const cleaned = (text: string) => text.replaceAll('\u200C', ' ').replace(unwanted, '');

export type Data = object;

/** Cleans the texts of a request in place, at every depth. */
export function sanitizeData(data?: Data | null): Data {
  if (!data) return {};
  const fields = data as Record<string, unknown>;
  for (const [key, value] of Object.entries(fields)) {
    if (value && typeof value === 'object') sanitizeData(value);
    else if (typeof value === 'string' && !exempt.has(key)) fields[key] = cleaned(value);
  }
  return data;
}

export const sanitizeUrl = (path: string) =>
  path
    .replace(/&(newline|tab);/gi, '')
    // oxlint-disable-next-line no-control-regex
    .replace(/[\u0000-\u001F\u007F-\u009F\u2000-\u200D\uFEFF"'<>]/g, '')
    .trim();

/** Only what would end a value or begin another is escaped: servers read the rest as it stands. */
const escaped = (value: unknown) => String(value).replace(/[%&#+=]/g, encodeURIComponent);

export function getParamsData(data?: Data | null) {
  const pairs = Object.entries(data ?? {}).filter(([, value]) => value !== undefined);
  return pairs.length ? `?${pairs.map(([key, value]) => `${key}=${escaped(value)}&`).join('')}` : '';
}
