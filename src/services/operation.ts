import { Const, StringUtils } from '@/foundation';
import { type HasLists, type ListsOf, withLists } from './answers';
import { type Stream, callApi, callReactiveApi } from './client';
import type { ApiEndpoint } from './endpoint';

/** Operations whose argument is `void` are called without one. */
type Call<Argument, Answer> = [Argument] extends [void]
  ? () => Promise<Answer>
  : undefined extends Argument
    ? (argument?: Argument) => Promise<Answer>
    : (argument: Argument) => Promise<Answer>;

/** Keeps in the type which endpoint an operation calls. By that the sandbox knows what it has to answer. */
export interface At<Endpoint> {
  endpoint?: Endpoint;
}

/** Replaces "{0}", "{1}" … in the address. The values are escaped, so that none can add a part to the path. */
export const filled = (endpoint: ApiEndpoint, ...values: unknown[]): ApiEndpoint =>
  values.length
    ? {
        ...endpoint,
        url: StringUtils.replacePlaceholders(endpoint.url, ...values.map((value) => encodeURIComponent(String(value)))),
      }
    : endpoint;

/** The address of an operation at Quv, the one bank where accounts are opened. */
export const atQuv = <Endpoint extends ApiEndpoint>(endpoint: Endpoint) =>
  filled(endpoint, Const.defineCustomer.QuvbankId) as Endpoint;

type Path<Argument> = (keyof NonNullable<Argument>)[];
/** The fields of the request that are put into the address, and at the end the lists of the answer, if it has any. */
type Parts<Argument, Answer> =
  HasLists<Answer> extends true ? [...path: Path<Argument>, lists: ListsOf<Answer>] : Path<Argument>;

function operation(endpoint: ApiEndpoint, parts: unknown[], hasBody: boolean) {
  const path = parts.filter((part) => typeof part !== 'object') as string[];
  const lists = parts.find((part) => typeof part === 'object');
  return async (argument?: object) => {
    const values = path.map((key) => (argument as Record<string, unknown>)[key]);
    const { data } = await callApi(filled(endpoint, ...values), hasBody ? argument : undefined);
    return lists ? withLists(data, lists) : data;
  };
}

/**
 * An operation that sends its whole argument: `send(endpoint)<Request, Answer>()`. `void` as the answer means that the app
 * reads nothing of it.
 */
export const send =
  <Endpoint extends ApiEndpoint>(endpoint: Endpoint) =>
  <Argument extends object | undefined | void, Answer>(...parts: Parts<Argument, Answer>) =>
    operation(endpoint, parts, true) as Call<Argument, Answer> & At<Endpoint>;

/** An operation without a body. */
export const ask =
  <Endpoint extends ApiEndpoint>(endpoint: Endpoint) =>
  <Argument extends object | undefined | void, Answer>(...parts: Parts<Argument, Answer>) =>
    operation(endpoint, parts, false) as Call<Argument, Answer> & At<Endpoint>;

/** An operation whose answer comes in parts, each with the lists that are named. */
export const stream =
  <Endpoint extends ApiEndpoint>(endpoint: Endpoint) =>
  <Argument extends object | void, Part>(...[lists]: HasLists<Part> extends true ? [lists: ListsOf<Part>] : []) => {
    const call = (argument?: Argument | null): Stream<Part> => callReactiveApi<Part>(endpoint, argument ?? {}, lists);
    return call as typeof call & At<Endpoint>;
  };
