/*
 * Drives the shell page through real touches, mouse presses and keys, and checks which sheet,
 * dialog, message or screen is left afterwards. `page` is shared: the hook below replaces it
 * before each test, and the locator helpers read it when they are called, so they follow the
 * current one. Gestures that need a finger held down go through a CDP session, which ties them to
 * Chromium. Functions given to `page.evaluate` run inside the page, where `showModal`,
 * `BaseScreen` and `numbered` are globals. A click with `trial: true` presses nothing; it only
 * waits until the element stands still and can be hit.
 */
import type { Locator, Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { bank } from './phone';
import { swipe } from './steps';

const zef = bank();
let page: Page;
const button = (name: string) => page.getByRole('button', { name, exact: true });
const dialog = (name: string) => page.getByRole('dialog', { name });
const hidden = (what: Locator) => what.waitFor({ state: 'hidden' });
/**
 * A screen can stay in the document below another one, so only a visible number tells which screen
 * is on top.
 */
const screen = (number: string) => page.getByText(`صفحهٔ ${number}`).filter({ visible: true });

beforeEach(async () => {
  page = await zef.phone();
  await page.goto('/tests/pages/shell.html');
  await screen('۱').waitFor();
});

/** Pulls the sheet down slowly by its upper edge. */
async function pull(sheet: Locator, way: number) {
  // Waits until the sheet has stopped moving.
  await sheet.click({ trial: true });
  // Measured once, at rest: the finger's path is counted from here even while the sheet moves, and
  // the caller compares the returned `y` with the place the sheet springs back to.
  const { x, y, width } = (await sheet.boundingBox())!;
  const phone = await page.context().newCDPSession(page);
  // The finger stays 12 pixels under the resting upper edge plus `down`, in the middle of the
  // width. A `touchEnd` has to carry an empty list of points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', down = 0) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + width / 2, y: y + 12 + down }],
    });
  await touch('touchStart');
  // Ten even steps: a pull of 200 moves to 20, 40 and so on up to 200.
  for (let step = 1; step <= 10; step++) await touch('touchMove', (way * step) / 10);
  // A pause before the finger lifts, so that the sheet isn't thrown.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 150)));
  // The same place again after the pause, so the last movement before the finger lifts has no
  // distance and hence no speed.
  await touch('touchMove', way);
  await touch('touchEnd');
  return y;
}

test('a sheet follows the finger: a short pull springs back, a long one closes it', async () => {
  await button('فهرست').click();
  const sheet = dialog('فهرست');
  const rest = await pull(sheet, 60);
  // Springing back takes a while, so the edge is polled until it is exactly where the pull began.
  await expect.poll(async () => (await sheet.boundingBox())?.y).toBe(rest);
  await pull(sheet, 200);
  await hidden(sheet);
});

test('nothing in a sheet can be pressed while it comes or goes', async () => {
  // The whole loop runs in the page, because it has to look at each frame; calls from the test
  // would be too slow for that.
  const places = await page.evaluate(async () => {
    showModal({ title: 'پرداخت', buttons: [{ text: 'تایید', onPress: (sheet) => sheet.close() }] });
    const touched: number[] = [];
    // Tells a button that isn't there yet from one that has gone again, as both look like a
    // missing element.
    let hasCome = false;
    for (;;) {
      await new Promise(requestAnimationFrame);
      const button = document.querySelector<HTMLElement>('[role=dialog] [role=button]');
      if (!button && hasCome) return touched;
      if (!button) continue;
      hasCome = true;
      const { x, y, width, height } = button.getBoundingClientRect();
      // `click()` below would also reach a covered button, so a hit test decides first whether a
      // person could press it. Outside the window it yields null, which counts as not pressable.
      if (!button.contains(document.elementFromPoint(x + width / 2, y + height / 2))) continue;
      // Noted before the click, since the click starts closing the sheet.
      touched.push(Math.round(button.closest('[role=dialog]')!.getBoundingClientRect().bottom));
      button.click();
    }
  });
  // Exactly one entry: the button first became pressable with the sheet's lower edge at the
  // window's, and after that press no further frame let it be pressed.
  expect(places).toEqual([page.viewportSize()!.height]);
});

test('a sheet that is not closeable cannot be closed by pulling, tapping or the back key', async () => {
  await button('ثابت').click();
  const sheet = dialog('ثابت');
  await pull(sheet, 200);
  await page.touchscreen.tap(200, 100);
  await page.goBack();
  await page.keyboard.press('Escape');
  // Even a reset of the screens has to leave the sheet open. The next press proves it, for its
  // button is found only while the sheet is there.
  await page.evaluate(() => BaseScreen.current!.resetToScreen({ screen: numbered }));
  await button('آزاد کردن').click();
  // The same tap that did nothing before now closes the sheet.
  await page.touchscreen.tap(200, 100);
  await hidden(sheet);
  await screen('۱').waitFor();
});

test('back closes one overlay at a time, and the focus returns to where it was', async () => {
  await button('فهرست').click();
  await dialog('فهرست').click({ trial: true });
  await page.evaluate(() => {
    // Opened in one go over the first sheet, so three overlays are stacked and two messages arrive
    // together.
    showModal({ title: 'دوم' });
    showConfirm({ message: 'مطمئن هستید؟', closeable: true });
    for (const title of ['یک', 'دو']) showNotification('info', title);
  });
  const question = page.getByRole('alertdialog', { name: 'مطمئن هستید؟' });
  await question.waitFor();
  // Of two messages at the same time only the first is shown.
  await page.getByText('یک', { exact: true }).waitFor();
  expect(await page.getByText('دو', { exact: true }).count()).toBe(0);
  const grounds = () =>
    page.evaluate(() =>
      [...document.querySelectorAll('[role=dialog], [role=alertdialog]')].map(
        (each) => getComputedStyle(each).backgroundColor,
      ),
    );
  const light = await grounds();
  // The selector also finds dialogs that are hidden from screen readers, so all three are counted
  // here, unlike with `getByRole` below.
  expect(light).toHaveLength(3);
  await page.emulateMedia({ colorScheme: 'dark' });
  // Passes once none of the dark grounds equals one of the light ones, so each of the three must
  // have changed.
  await expect.poll(async () => (await grounds()).filter((ground) => light.includes(ground))).toEqual([]);

  // Keys and screen readers can't reach what is behind the dialog.
  expect(await dialog('دوم').count()).toBe(0);
  await page.keyboard.press('Tab');
  expect(await question.locator(':focus').count()).toBe(1);
  await page.goBack();
  await hidden(question);
  await dialog('دوم').waitFor();
  await page.goBack();
  await hidden(dialog('دوم'));
  await dialog('فهرست').waitFor();
  await page.goBack();
  await hidden(dialog('فهرست'));
  await screen('۱').waitFor();
  // The focus may return a little after the sheet has gone, hence the polling.
  await expect.poll(() => button('فهرست').evaluate((each) => each === document.activeElement)).toBe(true);
});

test.each(['mouse', 'finger'])('a message that drops in under a %s does not take the press', async (pointer) => {
  await button('بعدی').click();
  await screen('۲').waitFor();
  const back = button('بازگشت');
  await back.click({ trial: true });
  const { x, y, width, height } = (await back.boundingBox())!;
  const place = { x: x + width / 2, y: y + height / 2 };
  const phone = await page.context().newCDPSession(page);
  // `mouse.down` presses wherever the pointer is, so it has to be moved there first. A touch
  // carries its own place.
  const press = () =>
    pointer === 'mouse'
      ? page.mouse.move(place.x, place.y).then(() => page.mouse.down())
      : phone.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place] });
  const release = () =>
    pointer === 'mouse'
      ? page.mouse.up()
      : phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  const message = page.getByRole('status').filter({ hasText: 'ذخیره شد' });

  await press();
  await page.evaluate(() => showNotification('success', 'ذخیره شد'));
  // It has come to rest over the button.
  await expect.poll(async () => (await message.boundingBox())?.y).toBeGreaterThan(0);
  // The press began on the button and ends with the message above it; screen ۱ shows that the
  // button still got it.
  await release();
  await screen('۱').waitFor();
  // A press on the message itself closes it.
  await message.click();
  await hidden(message);
});

test('back closes the sheet, not a screen that was opened below it', async () => {
  await button('فهرست').click();
  await dialog('فهرست').click({ trial: true });
  // The new screen opens beneath the sheet, which stays in front and so must be what back closes.
  await page.evaluate(() => BaseScreen.current!.navigateTo({ screen: numbered, props: { number: 2 } }));
  await screen('۲').waitFor();
  await page.goBack();
  await hidden(dialog('فهرست'));
  // Would time out if anything still lay over the screen.
  await button('بعدی').click({ trial: true });
  await screen('۲').waitFor();
});

test('a screen whose work ends late neither closes nor covers what the person has opened since', async () => {
  await button('بعدی').click();
  await screen('۲').waitFor();
  await button('بعدی').click({ trial: true });
  // A handle keeps hold of this very screen object, so its methods can be called after others have
  // covered or replaced it.
  const late = await page.evaluateHandle(() => BaseScreen.current!);
  const end = () =>
    late.evaluate((left) => {
      left.navigatePop();
      left.navigateTo({ screen: numbered, props: { number: 9 } });
      // Gives a wrong move half a second to show. Without it the checks that follow could pass
      // before anything had changed.
      return new Promise((resolve) => setTimeout(resolve, 500));
    });
  // It is still there, below two others.
  for (const number of ['۳', '۴']) {
    await button('بعدی').filter({ visible: true }).click();
    await screen(number).waitFor();
  }
  await end();
  await screen('۴').waitFor();
  await page.goBack();
  await screen('۳').waitFor();
  // Now it is gone.
  await end();
  await screen('۳').waitFor();
  await page.goBack();
  // Back from ۳ leads to ۱ and not to ۲, because the first late pop took ۲ out from beneath the
  // others.
  await screen('۱').waitFor();
});

test('pressing back twice quickly closes only one screen', async () => {
  await button('بعدی').click();
  await screen('۲').waitFor();
  await button('بعدی').click();
  await button('بعدی').click({ trial: true });
  await screen('۳').waitFor();
  // Both keys are sent within one task, so the second arrives before the page can draw what the
  // first one did.
  await page.evaluate(() => {
    for (let press = 0; press < 2; press++)
      dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
  });
  await hidden(screen('۳'));
  await button('بعدی').click({ trial: true });
  await screen('۲').waitFor();
});

test.each([
  ['makes the window smaller', () => page.setViewportSize({ width: 390, height: 430 })],
  [
    'lies over the page',
    () => page.evaluate(() => void Object.assign(visualViewport!, { height: 430 }).dispatchEvent(new Event('resize'))),
  ],
])('the field and the buttons of a sheet stay visible with a keyboard that %s', async (_, showKeyboard) => {
  // Runs before the page's own scripts, but only from the next load on, hence the reload below.
  await page.addInitScript(() => {
    // Some browsers lay the keyboard over the page, and only `visualViewport` tells its height. Chromium doesn't, so it is
    // imitated here.
    const { width, height } = visualViewport!;
    const own = Object.assign(new EventTarget(), { width, height });
    // Keeps the imitation in step with a window that really shrinks, so both cases can be tried
    // with it. Its plain, writable `height` is also what lets the second case assign 430.
    addEventListener('resize', () => Object.assign(own, { height: innerHeight }).dispatchEvent(new Event('resize')));
    Object.defineProperty(globalThis, 'visualViewport', { value: own });
  });
  await page.reload();
  await button('فرم').click();
  const last = page.getByLabel('پلاک');
  await last.tap();
  await showKeyboard();
  await page.keyboard.type('12');
  for (const part of [last, button('ذخیره')]) {
    await expect
      .poll(async () => {
        const { y, height } = (await part.boundingBox())!;
        // The whole part has to lie in the upper 430 pixels: one at 390 with a height of 48 would
        // end at 438 and fail.
        return y > 0 && y + height <= 430;
      })
      .toBe(true);
  }
  await button('ذخیره').tap();
  await hidden(dialog('فرم'));
});

test('pages start at the right, and are changed by their titles and by swiping', async () => {
  await page.getByText('برگه‌ها').click();
  const title = (name: string) => page.getByRole('tab', { name });
  await title('پرداختی').click({ trial: true });
  expect(await title('پرداختی').getAttribute('aria-selected')).toBe('true');
  await title('دریافتی').click();
  await page.getByText('برگهٔ دریافتی، ۰').waitFor();
  await swipe(page, 330, 60, 'x');
  await page.getByText('برگهٔ پرداختی، ۱').waitFor();
  expect(await title('پرداختی').getAttribute('aria-selected')).toBe('true');
  const [first, second] = await Promise.all(['پرداختی', 'دریافتی'].map((name) => title(name).boundingBox()));
  // From right to left the first title is the one with the greater `x`.
  expect(first!.x).toBeGreaterThan(second!.x);
});
