import { Const, StringUtils, formatDate, i18n, parseDate, startOfDay } from '@/foundation';

const dayOf = (date: Date) => startOfDay(date).getTime();

/** When the money is expected to arrive, in the person's own words and time zone. */
export function estimatedDateText(settlement: string) {
  const date = parseDate(settlement);
  if (!date) return '';
  const now = new Date();
  const tomorrow = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
  const { dayTime, transferAt } = i18n.transferScreen;
  const day =
    dayOf(date) === dayOf(now)
      ? dayTime.today
      : dayOf(date) === dayOf(tomorrow)
        ? dayTime.Tomorrow
        : formatDate(date, Const.dateFormat.fullDay);
  return `${StringUtils.replacePlaceholders(transferAt, day)} ${formatDate(date, Const.dateFormat.hourMin)}`;
}
