import { dateText } from '../country/dates';
import { optional, time, whole } from '../wire/fields';

/** The fields with which the app asks for one page of a list, between two times. */
export const pageFields = { offset: whole, length: whole, fromDate: optional(time), toDate: optional(time) };

interface Page {
  offset: number;
  length: number;
}
export const pageOf = <Item>(all: Item[], { offset, length }: Page) => all.slice(offset, offset + length);
export const hasMore = (all: unknown[], { offset, length }: Page) => all.length > offset + length;

const slowClock = 5 * 60 * 1000;

/**
 * A to-date of the last minutes means now: by a slow phone's clock, the newest payment would still be to come. The end of a
 * day stays, for somebody has chosen it.
 */
export function endOf(toDate = Date.now()) {
  const isEndOfDay = dateText(toDate).includes('T23:59:59');
  return !isEndOfDay && toDate > Date.now() - slowClock ? Date.now() : toDate;
}
