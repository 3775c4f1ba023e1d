/*
 * Takes a new person in Firefox from the sign-up through adding a bank and a transfer to a card,
 * up to sharing the receipt as a picture. A friend created through the API supplies the card
 * number. The picture is caught inside the page: `keepFiles` wraps `URL.createObjectURL` and
 * leaves the file in the global `savedFile`, where `blueDots` reads it. Both must run in the same
 * document, with the sharing in between.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { allow, atHome, bankPage, button, passcode, takeDestination, type } from './steps';

const zef = bank({ isFirefox: true });

/** Keeps the files that the page saves: Playwright isn't told of them by Firefox. */
const keepFiles = (page: Page) =>
  page.evaluate(() => {
    const { createObjectURL } = URL;
    // Remembers the latest file and still calls the browser's own function, so the page gets its
    // address and saves as before.
    URL.createObjectURL = (file: Blob) => {
      savedFile = file;
      return createObjectURL(file);
    };
  });
declare global {
  var savedFile: Blob;
}

/** How many dots of the saved picture are blue. */
const blueDots = (page: Page) =>
  page.evaluate(async () => {
    const picture = await createImageBitmap(savedFile);
    const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
    pen.drawImage(picture, 0, 0);
    const { data } = pen.getImageData(0, 0, picture.width, picture.height);
    // Each dot is four bytes: red, green, blue, alpha. Index % 4 === 2 is therefore blue and the
    // byte before it green. Blue 200 counts beside green 160, but not beside green 180.
    return data.filter((blue, index) => index % 4 === 2 && blue > data[index - 1]! + 30).length;
  });

test('somebody with Firefox signs up, adds a bank, sends money and shares the receipt', async () => {
  const friend = await zef.person([3], '0019999911', '09128880011');
  const [part] = await friend.parts<{ bankDeposits: { addedDepositDtoList: { cards: { pan: string }[] }[] } }>(
    'POST /api/deposit/added',
    { body: { bankIds: [3] } },
  );
  const page = await atHome(zef, '0012345011', '09127770011');

  await button(page, 'افزودن بانک').first().click();
  await page.getByText('سامان', { exact: true }).last().click();
  await allow(await bankPage(page, 'ورود اطلاعات بانکی'));
  await page
    .getByTestId(/addedBanksWidgetId/)
    .getByRole('button', { name: 'سامان' })
    .waitFor();

  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await type(page.getByLabel('شماره کارت'), part!.bankDeposits.addedDepositDtoList[0]!.cards[0]!.pan);
  await takeDestination(page);
  await type(page.getByLabel('مبلغ را وارد کنید'), '150000');
  await button(page, 'ادامه').click();
  await page.getByRole('button').filter({ hasText: 'سپرده کوتاه مدت' }).first().click();
  await button(page, 'تایید و ادامه').click();
  await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).click();
  await passcode(page);
  await page.getByText('انتقال انجام شد').filter({ visible: true }).waitFor();

  // Has to come before the sharing, since files made earlier aren't caught.
  await keepFiles(page);
  await button(page, 'اشتراک‌گذاری').click();
  await page.getByRole('dialog', { name: 'اشتراک‌گذاری' }).getByRole('button', { name: 'عکس' }).click();
  await page.getByText('فایل در دستگاه شما ذخیره شد').waitFor();
  // Nothing is blue but the logos of the two banks.
  expect(await blueDots(page)).toBeGreaterThan(1000);
});
