/*
 * Turns the config of a list and what is chosen into chips: plain objects with a text, a state and
 * two actions. It keeps nothing itself. Choosing opens a sheet or, for an instant filter, switches
 * it on at once, and the result goes back through `apply` or `clearInstant`. The owner then calls
 * `chipsOf` again with the new choices, since the actions hold the values they were built with.
 */
import { Const, StringUtils, formatDate, i18n, parseDate, showNotification, toJalali } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { type DayRange, type FilterOption, type InstantFilter, problemWith } from './ActiveFilters';
import type { FilterConfig } from './FilterConfig';
import { chooseBank, chooseDays, chooseOption, typeText } from './sheets';

export interface Chip {
  key: string | number;
  text: string;
  isActive: boolean;
  choose: () => void;
  clear: () => void;
}

/** What a person has chosen. Without `days` the list covers its usual ones. */
export interface Chosen {
  days?: DayRange;
  transactionType?: FilterOption;
  sourceBank?: Bank;
  trackingNumber: string;
  description: string;
  instantFilters: InstantFilter[];
}

/**
 * What the bar passes in. `usualDays` must always be present, because the chip for the days falls
 * back to it.
 */
interface Owner {
  filterConfig: FilterConfig;
  usualDays: DayRange;
  chosen: Chosen;
  apply: (changes: Partial<Chosen>) => void;
  clearInstant: (left: InstantFilter[]) => void;
}

/**
 * The order of the pushes is the order in the row before the bar moves the active chips to the
 * front.
 */
export function chipsOf({ filterConfig: config, usualDays, chosen, apply, clearInstant }: Owner) {
  const chips: Chip[] = [];
  const names = i18n.advancedFilter.modal;

  if (config.showDateFilter) chips.push(daysChip(config, usualDays, chosen.days, (days) => apply({ days })));
  if (config.showTypeFilter) {
    // The option may be chosen and still not count as active: one with an empty `chipsType` shows
    // its own text, but the chip has no cancel icon.
    const { transactionType: option } = chosen;
    const choose = (transactionType: FilterOption) => apply({ transactionType });
    chips.push({
      key: 'transactionType',
      text: option?.value ?? names.transactionTitle,
      isActive: Boolean(option?.chipsType.length),
      choose: () => chooseOption(names.transactionTitle, config.transactionTypes ?? [], option, choose),
      clear: () => apply({ transactionType: undefined }),
    });
  }
  // The bank that the list is narrowed to may have been removed meanwhile.
  if (config.showBankFilter || chosen.sourceBank) {
    const { sourceBank: bank } = chosen;
    chips.push({
      key: 'sourceBank',
      text: bank?.name ?? names.sourceBankTitle,
      isActive: Boolean(bank),
      choose: () => chooseBank(names.sourceBankTitle, bank, (sourceBank) => apply({ sourceBank })),
      clear: () => apply({ sourceBank: undefined }),
    });
  }
  // Builds the chip for either typed filter. Its key is also the name of the field in `Chosen`, so
  // the same key reads the text and writes it back.
  const textChip = (
    key: 'trackingNumber' | 'description',
    name: string,
    look: { placeholder: string; isNumber?: boolean },
  ): Chip => {
    const text = chosen[key];
    return {
      key,
      text: text || name,
      isActive: Boolean(text),
      // Confirming an empty text has the same effect as `clear`: the empty string makes the chip
      // inactive and shows its name again.
      choose: () => typeText(name, { text, ...look }, (typed) => apply({ [key]: typed })),
      clear: () => apply({ [key]: '' }),
    };
  };
  const { trackingNumber, note } = i18n.payment;
  if (config.showTrackingIdFilter) {
    chips.push(textChip('trackingNumber', names.trackingNumberTitle, { placeholder: trackingNumber, isNumber: true }));
  }
  if (config.showDescriptionFilter) chips.push(textChip('description', names.descriptionTitle, { placeholder: note }));

  for (const filter of config.showInstantFilters ?? []) {
    // The list without this filter serves three purposes: it shows whether the filter was on, it
    // is the base for adding it, and it is what remains after clearing. With 1 and 2 chosen, the
    // chip 2 gets [1], which is shorter, so it is active.
    const others = chosen.instantFilters.filter(({ key }) => key !== filter.key);
    const isActive = others.length < chosen.instantFilters.length;
    chips.push({
      key: filter.key,
      text: filter.title,
      isActive,
      // An active filter isn't added a second time. The empty type stands before the spread, so a
      // type from the config replaces it.
      choose: () => !isActive && apply({ instantFilters: [...others, { type: '', ...filter }] }),
      clear: () => clearInstant(others),
    });
  }
  return chips;
}

/** Names the year only where it isn't this one. */
function dayText(day: Date) {
  // The years are compared in the Jalali calendar, so the short form changes at Nowruz and not in
  // January.
  const { dayMonth, dayMonthNameYear } = Const.dateFormat;
  return formatDate(day, toJalali(day).year === toJalali(new Date()).year ? dayMonth : dayMonthNameYear);
}

const rangeText = ({ from, to }: DayRange) => [from, to].map(dayText).join(' - ');

/** A list always covers some days, so this chip is always in force. Clearing it leads back to the usual ones. */
function daysChip(
  config: FilterConfig,
  usual: DayRange,
  chosen: DayRange | undefined,
  apply: (days?: DayRange) => void,
) {
  const { modal, showNotif } = i18n.advancedFilter;
  // The sheet opens with these days, so without a choice it starts from the usual ones.
  const days = chosen ?? usual;
  const text = rangeText({
    from: parseDate(config.defaultDateFrom) ?? days.from,
    to: parseDate(config.defaultDateTo) ?? days.to,
  });
  return {
    key: 'date',
    text,
    isActive: true,
    choose: () => chooseDays(modal.dateTitle, days, (range) => problemWith(range, config.atMostOneYear), apply),
    // The ranges are compared by their texts, because the usual days can be built anew with
    // another time of day. If they read the same, there is nothing to go back to and a message
    // says what the list covers. Otherwise `apply` without an argument removes the chosen days.
    clear: () =>
      rangeText(days) === rangeText(usual)
        ? showNotification('info', StringUtils.replacePlaceholders(showNotif, config.showNotificationDefaultDateRange))
        : apply(),
  };
}
