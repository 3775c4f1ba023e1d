/*
 * Opens a gallery page that shows components on their own, and checks how they behave under real
 * taps, typing and swipes: a paged list, texts, fields, codes, countdowns, a sheet and the wheels
 * of a date. Every test takes its own phone and opens the section it needs, so no state passes
 * from one to the next. Many checks measure what the browser has drawn, such as box sizes, running
 * animations and the place of the caret.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { swipe } from './steps';

const zef = bank();

async function open(page: Page, kind: 'Texts' | 'Buttons' | 'Fields' | 'Codes' | 'Features' | 'PagedList') {
  await page.goto(`/tests/pages/gallery.html#${kind}`);
  return page;
}

test('a list loads a page with each swipe to its end, refreshes, and shows no row twice', async () => {
  const page = await open(await zef.phone(), 'PagedList');
  const loads = async (count: string) => page.getByTestId('loads').getByText(count, { exact: true }).waitFor();
  const rows = () => page.getByTestId('row').allTextContents();
  // `exact` matters, because '۲' alone would also be found in '۱۰۲' and '۲۰'.
  const row = (number: string) => page.getByText(`تراکنش ${number}`, { exact: true });
  await row('۱۰۱').waitFor();
  await loads('۱');

  const seen = new Set<string>();
  // Checks that no row is there twice at this moment, and gathers all texts seen so far, whether
  // or not they stay in the document.
  const look = async () => {
    const shown = await rows();
    expect(new Set(shown).size).toBe(shown.length);
    shown.forEach((text) => seen.add(text));
  };
  await look();
  while (!(await row('۲').isVisible())) {
    await swipe(page, 800, 350);
    await look();
  }
  await loads('۵');
  // Rows ۱۰۱ down to ۲ make 100 different texts, so none was left out on the way.
  expect(seen.size).toBe(100);

  // After the last page nothing more is loaded.
  await swipe(page, 800, 100);
  // The first swipes only scroll back up. At the top a further pull refreshes the list, which
  // shows as the sixth load and ends the loop.
  while ((await page.getByTestId('loads').textContent()) === '۵') await swipe(page, 100, 800);
  await row('۱۰۲').waitFor();
  await loads('۶');
});

test('every component is drawn with all its options, in both themes', async () => {
  const page = await open(await zef.phone(), 'Texts');
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await page.getByRole('tab', { name: 'Texts' }).waitFor();
  // The kinds are read from the tabs, so a section added to the gallery is covered without a
  // change here.
  const kinds = await page.getByRole('tab').allTextContents();
  for (const theme of ['Dark', 'Light']) {
    await page.getByRole('button', { name: theme }).tap();
    for (const kind of kinds) {
      await page.getByRole('tab', { name: kind, exact: true }).tap();
      await page.getByRole('heading', { level: 2 }).first().waitFor();
    }
  }
  expect(errors).toEqual([]);
});

test('a long text stays on its one line', async () => {
  const page = await open(await zef.phone(), 'Texts');
  const line = (await page.getByText('موجودی شما').first().boundingBox())!.height;
  // A text that moves is there twice.
  for (const id of ['moving', 'cut']) {
    // With 0 decimals the height may differ by less than half a point, whereas a second line would
    // add far more.
    expect((await page.getByTestId(id).first().boundingBox())!.height, id).toBeCloseTo(line, 0);
  }
});

test('a word keeps its last letter if less than a point of room is missing', async () => {
  const page = await open(await zef.phone(), 'Buttons');
  const word = page.locator('[data-run] > *', { hasText: 'ویرایش' }).first();
  await word.evaluate((text) => {
    // Makes the frame 0.4 narrower than the word, for example 49.6 for a word of 50. So small a
    // lack must not bring an ellipsis.
    const frame = text.closest<HTMLElement>('[data-run]')!.parentElement!.parentElement!;
    frame.style.width = `${text.getBoundingClientRect().width - 0.4}px`;
  });
  await expect.poll(() => word.evaluate((text) => getComputedStyle(text).textOverflow)).toBe('clip');
});

test('what is too long for its line runs past, and placeholders shimmer', async () => {
  const page = await open(await zef.phone(), 'Texts');
  const moving = (name: string) =>
    page.getByTestId(name).evaluate((example) => example.getAnimations({ subtree: true }).length);
  await expect.poll(() => moving('QorText')).toBe(1);
  await page.getByRole('tab', { name: 'Waiting' }).tap();
  // The comma belongs to a single test id. It doesn't select two elements.
  await expect.poll(() => moving('QorSkeletonLine, QorSkeletonCircle')).toBe(3);
});

test('an amount keeps its caret and takes up to eleven digits of any script', async () => {
  const page = await open(await zef.phone(), 'Fields');
  const amount = page.getByTestId('amount');
  const caret = () => amount.evaluate((field: HTMLInputElement) => field.selectionStart);
  const put = (at: number) => amount.evaluate((field: HTMLInputElement, to) => field.setSelectionRange(to, to), at);

  await amount.focus();
  await page.keyboard.type('0012');
  // Leading zeros are dropped while typing, in the field as well as in the value behind it.
  expect(await amount.inputValue()).toBe('12');
  expect(await page.getByTestId('digits').textContent()).toBe('12');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');

  // One insertion that mixes Persian, Arabic and Latin digits.
  await page.keyboard.insertText('۱٢34');
  expect(await amount.inputValue()).toBe('1,234');
  await put(1);
  await page.keyboard.type('95');
  // The comma moves from behind the 1 to behind the 5, yet the caret stays right after the typed
  // 5, at 3.
  expect([await amount.inputValue(), await caret()]).toEqual(['195,234', 3]);
  await page.keyboard.type('00000');
  // Eleven digits are reached. Eight digits and two commas stand before the caret, which gives 10.
  expect([await amount.inputValue(), await caret()]).toEqual(['19,500,000,234', 10]);
  await put(2);
  await page.keyboard.type('7');
  // A twelfth digit is refused and leaves the caret where it was.
  expect([await amount.inputValue(), await caret()]).toEqual(['19,500,000,234', 2]);
  await page.keyboard.press('Backspace');
  expect([await amount.inputValue(), await caret()]).toEqual(['1,500,000,234', 1]);

  // A pasted amount that is too long is refused, not shortened.
  await amount.selectText();
  await page.keyboard.insertText('123,456,789,012');
  expect(await amount.inputValue()).toBe('1,500,000,234');
});

test('a name is cleaned while it is typed, and can be corrected in the middle', async () => {
  const page = await open(await zef.phone(), 'Fields');
  const name = page.getByLabel('نام و نام خانوادگی');
  await name.focus();
  await page.keyboard.type('علی  رضایی <۱۲>');
  // Two spaces become one, the angle brackets go and Persian digits turn into Latin ones.
  expect(await name.inputValue()).toBe('علی رضایی 12');
  // Position 4 is just after the first name and its space. If cleaning sent the caret to the end,
  // the next letters would land behind the 12.
  await name.evaluate((field: HTMLInputElement) => field.setSelectionRange(4, 4));
  await page.keyboard.type('اکبر ');
  expect(await name.inputValue()).toBe('علی اکبر رضایی 12');
});

test('a code is typed box by box, corrected, and pasted', async () => {
  const page = await open(await zef.phone(), 'Codes');
  // A tap just beside a box counts as well.
  const first = page.getByLabel('کد پیامکی 1');
  await first.scrollIntoViewIfNeeded();
  const { x, y } = (await first.boundingBox())!;
  await page.touchscreen.tap(x - 6, y + 20);
  // The letter is ignored, which leaves 123. Backspace takes the 3 away, and 45 completes 1245.
  await page.keyboard.type('1a23');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('45');
  await page.getByText('ticket 1245').waitFor();
  // The phone suggests the code from the SMS and enters all digits at once.
  await first.fill('۵۶۷۸');
  await page.getByText('ticket 5678').waitFor();
});

test('codes count down by the clock while the app is away', async () => {
  const page = await zef.phone();
  // The clock has to be replaced before the page loads, so that its timers run on the replacement.
  await page.clock.install();
  await open(page, 'Codes');
  const away = async (seconds: number) => {
    const turn = (hidden: boolean) =>
      page.evaluate((now) => {
        Object.defineProperty(document, 'hidden', { value: now, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, hidden);
    await turn(true);
    // Jumping forward fires each due timer at most once, so a counter that took off one second per
    // tick would fall behind. The short run after the return lets the page draw the new time.
    await page.clock.fastForward(seconds * 1000);
    await turn(false);
    await page.clock.runFor(200);
  };
  const ask = page.getByRole('button', { name: 'دریافت رمز پویا' });
  const again = page.getByRole('button', { name: 'ارسال دوباره کد' });

  await ask.tap();
  await page.getByRole('button', { name: 'شروع شمارش' }).tap();
  await page.getByRole('button', { name: /^(02:00|01:5\d)$/ }).waitFor();
  await again.waitFor({ state: 'detached' });
  await away(50);
  // Two minutes less 50 seconds is 01:10. Down to 01:00 is accepted for the time the steps take.
  await page.getByRole('button', { name: /^01:(10|0\d)$/ }).waitFor();
  await page.getByText(/(۱۰|۰[۰-۹]) : ۰۱/).waitFor();
  // 50 and 80 seconds exceed the two minutes, so both countdowns are over and their buttons
  // return.
  await away(80);
  await again.waitFor();
  await ask.waitFor();
});

test('a new person types the code of a friend, or goes on without one', async () => {
  const page = await open(await zef.phone(), 'Features');
  // Without `exact` this would also match 'کد معرف ندارم'.
  const ask = page.getByRole('button', { name: 'کد معرف', exact: true });
  const proceed = page.getByRole('dialog').getByRole('button', { name: 'ادامه', exact: true });
  await ask.tap();
  await proceed.tap();
  await page.getByText('لطفا کد معرف را وارد کنید').waitFor();
  const field = page.getByRole('textbox', { name: 'کد معرف' });
  await field.fill('z123');
  await proceed.tap();
  await page.getByText('حداقل طول کد معرف').waitFor();
  await field.fill('z12345');
  await proceed.tap();
  await page.getByText('Z۱۲۳۴۵').waitFor();
  await ask.tap();
  await page.getByRole('button', { name: 'کد معرف ندارم' }).tap();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

test('a date is chosen by swiping its wheels', async () => {
  const page = await open(await zef.phone(), 'Fields');
  await page.getByRole('button', { name: '31 شهریور 1403' }).tap();
  const month = page.getByRole('spinbutton', { name: 'ماه' });
  // Waits for the sheet's opening animations to finish, since a wheel that is still moving could
  // be missed by the tap.
  await page
    .getByRole('dialog')
    .evaluate((sheet) => Promise.all(sheet.getAnimations().map(({ finished }) => finished)));
  await month.getByText('مهر').tap();
  // Shahrivar has 31 days and Mehr 30, so the day wheel has to step back from 31 to 30 by itself.
  await page.getByRole('spinbutton', { name: 'روز' }).and(page.locator('[aria-valuetext="30"]')).waitFor();
  await page.getByRole('button', { name: 'تایید', exact: true }).tap();
  await page.getByRole('button', { name: '30 مهر 1403' }).waitFor();
});
