import type { Bank } from '@/model/Bank';
import type { FilterOption, InstantFilter } from './ActiveFilters';

/** Which chips a list has. */
export interface FilterConfig {
  showDateFilter?: boolean;
  /** The days that the list covers, if its owner knows them from the server. */
  defaultDateFrom?: string;
  defaultDateTo?: string;
  /** The list covers so many last months, until other days are chosen. */
  showNotificationDefaultDateRange?: number;
  atMostOneYear?: boolean;
  showTypeFilter?: boolean;
  transactionTypes?: FilterOption[];
  showBankFilter?: boolean;
  sourceBanks?: Bank[];
  showTrackingIdFilter?: boolean;
  showDescriptionFilter?: boolean;
  showInstantFilters?: InstantFilter[];
}

interface Options extends Pick<
  FilterConfig,
  | 'showDateFilter'
  | 'showNotificationDefaultDateRange'
  | 'atMostOneYear'
  | 'transactionTypes'
  | 'sourceBanks'
  | 'showTrackingIdFilter'
  | 'showDescriptionFilter'
> {
  from?: string;
  to?: string;
}

/** The chips of a list of transactions. What there is nothing to choose of has none. */
export const createFilterConfig = ({
  from,
  to,
  transactionTypes = [],
  sourceBanks = [],
  ...others
}: Options): FilterConfig => ({
  ...others,
  defaultDateFrom: from,
  defaultDateTo: to,
  transactionTypes: createOptions(transactionTypes),
  showTypeFilter: transactionTypes.length > 0,
  sourceBanks,
  showBankFilter: sourceBanks.length > 0,
});

/** Takes over what the filter bar needs of each option. */
export const createOptions = (options: FilterOption[]): FilterOption[] =>
  options.map(({ label, value, active, chipsType }) => ({ label, value, active, chipsType }));
