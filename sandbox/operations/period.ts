import { optional, time, whole } from '../wire/fields';

/** What the app sends to get one page of what happened in a time. */
export const pageFields = { offset: whole, length: whole, fromDate: optional(time), toDate: optional(time) };

interface Page {
  offset: number;
  length: number;
}
export const pageOf = <Item>(all: Item[], { offset, length }: Page) => all.slice(offset, offset + length);
export const hasMore = (all: unknown[], { offset, length }: Page) => all.length > offset + length;

const slowClock = 5 * 60 * 1000;

/** A phone's clock may be slow: when it asks for all until just now, the newest payment must not be missing. */
export function endOf(toDate = Date.now()) {
  return toDate > Date.now() - slowClock ? Date.now() : toDate;
}
