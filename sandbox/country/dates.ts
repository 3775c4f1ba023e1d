import { jalaaliMonthLength, toGregorian } from 'jalaali-js';

const tehran = 3.5 * 60 * 60 * 1000;

/** A time as the bank writes it: Tehran's clock with its zone. */
export const dateText = (time: number) => `${new Date(time + tehran).toISOString().slice(0, 19)}+0330`;

/** The last day of a card's Jalali year and month ("0709"). */
export function expiryDate(expires: string) {
  const year = 1400 + Number(expires.slice(0, 2));
  const month = Number(expires.slice(2));
  const { gy, gm, gd } = toGregorian(year, month, jalaaliMonthLength(year, month));
  return dateText(Date.UTC(gy, gm - 1, gd));
}

const hour = 60 * 60 * 1000;
const day = 24 * hour;

/** The next time at which Tehran's clock shows one of these hours. */
export function nextAt(hours: number[], now = Date.now()) {
  const midnight = Math.floor((now + tehran) / day) * day - tehran;
  const times = [0, 1].flatMap((days) => hours.map((each) => midnight + days * day + each * hour));
  return times.find((time) => time > now)!;
}
