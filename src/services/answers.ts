/**
 * Servers write the same answer in different ways. Here it gets the one form that the app counts on: what is empty is
 * absent, lists are never missing, and the numbers of payments, accounts and people are texts.
 */

/** Fields that can hold such a number: it is shown, compared or sent back digit by digit, never counted with. */
const numbersAsTexts = new Set([
  'billId',
  'cashoutDepositNumber',
  'cashoutIban',
  'code',
  'depositNumber',
  'iban',
  'logoCode',
  'mobile',
  'mobileNumber',
  'pan',
  'parameterValue',
  'payId',
  'previousMobileNumber',
  'referenceCif',
  'referenceCustomerCif',
  'referenceId',
  'referenceNumber',
  'referralCode',
  'requestId',
  'session',
  'signupToken',
  'sourceDeposit',
  'sourceOrDestinationValue',
  'sourceValue',
  'ssn',
  'traceNumber',
  'trackingCode',
  'trackingNumber',
  'transactionId',
  'transferDestination',
  'transferSource',
  'uniqueId',
]);

/** Whole numbers of 16 digits and more. Texts are matched too, and as a whole, so that digits inside them are passed over. */
const longNumbers = /"[^"\\]*(?:\\.[^"\\]*)*"|\.\d+|-?\d{16,}(?![\d.eE])/g;

/** `JSON.parse` rounds numbers above 2⁵³. As texts they keep all their digits. */
const keepDigits = (json: string) =>
  json.replace(longNumbers, (found) => (found.startsWith('"') || isExact(found) ? found : `"${found}"`));

const isExact = (digits: string) => digits.startsWith('.') || Number.isSafeInteger(Number(digits));

/** Reads what the server has sent. */
export const parseAnswer = (json: string) =>
  JSON.parse(keepDigits(json), (name, value: unknown) => {
    if (value === null) return undefined;
    if (typeof value === 'number' && numbersAsTexts.has(name)) return String(value);
    // An entry without a value has left a hole.
    return Array.isArray(value) && value.includes(undefined) ? value.filter(() => true) : value;
  }) as unknown;

type IsOptional<Value, Name extends keyof Value> = object extends Pick<Value, Name> ? true : false;
export type HasLists<Value> = [Value] extends [object]
  ? [keyof ListsOf<Value>] extends [never]
    ? false
    : true
  : false;
type HoldsLists<Value, Name extends keyof Value> =
  NonNullable<Value[Name]> extends readonly unknown[]
    ? IsOptional<Value, Name> extends true
      ? false
      : true
    : HasLists<NonNullable<Value[Name]>>;

/**
 * All lists that an answer must have, also those in its rows: `{ groups: [{ members: [] }] }`. An optional list isn't among
 * them: its absence has a meaning.
 */
export type ListsOf<Value> = {
  [Name in keyof Value as HoldsLists<Value, Name> extends true ? Name : never]-?: NonNullable<
    Value[Name]
  > extends readonly (infer Row)[]
    ? HasLists<Row> extends true
      ? [ListsOf<Row>]
      : []
    : ListsOf<NonNullable<Value[Name]>>;
};

/** Puts empty lists where the server has left them out. */
export function withLists(answer: unknown, lists: object) {
  // An empty answer comes as a list, or as nothing.
  const record = Object(answer) as Record<string, unknown>;
  for (const [name, within] of Object.entries(lists) as [string, object][]) {
    if (!Array.isArray(within)) {
      if (record[name]) withLists(record[name], within);
      continue;
    }
    const rows = Array.isArray(record[name]) ? (record[name] as unknown[]) : [];
    record[name] = rows;
    if (within.length) for (const row of rows) withLists(row, within[0] as object);
  }
  return record;
}
