import { jalaaliMonthLength, toGregorian, toJalaali } from 'jalaali-js';

const tehran = 3.5 * 60 * 60 * 1000;

/** A time as the bank writes it: Tehran's clock with its zone. */
export const dateText = (time: number) => `${new Date(time + tehran).toISOString().slice(0, 19)}+0330`;

const hour = 60 * 60 * 1000;
const day = 24 * hour;

/** The first moment of a day ("2025-03-20") by Tehran's clock, or of one some days later. */
export const startOfDay = (date: string, later = 0) => Date.parse(`${date}T00:00:00+03:30`) + later * day;

/** The first moment of the Jalali month, and the day of the month, by Tehran's clock. */
export function monthOf(time: number) {
  const local = new Date(time + tehran);
  const { jd } = toJalaali(local.getUTCFullYear(), local.getUTCMonth() + 1, local.getUTCDate());
  return { start: startOfDay(local.toISOString().slice(0, 10), 1 - jd), day: jd };
}

/** The first moments, by Tehran's clock, of the first and the last day of a card's Jalali year and month ("0709"). */
function daysOfExpiry(expires: string) {
  const year = 1400 + Number(expires.slice(0, 2));
  const month = Number(expires.slice(2));
  return [1, jalaaliMonthLength(year, month)].map((dayOfMonth) => {
    const { gy, gm, gd } = toGregorian(year, month, dayOfMonth);
    return Date.UTC(gy, gm - 1, gd) - tehran;
  }) as [first: number, last: number];
}

export const expiryDate = (expires: string) => dateText(daysOfExpiry(expires)[0]);

/** A card is valid until the end of the month that is printed on it. */
export const hasExpired = (expires: string) => Date.now() >= daysOfExpiry(expires)[1] + day;

/** The next time at which Tehran's clock shows one of these hours. */
export function nextAt(hours: number[], now = Date.now()) {
  const midnight = Math.floor((now + tehran) / day) * day - tehran;
  const times = [0, 1].flatMap((days) => hours.map((each) => midnight + days * day + each * hour));
  return times.find((time) => time > now)!;
}
