import { isValidJalaaliDate, jalaaliMonthLength, toGregorian, toJalaali } from 'jalaali-js';
import { Language } from './i18n';

const jalaliMonths = 'فروردین اردیبهشت خرداد تیر مرداد شهریور مهر آبان آذر دی بهمن اسفند'.split(' ');
const gregorianMonths = 'January February March April May June July August September October November December'.split(
  ' ',
);
const gregorianMonthsInPersian = 'ژانویه فوریه مارس آوریل مه ژوئن ژوئیه اوت سپتامبر اکتبر نوامبر دسامبر'.split(' ');
const weekdays = 'یک‌شنبه دوشنبه سه‌شنبه چهارشنبه پنج‌شنبه جمعه شنبه'.split(' ');
const englishWeekdays = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ');

const two = (value: number) => String(value).padStart(2, '0');

/** A day of the Jalali calendar; months count from 1. */
export interface JalaliDay {
  year: number;
  month: number;
  day: number;
}

/** The Jalali day on the phone's own clock. */
export function toJalali(date: Date): JalaliDay {
  const { jy, jm, jd } = toJalaali(date.getFullYear(), date.getMonth() + 1, date.getDate());
  return { year: jy, month: jm, day: jd };
}

/** The moment at which a Jalali day begins on the phone's own clock, or later in that day. */
export function fromJalali({ year, month, day }: JalaliDay, hour = 0, minute = 0, second = 0) {
  const { gy, gm, gd } = toGregorian(year, month, day);
  return new Date(gy, gm - 1, gd, hour, minute, second);
}

export const isJalaliDay = ({ year, month, day }: JalaliDay) => isValidJalaaliDate(year, month, day);
export const jalaliMonthLength = (year: number, month: number) => jalaaliMonthLength(year, month);

/** Reads the server's dates ("2024-03-20T00:00:00+0330"), epoch milliseconds and common date texts. */
export function parseDate(value: string | number | Date | null | undefined): Date | undefined {
  if (value === null || value === undefined || value === '') return undefined;
  // Browsers read an offset only with its colon.
  const date = new Date(typeof value === 'string' ? value.trim().replace(/([+-]\d{2})(\d{2})$/, withColon) : value);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

const withColon = (zone: string, hours: string, minutes: string, at: number, text: string) =>
  text.includes('T') && at > text.indexOf('T') ? `${hours}:${minutes}` : zone;

/** Writes a date in Latin digits: tokens with "j" are Jalali, the others Gregorian. */
export function formatDate(value: string | number | Date | null | undefined, format: string): string {
  const date = parseDate(value);
  if (!date) return '';
  const jalali = toJalali(date);
  const english = Language.isEnglish;
  const tokens: Record<string, () => string> = {
    jYYYY: () => String(jalali.year),
    jYY: () => two(jalali.year % 100),
    jMMMM: () => jalaliMonths[jalali.month - 1]!,
    jMM: () => two(jalali.month),
    jM: () => String(jalali.month),
    jDD: () => two(jalali.day),
    jD: () => String(jalali.day),
    dddd: () => (english ? englishWeekdays : weekdays)[date.getDay()]!,
    YYYY: () => String(date.getFullYear()),
    yyyy: () => String(date.getFullYear()),
    MMMM: () => (english ? gregorianMonths : gregorianMonthsInPersian)[date.getMonth()]!,
    MM: () => two(date.getMonth() + 1),
    DD: () => two(date.getDate()),
    D: () => String(date.getDate()),
    HH: () => two(date.getHours()),
    mm: () => two(date.getMinutes()),
    ss: () => two(date.getSeconds()),
    ZZ: () => zone(-date.getTimezoneOffset()),
  };
  return format.replace(/jYYYY|jYY|jMMMM|jMM|jM|jDD|jD|dddd|YYYY|yyyy|MMMM|MM|DD|D|HH|mm|ss|ZZ/g, (token) =>
    tokens[token]!(),
  );
}

const zone = (minutes: number) =>
  `${minutes < 0 ? '-' : '+'}${two(Math.floor(Math.abs(minutes) / 60))}${two(Math.abs(minutes) % 60)}`;

/** The form of every date sent to the server. */
export const requestDate = (date: Date) => formatDate(date, 'yyyy-MM-DDTHH:mm:ssZZ');
