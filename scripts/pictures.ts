/** Takes the pictures for the README from the running app: `npm run pictures`. */
import { writeFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { test, vi } from 'vitest';
import { bank } from '../tests/phone';
import { button, loggedIn, passcode, takeDestination } from '../tests/steps';

const zef = bank();

/** A picture of the page once nothing moves there any more, as an address. */
const still = (page: Page) => {
  // No picture equals the empty string, so the first round fails and at least two pictures are
  // taken, a second apart.
  let before = '';
  return vi.waitFor(
    async () => {
      const now = `data:image/png;base64,${(await page.screenshot()).toString('base64')}`;
      const isStill = now === before;
      before = now;
      // The error makes `vi.waitFor` try again after the interval. If the page still changes after
      // 30 seconds, it fails the test.
      if (!isStill) throw new Error('The page still moves');
      return now;
    },
    { timeout: 30_000, interval: 1000 },
  );
};

/** The number of a friend's account, for a transfer. */
async function friendsIban() {
  const friend = await zef.person([6], '0019999901', '09128880001');
  const [part] = await friend.parts<{ bankDeposits: { addedDepositDtoList: { iban: string }[] } }>(
    'POST /api/deposit/added',
    { body: { bankIds: [6] } },
  );
  // Drops the two letters that an IBAN starts with, so that only digits are typed into the field
  // of the transfer.
  return part!.bankDeposits.addedDepositDtoList[0]!.iban.slice(2);
}

/** The home tab, a transfer that has been sent, and where the month's money went. */
async function screens(page: Page, iban: string) {
  // The amount has to be shown before the first picture is taken, and `still` waits until the
  // change has settled.
  await button(page, 'نمایش مبلغ').click();
  const home = await still(page);

  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await page.getByRole('dialog').getByRole('tab', { name: 'شِبا' }).click();
  await page.getByLabel('شِبا').fill(iban);
  await takeDestination(page);
  await page.getByLabel('مبلغ را وارد کنید').fill('2500000');
  await button(page, 'ادامه').click();
  await page.getByRole('tab', { name: 'سامان' }).click();
  await page.getByRole('button').filter({ hasText: 'سپرده کوتاه مدت' }).first().click();
  await button(page, 'تایید و ادامه').click();
  await button(page, 'بابت').click();
  await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
  // The name has to go on with a digit, Latin or Persian, after the first word. That picks the
  // button that carries the amount and not the one that opened the transfer, whose name starts
  // with the same word.
  await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).click();
  await passcode(page);
  await page.getByText('شماره پیگیری').filter({ visible: true }).waitFor();
  const receipt = await still(page);

  await button(page, 'بستن').click();
  await button(page, 'مدیریت مالی').click();
  // A button with a percentage appears once the figures are there. Without this wait, a loading
  // page that stands still could pass for the finished one.
  await page.getByRole('button', { name: /% / }).first().waitFor();
  return [home, receipt, await still(page)];
}

/** Draws the screens side by side, from right to left, as phones on a transparent ground. */
const drawTogether = (page: Page, pictures: string[]) =>
  page.evaluate(async (addresses) => {
    const [width, height, gap, edge, corner] = [480, 1039, 40, 6, 44];
    const canvas = document.createElement('canvas');
    // Three pictures give 3 * 520 - 40 + 12 = 1532 pixels: there is no gap after the last one, but
    // room for the frame at both ends.
    canvas.width = addresses.length * (width + gap) - gap + 2 * edge;
    canvas.height = height + 2 * edge;
    const pen = canvas.getContext('2d')!;
    pen.imageSmoothingQuality = 'high';
    for (const [index, src] of addresses.entries()) {
      const picture = Object.assign(new Image(), { src });
      // An image that isn't decoded yet would leave its phone empty, as `drawImage` doesn't wait
      // for it.
      await picture.decode();
      // The first picture lands furthest right: of three, they start at 1046, 526 and 6.
      const left = edge + (addresses.length - 1 - index) * (width + gap);
      const shape = new Path2D();
      shape.roundRect(left, edge, width, height, corner);
      pen.strokeStyle = '#8888';
      // A stroke lies half inside its outline and half outside. The picture covers the inner 6
      // pixels afterwards, and the outer 6 stay as the frame and just fit into `edge`.
      pen.lineWidth = 2 * edge;
      pen.stroke(shape);
      // A clip can only be narrowed, never widened. Without `save` and `restore` the second phone
      // would be cut to the shape of the first and vanish.
      pen.save();
      pen.clip(shape);
      pen.drawImage(picture, left, edge, width, height);
      pen.restore();
    }
    // Only the part after the comma is base64, which `writeFile` decodes into the bytes of the
    // file.
    return canvas.toDataURL('image/webp', 0.8).split(',')[1]!;
  }, pictures);

test('the same screens in both themes', async () => {
  const iban = await friendsIban();
  const [nationalId, mobile] = ['0012346045', '09127771004'];
  // The person is made once, before the loop, because both themes log in with the same number on a
  // phone of their own.
  await zef.person([3, 6, 18, 27], nationalId, mobile);
  for (const theme of ['light', 'dark']) {
    const page = await loggedIn(zef, nationalId, mobile, await zef.phone({ dark: theme === 'dark', isSharp: true }));
    const picture = await drawTogether(page, await screens(page, iban));
    await writeFile(`docs/zef-${theme}.webp`, picture, 'base64');
  }
});
