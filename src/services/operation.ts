import { Const, StringUtils } from '@/foundation';
import { type Stream, callApi, callReactiveApi } from './client';
import type { ApiEndpoint } from './endpoint';

/** Operations whose argument is `void` are called without one. */
type Call<Argument, Answer> = [Argument] extends [void]
  ? () => Promise<Answer>
  : undefined extends Argument
    ? (argument?: Argument) => Promise<Answer>
    : (argument: Argument) => Promise<Answer>;

/** Replaces "{0}", "{1}" … in the address. The values are escaped, so that none can add a part to the path. */
export const filled = (endpoint: ApiEndpoint, ...values: unknown[]): ApiEndpoint =>
  values.length
    ? {
        ...endpoint,
        url: StringUtils.replacePlaceholders(endpoint.url, ...values.map((value) => encodeURIComponent(String(value)))),
      }
    : endpoint;

/** The address of an operation at Quv, the one bank where accounts are opened. */
export const atQuv = (endpoint: ApiEndpoint) => filled(endpoint, Const.defineCustomer.QuvbankId);

const from = (argument: unknown, keys: PropertyKey[]) =>
  keys.map((key) => (argument as Record<PropertyKey, unknown>)[key]);

/**
 * An operation that sends its whole argument. The fields named after the endpoint are put into the address too. `void` as
 * the answer means that the app reads nothing of it.
 */
export const send = <Argument extends object | undefined | void, Answer>(
  endpoint: ApiEndpoint,
  ...path: (keyof NonNullable<Argument>)[]
) =>
  (async (argument?: object) => (await callApi(filled(endpoint, ...from(argument, path)), argument)).data) as Call<
    Argument,
    Answer
  >;

/** An operation without a body: the fields named after the endpoint are put into the address. */
export const ask = <Argument extends object | undefined | void, Answer>(
  endpoint: ApiEndpoint,
  ...path: (keyof NonNullable<Argument>)[]
) =>
  (async (argument?: object) => (await callApi(filled(endpoint, ...from(argument, path)))).data) as Call<
    Argument,
    Answer
  >;

/** An operation whose answer comes in parts. */
export const stream =
  <Argument extends object | void, Part>(endpoint: ApiEndpoint) =>
  (argument?: Argument | null): Stream<Part> =>
    callReactiveApi<Part>(endpoint, argument ?? {});
