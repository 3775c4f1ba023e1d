import { addJalaliMonths, i18n, requestDate, startOfDay } from '@/foundation';
import type { Bank } from '@/model/Bank';

/** One choice of what a list can be narrowed to. */
export interface FilterOption {
  label: string;
  /** The text for the person. */
  value: string;
  /** The server's words for it. */
  chipsType: string[];
}

/** A filter that is switched on and off by its chip alone. */
export interface InstantFilter {
  key: string | number;
  title: string;
  /** For the list's own use. */
  type?: string;
}

/** Whole days, both included. */
export interface DayRange {
  from: Date;
  to: Date;
}

/** What a list is narrowed to. Without `days` it covers the last months, as many as its filter bar says. */
export interface ActiveFilters {
  days?: DayRange;
  transactionType?: FilterOption;
  sourceBank?: Bank;
  trackingNumber?: string;
  description?: string;
  instantFilters?: InstantFilter[];
}

/** The same day some months ago, until today. */
export function lastMonths(months: number): DayRange {
  const to = new Date();
  return { from: startOfDay(addJalaliMonths(to, -months)), to };
}

/** The range as a request has it. The last day counts to its end, and today until now. */
export function requestRange({ days }: Pick<ActiveFilters, 'days'>, months: number) {
  const { from, to } = days ?? lastMonths(months);
  const end = new Date(to.getFullYear(), to.getMonth(), to.getDate(), 23, 59, 59);
  return {
    fromDate: requestDate(startOfDay(from)),
    toDate: requestDate(new Date(Math.min(end.getTime(), Date.now()))),
  };
}

/** Why a range can't be chosen, in the words for the person. */
export function problemWith({ from, to }: DayRange, atMostOneYear = false) {
  const yearLater = new Date(from.getFullYear() + 1, from.getMonth(), from.getDate());
  if (startOfDay(to) < startOfDay(from)) return i18n.transaction.InvalidDateFilter;
  return atMostOneYear && startOfDay(to) > yearLater ? i18n.advancedFilter.moreThanOneYear : undefined;
}
