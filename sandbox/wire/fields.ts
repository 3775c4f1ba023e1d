import { Refusal } from './Refusal';

/** Checks a value of a request and gives it its type, or refuses the request. */
export type Reader<Value> = (value: unknown) => Value;
export type Fields = Record<string, Reader<unknown>>;
export type Values<F extends Fields> = { [Name in keyof F]: ReturnType<F[Name]> };

export const text: Reader<string> = (value) => {
  if (typeof value === 'string' && value) return value;
  throw new Refusal('ValidationException');
};

/** A text that may be empty; undefined where it is absent. */
export const textIfGiven: Reader<string | undefined> = (value) => (typeof value === 'string' ? value : undefined);

/** `Text` may name the texts that match, as in `matching<'ON' | 'OFF'>(/^(ON|OFF)$/)`. */
export const matching =
  <Text extends string>(pattern: RegExp, errorCode = 'ValidationException'): Reader<Text> =>
  (value) => {
    if (typeof value === 'string' && pattern.test(value)) return value as Text;
    throw new Refusal(errorCode);
  };

/** For what people write about themselves and others: as long as the app lets it be, with room to spare. */
export const short =
  <Value extends string | undefined>(reader: Reader<Value>): Reader<Value> =>
  (value) => {
    const read = reader(value);
    if (!read || read.length <= 100) return read;
    throw new Refusal('ValidationException');
  };

/** A whole number; in queries and in some bodies numbers travel as text. */
export const whole: Reader<number> = (value) => {
  const number = typeof value === 'string' && /^-?\d+$/.test(value) ? Number(value) : value;
  if (typeof number === 'number' && Number.isSafeInteger(number)) return number;
  throw new Refusal('ValidationException');
};

export const time: Reader<number> = (value) => {
  const milliseconds = Date.parse(text(value));
  if (Number.isNaN(milliseconds)) throw new Refusal('ValidationException');
  return milliseconds;
};

export const flag: Reader<boolean> = (value) => value === true || value === 'true';

/** Absent, null and empty all read as undefined. */
export const optional =
  <Value>(reader: Reader<Value>): Reader<Value | undefined> =>
  (value) =>
    value === undefined || value === null || value === '' ? undefined : reader(value);

/** For changes: null takes the old value away, and an absent field leaves it. */
export const nullable =
  <Value>(reader: Reader<Value>): Reader<Value | null | undefined> =>
  (value) =>
    value === null ? null : optional(reader)(value);

export const list =
  <Value>(reader: Reader<Value>): Reader<Value[]> =>
  (value) => {
    if (Array.isArray(value)) return value.map(reader);
    throw new Refusal('ValidationException');
  };

export const record =
  <F extends Fields>(fields: F): Reader<Values<F>> =>
  (value) => {
    if (typeof value !== 'object' || value === null) throw new Refusal('ValidationException');
    const given = value as Record<string, unknown>;
    return Object.fromEntries(Object.entries(fields).map(([name, reader]) => [name, reader(given[name])])) as Values<F>;
  };

/** The body of a request outside the app's protocol. */
export const json: Reader<Record<string, unknown>> = (body) => {
  try {
    const value = JSON.parse(String(body)) as Record<string, unknown> | null;
    if (typeof value === 'object' && value) return value;
  } catch {
    // It is refused below.
  }
  throw new Refusal('ValidationException', 'The body can not be read');
};

export const nationalId = matching(/^\d{10}$/);
export const mobileNumber = matching(/^09\d{9}$/, 'InvalidMobileNumberException');
