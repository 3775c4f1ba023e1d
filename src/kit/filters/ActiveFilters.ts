import { addJalaliMonths, i18n, requestDate, startOfDay } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { names } from '@/model/Enumerations';

/** Whether money came in or went out. */
export const TransactionTypeDirection = names('CREDIT', 'DEBIT');
export type TransactionTypeDirection = keyof typeof TransactionTypeDirection;

/** One choice of what a list can be narrowed to. */
export interface FilterOption {
  label: string;
  /** The text for the person. */
  value: string;
  /** It is chosen from the start. */
  active?: boolean;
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

/** What a list is narrowed to. The dates are written as a request has them. */
export interface ActiveFilters {
  fromDate?: string;
  toDate?: string;
  transactionType?: FilterOption;
  sourceBank?: Bank;
  trackingNumber?: string;
  description?: string;
  instantFilters?: InstantFilter[];
}

/** Whole days, both included. */
export interface DayRange {
  from: Date;
  to: Date;
}

/** The same day some months ago, until today. */
export function lastMonths(months: number): DayRange {
  const to = new Date();
  return { from: startOfDay(addJalaliMonths(to, -months)), to };
}

/** The range as a request has it. The last day counts to its end, and today until now. */
export function requestRange({ from, to }: DayRange) {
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
