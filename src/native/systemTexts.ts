/*
 * Holds the texts of the system's own dialogs and pages in two languages. `systemTexts` reads the
 * language at each call, so a caller that keeps the result keeps its language too. Texts that
 * depend on a number are functions, and the Persian ones pass it through `systemNumber` to get
 * matching digits.
 */
import { Locale } from './Locale';

/** A number in the digits of the page's language. */
export const systemNumber = (value: number) => value.toLocaleString(Locale.language, { useGrouping: false });

const persian = {
  cancel: 'انصراف',
  deleteDigit: 'پاک کردن',
  choosePasscode: 'انتخاب رمز ورود',
  whyPasscode: (length: number) =>
    `یک رمز ${systemNumber(length)} رقمی برای Zef بسازید. از این پس با آن وارد می‌شوید و پرداخت‌ها را تایید می‌کنید.`,
  repeatPasscode: 'همان رمز را یک بار دیگر وارد کنید.',
  differentPasscodes: 'دو رمز یکی نبودند. دوباره انتخاب کنید.',
  enterPasscode: (length: number) => `رمز ${systemNumber(length)} رقمی را که برای Zef ساخته‌اید وارد کنید.`,
  wrongPasscode: 'رمز درست نیست.',
  // Up to 90 seconds are told as seconds, longer waits as minutes rounded up, so nobody is told to
  // come back too early: 90 stays 90 seconds, 91 becomes 2 minutes.
  waitFor: (seconds: number) =>
    `رمز چند بار نادرست بود. ${seconds > 90 ? `${systemNumber(Math.ceil(seconds / 60))} دقیقه` : `${systemNumber(seconds)} ثانیه`} دیگر دوباره تلاش کنید.`,
  permissions: 'اجازه‌های برنامه',
  changePermissions: 'در تنظیمات مرورگر، بخش «تنظیمات سایت»، می‌توانید اجازه‌های برنامه را تغییر دهید.',
  gotIt: 'متوجه شدم',
  left: { text: 'از Zef خارج شدید.', action: 'باز کردن Zef' },
  storageRefused: {
    text: 'Zef کلید ورود شما را روی همین گوشی نگه می‌دارد، اما مرورگر اجازه نمی‌دهد. در تنظیمات مرورگر، کوکی‌ها و داده‌های سایت را برای Zef باز کنید.',
    action: 'تلاش دوباره',
  },
};

/**
 * The type is taken from the Persian table, so a text added there but not here fails the type
 * check.
 */
const english: typeof persian = {
  cancel: 'Cancel',
  deleteDigit: 'Delete',
  choosePasscode: 'Choose a passcode',
  whyPasscode: (length) => `Make up ${length} digits for Zef. From now on they open the app.`,
  repeatPasscode: 'Enter the same passcode once more.',
  differentPasscodes: 'The passcodes were not the same. Choose again.',
  enterPasscode: (length) => `Enter the ${length} digits that you made up for Zef.`,
  wrongPasscode: 'Wrong passcode.',
  // Minutes start at 2, since ceil(91 / 60) = 2, so the plural is right.
  waitFor: (seconds) =>
    `Wrong several times. Try again in ${seconds > 90 ? `${Math.ceil(seconds / 60)} minutes` : `${seconds} seconds`}.`,
  permissions: 'Permissions',
  changePermissions: 'You can change what Zef may use in the browser, under "Site settings".',
  gotIt: 'Got It',
  left: { text: 'You have left Zef.', action: 'Open Zef' },
  storageRefused: {
    text: 'Zef keeps your login on this phone, but the browser refuses. Allow cookies and site data for Zef in its settings.',
    action: 'Try Again',
  },
};

/** What the phone's own dialogs and pages say, in the language of the page. */
export const systemTexts = () => (Locale.language === 'fa' ? persian : english);
