import type { At } from '@/services/operation';
import type { Stream } from '@/services/client';
import type { Services } from '@/services/Services';
import type { Result } from './Answer';

/** A path without the names of its parameters. */
type Bare<Path extends string> = Path extends `${infer Path}?${string}`
  ? Bare<Path>
  : Path extends `${infer Before}{${string}}${infer After}`
    ? `${Before}*${Bare<After>}`
    : Path extends `${infer Before}:${string}/${infer After}`
      ? `${Before}*/${Bare<After>}`
      : Path extends `${infer Before}:${string}`
        ? `${Before}*`
        : Path;

/** The route and the answer of each operation that the app knows. */
type Known<Group> = {
  [Name in keyof Group]: 'endpoint' extends keyof Group[Name] ? Operation<Group[Name]> : Known<Group[Name]>;
}[keyof Group];

type Operation<Call> = Call extends ((...given: never[]) => infer Answer) &
  At<{ method: infer Method extends string; url: infer Url extends string }>
  ? {
      route: `${Uppercase<Method>} ${Bare<Url>}`;
      answer: Answer extends Stream<infer Part> ? AsyncIterable<Part> : Awaited<Answer>;
    }
  : never;

type Found<Route extends string> = Extract<Known<typeof Services>, { route: Bare<Route> }>['answer'];

type IsPutTogether<Url extends string> = Record<'', unknown> extends Record<Url, unknown> ? true : false;

/** What the app expects of a route. Anything if it reads nothing of the answer, or if the route is put together. */
export type AnswerTo<Url extends string> =
  IsPutTogether<Url> extends true ? Result : [Found<Url>] extends [void] ? Result : Found<Url>;
