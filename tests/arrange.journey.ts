/*
 * Moves the tiles of services by touch and by keyboard and checks their order as the eye meets
 * them, from their places on the screen rather than from the document. `services` reads that order
 * and `drag` plays the finger; a moved tile changes places with the one it is dropped on. Further
 * tests follow the statement to the deposit chosen last, and the Back key past a hint.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { button, loggedIn, openServices, swipe } from './steps';

const zef = bank();

const [statement, bills, lantern, caravan] = ['صورتحساب', 'پرداخت قبض', 'فانوس', 'کاروان'] as const;
const [groups, wallet, topUp, internet] = ['Sorvanik', 'کیف پول', 'خرید شارژ', 'بسته اینترنت'] as const;
/** All services, as somebody finds them who hasn't moved any. */
const names = [statement, bills, lantern, caravan, groups, wallet, topUp, internet];

/** The services of the shown tab, in reading order. */
async function services(page: Page) {
  const places = await page
    .getByRole('tabpanel')
    .getByRole('button')
    .filter({ visible: true, hasText: new RegExp(names.join('|')) })
    .evaluateAll((buttons) =>
      buttons.map((each) => ({ text: each.textContent, at: each.getBoundingClientRect().toJSON() as DOMRect })),
    );
  // Sorts by row from the top, then from right to left within a row. Differences in height below
  // half a pixel round to 0 and count as the same row: at y 100.2 and 100, the tile at x 240 comes
  // before the one at x 120. A text that doesn't end in a known name is dropped.
  return places
    .toSorted((a, b) => Math.round(a.at.y - b.at.y) || b.at.x - a.at.x)
    .flatMap(({ text }) => names.filter((name) => text.endsWith(name)));
}

const service = (page: Page, name: string) => button(page, name).filter({ visible: true });

const middle = async (item: Locator) => {
  const { x, y, width, height } = (await item.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
};

interface Point {
  x: number;
  y: number;
}

/** Drags with a finger, which first rests for so long, and doesn't lift until `held` resolves. */
async function drag(page: Page, from: Point, to: Point, { rest = 0, held = async () => {} } = {}) {
  // Touches are sent over the DevTools protocol, which ties this helper to Chromium.
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', from);
  await page.waitForTimeout(rest);
  // Ten even steps, the last exactly on the target: from x 100 to 200 they are 110, 120 and so on
  // up to 200.
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', {
      x: from.x + ((to.x - from.x) * step) / 10,
      y: from.y + ((to.y - from.y) * step) / 10,
    });
  }
  await held();
  await touch('touchEnd');
  await session.detach();
}

test('a service that is dragged to the first row stands on the home tab, also on a new phone', async () => {
  const { nationalId, mobile } = await zef.person([3], '0012346700', '09126700000');
  const page = await loggedIn(zef, nationalId, mobile, await zef.phone({ width: 360, height: 640 }));
  await expect.poll(() => services(page)).toEqual([statement, bills, lantern]);
  await openServices(page);
  await expect.poll(() => services(page)).toEqual(names);

  const tile = await middle(service(page, groups));
  // A move of 8 pixels across and 1 down must change nothing, or the order expected after the next
  // drag would be different.
  await drag(page, tile, { x: tile.x + 8, y: tile.y + 1 });
  await drag(page, tile, await middle(service(page, bills)));
  await expect
    .poll(() => services(page))
    .toEqual([statement, groups, lantern, caravan, bills, wallet, topUp, internet]);
  // Tiles stand in rows of three, so the one below the first is the fourth: statement and caravan
  // change places, and the rest stay.
  await service(page, statement).press('ArrowDown');
  await expect
    .poll(() => services(page))
    .toEqual([caravan, groups, lantern, statement, bills, wallet, topUp, internet]);
  await page.getByRole('tab', { name: 'خانه' }).click();
  await expect.poll(() => services(page)).toEqual([caravan, groups, lantern]);

  const other = await loggedIn(zef, nationalId, mobile);
  await expect.poll(() => services(other)).toEqual([caravan, groups, lantern]);
});

test('in a low window the services still scroll and open, and a finger that rests lifts one', async () => {
  const { nationalId, mobile } = await zef.person([3], '0012346701', '09126700001');
  const page = await loggedIn(zef, nationalId, mobile, await zef.phone({ width: 360, height: 420 }));
  await openServices(page);
  await expect.poll(() => services(page)).toEqual(names);
  const before = await middle(service(page, statement));
  // An upward swipe of 100 pixels that starts near the tiles. Without a rest it has to scroll and
  // leave the order alone, as the check of the first service shows.
  await swipe(page, before.y + 40, before.y - 60);
  await expect.poll(async () => (await middle(service(page, statement))).y).toBeLessThan(before.y);
  expect((await services(page))[0]).toBe(statement);

  // While one is held over the upper edge, the services scroll back to the first row.
  const from = await middle(service(page, caravan));
  // `bills` stands in the first row, so its height equals `before.y` again once everything has
  // scrolled back. The finger stays in caravan's column, the same as statement's, and these two
  // change places when it lifts.
  const held = () => expect.poll(async () => (await middle(service(page, bills))).y).toBe(before.y);
  await drag(page, from, { x: from.x, y: before.y - 50 }, { rest: 400, held });
  await expect
    .poll(() => services(page))
    .toEqual([caravan, bills, lantern, statement, groups, wallet, topUp, internet]);
  await service(page, caravan).tap();
  await page.locator('iframe').waitFor();
});

test('the statement of the services is that of the deposit looked at last', async () => {
  const { nationalId, mobile } = await zef.person([], '0012346702', '09126700002');
  const withoutBank = await loggedIn(zef, nationalId, mobile);
  await service(withoutBank, statement).click();
  await withoutBank.getByText('بانک فعالی جهت انجام این عملیات ندارید').waitFor();
  await withoutBank.getByRole('dialog').getByRole('button', { name: 'افزودن بانک' }).click();
  await withoutBank.getByRole('dialog').getByRole('button', { name: 'سامان' }).waitFor();

  await zef.person([3], nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await page.getByText('بانک‌های من').waitFor();
  const deposit = page.getByTestId(/fillView/).filter({ visible: true });
  await service(page, statement).click();
  const first = await deposit.innerText();
  await deposit.click();
  await page.getByRole('button').filter({ hasText: 'سپرده جاری' }).last().click();
  // Waits for the other deposit before reading it. Read too early, `chosen` could equal `first`,
  // and the last check would pass without the choice being remembered.
  await expect.poll(() => deposit.innerText()).not.toBe(first);
  const chosen = await deposit.innerText();
  await button(page, 'بازگشت').click();
  await service(page, statement).click();
  await expect.poll(() => deposit.innerText()).toBe(chosen);
});

test('the hint for services takes Back only on its own tab', async () => {
  const page = await loggedIn(zef, '0012345755', '09123450755');
  const hint = page.getByText('برای جابه‌جایی، آیکون‌ها را بکشید');
  const tab = (name: string) => page.getByRole('tab', { name });
  await tab('خدمات').click();
  await hint.waitFor();
  await tab('پروفایل').click();
  await page.getByText('مدیریت اطلاعات').click();
  await page.getByText('قبض‌های من').waitFor();
  // This Back has to close the page opened from the profile and leave the hint alone, which is why
  // the hint must still be there below.
  await page.goBack();
  await page.getByText('قبض‌های من').waitFor({ state: 'hidden' });
  await tab('خدمات').click();
  await hint.waitFor();
  await page.goBack();
  await hint.waitFor({ state: 'hidden' });
});
