import { Const, Language, formatDate, fromJalali, i18n, jalaliMonthLength, parseDate, toJalali } from '@/foundation';

/** A calendar day. Months count from 1. */
export interface CalendarDay {
  year: number;
  month: number;
  day: number;
}

const jalali = {
  monthNames: () => i18n.calendarMonths.jalali,
  monthLength: jalaliMonthLength,
  dayOf: toJalali,
  dateOf: fromJalali,
  write: (date: Date) => formatDate(date, Const.dateFormat.dayMonthNameYear),
  writeWithWeekday: (date: Date) => formatDate(date, Const.dateFormat.fullDayFullYear),
};

const gregorian: typeof jalali = {
  monthNames: () => i18n.calendarMonths.miladi,
  monthLength: (year, month) => new Date(year, month, 0).getDate(),
  dayOf: (date) => ({ year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() }),
  dateOf: ({ year, month, day }) => new Date(year, month - 1, day),
  write: (date) => formatDate(date, Const.dateFormat.dayMonthNameYearMiladi),
  writeWithWeekday: (date) => formatDate(date, Const.dateFormat.fullDayFullYearMiladi),
};

/** The calendar of the app's language. */
export const calendar = () => (Language.isEnglish ? gregorian : jalali);

/** A date with the name of its month, or nothing for a text that is no date. */
export const writeDate = (text: string) => {
  const date = parseDate(text);
  return date ? calendar().write(date) : '';
};

/** The same day, or the last day of the month if the month is shorter. */
export const fitting = ({ year, month, day }: CalendarDay): CalendarDay => ({
  year,
  month,
  day: Math.min(day, calendar().monthLength(year, month)),
});
