import { jalaaliMonthLength, toGregorian, toJalaali } from 'jalaali-js';
import { Const } from './Const';
import { i18n } from './i18n';

const weekDays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;

/** A day of the Jalali (Persian) calendar. Months count from 1. All dates here are in the phone's time zone. */
export interface JalaliDay {
  year: number;
  month: number;
  day: number;
}

export function toJalali(date: Date): JalaliDay {
  const { jy, jm, jd } = toJalaali(date.getFullYear(), date.getMonth() + 1, date.getDate());
  return { year: jy, month: jm, day: jd };
}

/** The first moment of a Jalali day. */
export function fromJalali({ year, month, day }: JalaliDay) {
  const { gy, gm, gd } = toGregorian(year, month, day);
  return new Date(gy, gm - 1, gd);
}

export const jalaliMonthLength = (year: number, month: number) => jalaaliMonthLength(year, month);

/** The first and the last second of a Jalali month. */
export function jalaliMonthPeriod(year: number, month: number) {
  const to = fromJalali({ year, month, day: jalaliMonthLength(year, month) });
  to.setHours(23, 59, 59);
  return { from: fromJalali({ year, month, day: 1 }), to };
}

export const startOfDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate());

/** The same day and time some Jalali months later or earlier. If that month is too short, its last day. */
export function addJalaliMonths(date: Date, months: number) {
  const { year, month, day } = toJalali(date);
  const count = year * 12 + month - 1 + months;
  const target = { year: Math.floor(count / 12), month: (count % 12) + 1 };
  const moved = fromJalali({ ...target, day: Math.min(day, jalaliMonthLength(target.year, target.month)) });
  moved.setHours(date.getHours(), date.getMinutes(), date.getSeconds(), date.getMilliseconds());
  return moved;
}

type DateValue = Date | number | string | null | undefined;

/** Reads the server's dates ("2024-03-20T00:00:00+0330"), milliseconds since 1970 and common date texts. */
export function parseDate(value: DateValue): Date | undefined {
  if (value === null || value === undefined) return undefined;
  const date = new Date(typeof value === 'string' ? standard(value) : value);
  // Servers write the year 1 for "no date". The Jalali calendar begins in 622.
  const year = date.getFullYear();
  return year > 621 && year < 3798 ? date : undefined;
}

/** Browsers need a colon in the offset ("+03:30"), and take a date without a time as one in UTC. */
const standard = (text: string) =>
  text.replace(/(T.*[+-]\d{2})(\d{2})$/, '$1:$2').replace(/^\d{4}-\d{2}-\d{2}$/, '$&T00:00:00');

/** Writes a date in one of the formats of `Const.dateFormat`, in Latin digits. "jYYYY" is the Jalali year, "YYYY" the Gregorian one. */
export function formatDate(value: DateValue, format: string) {
  const date = parseDate(value);
  if (!date) return '';
  const { year, month, day } = toJalali(date);
  const tokens: Record<string, string | number | undefined> = {
    jYYYY: year,
    jYY: two(year % 100),
    jMMMM: i18n.calendarMonths.jalali[month - 1],
    jMM: two(month),
    jM: month,
    jDD: two(day),
    jD: day,
    dddd: i18n.weekDays[weekDays[date.getDay()]!],
    YYYY: date.getFullYear(),
    yyyy: date.getFullYear(),
    MMMM: i18n.calendarMonths.miladi[date.getMonth()],
    MM: two(date.getMonth() + 1),
    DD: two(date.getDate()),
    D: date.getDate(),
    HH: two(date.getHours()),
    mm: two(date.getMinutes()),
    ss: two(date.getSeconds()),
    ZZ: zone(-date.getTimezoneOffset()),
  };
  return format.replace(/jYYYY|jYY|jMMMM|jMM|jM|jDD|jD|dddd|YYYY|yyyy|MMMM|MM|DD|D|HH|mm|ss|ZZ/g, (token) =>
    String(tokens[token]),
  );
}

const two = (value: number) => String(value).padStart(2, '0');

const zone = (minutes: number) => {
  const size = Math.abs(minutes);
  return `${minutes < 0 ? '-' : '+'}${two(Math.floor(size / 60))}${two(size % 60)}`;
};

const tehran = 3.5 * 60 * 60 * 1000;

/** The day that a moment has in Tehran, whatever the phone's clock says. A card's month of expiry begins there. */
export function dayInTehran(value: DateValue) {
  const date = parseDate(value);
  if (!date) return undefined;
  const there = new Date(date.getTime() + tehran);
  return new Date(there.getUTCFullYear(), there.getUTCMonth(), there.getUTCDate());
}

/** Writes a date as the server expects it. */
export const requestDate = (date: Date) => formatDate(date, Const.dateFormatRequest.ISO8601Format);
