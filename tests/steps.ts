import { readFile } from 'node:fs/promises';
import type { Locator, Page, Route } from 'playwright-core';
import type { bank } from './phone';

type Zef = ReturnType<typeof bank>;

export const PASSCODE = '246810';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** Waits for the home tab, also below its tour: that is skipped only when something is pressed. */
export const home = (page: Page) => page.getByRole('tab', { name: 'خانه', includeHidden: true }).waitFor();

/** For a page's `route`: the server carries out the request, and the phone hears nothing of it. */
export async function loseAnswer(route: Route) {
  await route.fetch();
  await route.abort();
}

/** For a page's `route`: `hold` keeps requests back until `release` is called, and then lets them go on by `goOn`. */
export function holdBack(goOn = (route: Route) => route.continue()) {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  return { hold: (route: Route) => released.then(() => goOn(route)), release };
}

/** Presses a button that saves a file, and returns the file. On a slow phone it waits for another press. */
export async function savedFile(page: Page, press: () => Promise<void>) {
  const saved = page.waitForEvent('download');
  await press();
  const pressAgain = async () => {
    await page.getByText('فایل آماده است').waitFor();
    await page.getByRole('dialog').getByRole('button', { name: 'اشتراک‌گذاری' }).click();
  };
  pressAgain().catch(() => {});
  const file = await saved;
  return { name: file.suggestedFilename(), content: await readFile(await file.path(), 'latin1') };
}

/** Types the passcode into the prompt. */
export async function passcode(page: Page, digits = PASSCODE) {
  await page.locator('dialog input').fill(digits);
}

/** Types into an empty field, as a person does. React doesn't notice when Playwright's `fill` changes one in Firefox. */
export async function type(field: Locator, text: string) {
  await field.click();
  await field.pressSequentially(text);
}

/** Fills in the sign-up form and the code from the SMS. After that the app asks for a passcode. */
export async function register(page: Page, zef: Zef, nationalId: string, mobile: string) {
  zef.moveTo(page, nationalId);
  await type(page.getByLabel('کد ملی'), nationalId);
  await type(page.getByLabel('شماره موبایل'), mobile);
  await page.getByRole('button', { name: 'ادامه' }).click();
  // An iPhone has one field for the whole code.
  await page.getByLabel(/^کد پیامکی( 1)?$/).waitFor();
  await page.keyboard.type(await zef.code(mobile));
  await page.getByRole('heading', { name: 'انتخاب رمز ورود' }).waitFor();
}

/** Chooses a passcode, which also logs in. */
export async function choosePasscode(page: Page, digits = PASSCODE) {
  await passcode(page, digits);
  await page.getByText('همان رمز را یک بار دیگر وارد کنید.').waitFor();
  await passcode(page, digits);
}

/** Signs up, from the form to the home tab. */
export async function signUp(page: Page, zef: Zef, nationalId: string, mobile: string) {
  await register(page, zef, nationalId, mobile);
  await choosePasscode(page);
}

/** Signs up on a new phone, and waits for the home tab. */
export async function atHome(zef: Zef, nationalId: string, mobile: string, phone?: Page) {
  const page = phone ?? (await zef.phone());
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await signUp(page, zef, nationalId, mobile);
  await home(page);
  return page;
}

/**
 * Opens the app on a phone that has signed up before, and logs in. That is quicker than `atHome`, which goes through the
 * screens of the sign-up.
 */
export async function loggedIn(zef: Zef, nationalId: string, mobile: string, phone?: Page) {
  const page = phone ?? (await zef.phone());
  const person = { ssn: nationalId, mobileNumber: mobile };
  zef.moveTo(page, nationalId);
  await page.goto('/tests/pages/signUp.html');
  await page.evaluate((person) => withoutScreens.sendTicket(person), person);
  const ticket = await zef.code(mobile);
  const signedUp = page.evaluate((given) => withoutScreens.signUp(given.person, given.ticket), { person, ticket });
  await Promise.all([choosePasscode(page), signedUp]);
  await page.goto('/');
  await passcode(page);
  await home(page);
  return page;
}

/** Goes to another app, and comes back. */
export async function awayAndBack(page: Page) {
  for (const hidden of [true, false])
    await page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, hidden);
}

/** Opens the app again and logs in. */
export async function comeBack(page: Page) {
  await page.reload();
  await passcode(page);
  await home(page);
}

/** Presses the button that leads to a bank's own page. */
export async function bankPage(page: Page, action: string) {
  const opened = page.context().waitForEvent('page');
  await button(page, action).click();
  const own = await opened;
  await own.getByRole('button', { name: 'اجازه می‌دهم' }).waitFor();
  return own;
}
export const allow = (own: Page) => own.getByRole('button', { name: 'اجازه می‌دهم' }).click();

/** From the home tab to the person's bills. */
export async function openBills(page: Page) {
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByText('مدیریت اطلاعات').click();
  await page.getByText('قبض‌های من').click();
}

/** From the home tab to the services, without the hint that comes the first time. */
export async function openServices(page: Page) {
  await page.getByRole('tab', { name: 'خدمات' }).click();
  await page.getByText('برای جابه‌جایی، آیکون‌ها را بکشید').click();
}

/** Takes a new destination once its owner has been found. Until then the same place says that they are asked for. */
export async function takeDestination(page: Page) {
  await page
    .getByRole('dialog')
    .getByRole('status')
    .getByText(/^[آ-ی]+ [آ-ی]+$/)
    .waitFor();
  await button(page, 'تایید').click();
}

/** Moves a finger up or down, or from side to side, and stops before it lifts. */
export async function swipe(page: Page, from: number, to: number, along: 'x' | 'y' = 'y') {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  const point = (at: number) => (along === 'y' ? { x: 200, y: at } : { x: at, y: 400 });
  await touch('touchStart', point(from));
  for (let step = 1; step <= 4; step++) await touch('touchMove', point(from + ((to - from) * step) / 4));
  // Without this pause the content would scroll on, and how far would depend on the speed of the machine.
  await page.waitForTimeout(100);
  await touch('touchEnd');
  await session.detach();
}

/** The number in a drawn amount. */
export const numberOf = (text: string) =>
  Number(text.replaceAll(',', '').replace(/[۰-۹]/g, (digit) => String('۰۱۲۳۴۵۶۷۸۹'.indexOf(digit))));

/** The amount that the home tab shows. */
export const total = async (page: Page) =>
  numberOf(
    await page
      .getByText(/^[۰-۹,]+$/)
      .filter({ visible: true })
      .first()
      .innerText(),
  );
