/*
 * Opens a gallery of charts in a phone browser and checks that ring charts can be chosen by touch,
 * by keyboard and by name. The tests share one `zef`, but each asks it for its own phone and loads
 * the gallery anew. A test narrows its search to one chart by test id, acts on it, then waits for
 * the text that the choice should bring.
 */
import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';

const zef = bank();

test('a slice is chosen by touch and by keyboard, and read out with its share', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/gallery.html#Charts');
  const assets = page.getByTestId('assets');
  const melli = assets.getByRole('listitem').getByRole('button', { name: 'ملی 15%' });

  await melli.tap();
  await assets.getByText('ملی ۱۳۰,۰۰۰,۰۰۰').waitFor();
  expect(await melli.getAttribute('aria-pressed')).toBe('true');
  // A second tap on a chosen slice takes the choice back, and a dash stands where the amount was.
  await melli.tap();
  await assets.getByText('—').waitFor();

  // Goes backwards from the slice tapped before, so this also fixes which slice precedes it in the
  // tab order.
  await melli.focus();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await assets.getByText('اقتصاد نوین ۱۸۰,۰۰۰,۰۰۰').waitFor();
  // Slices can also be tapped a little inside the ring, for a finger is thicker than it. The middle belongs to none.
  const ring = assets.locator('svg');
  const { width } = (await ring.boundingBox())!;
  // On a ring 100 pixels wide this is the point 72, 50: 22 pixels right of the middle.
  await ring.tap({ position: { x: width * 0.72, y: width / 2 } });
  await assets.getByText('سامان ۴۲۰,۰۰۰,۰۰۰').waitFor();
  await ring.tap();
  await assets.getByText('—').waitFor();

  // Screen readers use the browser's accessibility tree.
  const browser = await page.context().newCDPSession(page);
  const { nodes } = await browser.send('Accessibility.getFullAXTree');
  const slice = nodes.find(({ name }) => name?.value === 'ملی 15%');
  // Had no slice been found, `parentId` would match no node and this would fail on undefined.
  expect(nodes.find(({ nodeId }) => nodeId === slice?.parentId)?.role?.value).toBe('listitem');

  // A screen reader presses the middle of an element's frame, and so does `tap`.
  const large = page.getByRole('button', { name: 'باقی‌مانده 70%' });
  await large.tap();
  expect(await large.getAttribute('aria-pressed')).toBe('true');
});

test('a chosen slice is no longer chosen after the chart has loaded again, even with the same values', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/gallery.html#Charts');
  const chart = page.getByTestId('reloading');
  const bills = chart.getByRole('button', { name: 'پرداخت قبض 47%' });
  await bills.tap();
  expect(await bills.getAttribute('aria-pressed')).toBe('true');
  await chart.getByRole('button', { name: 'reload' }).tap();
  await chart.getByRole('button', { name: 'done' }).tap();
  expect(await bills.getAttribute('aria-pressed')).toBe('false');
});

test('small slices are joined in a grey one, which shows their sum', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/gallery.html#Charts');
  const assets = page.getByTestId('assets-with-small');
  await assets.getByRole('button', { name: /^سایر/ }).tap();
  await assets.getByText('شهر، سینا ۱۳,۰۰۰,۰۰۰').waitFor();
});

test('on a narrow phone, the sum in a ring touches neither the ring nor the button below it', async () => {
  const page = await zef.phone({ width: 320 });
  await page.goto('/tests/pages/gallery.html#Charts');
  const chart = page.getByTestId('spending');
  const box = async (element: Locator) => (await element.boundingBox())!;
  const ring = await box(chart.locator('svg'));
  /** How far the upper corners of the amount are from the middle of the ring. */
  const reach = async () => {
    // The pattern admits Persian digits and commas alone, so a text with a currency in it is not
    // taken for the amount.
    const amount = await box(chart.getByText(/^[۰-۹,]+$/));
    return Math.hypot(amount.width / 2, ring.y + ring.height / 2 - amount.y);
  };
  // Half of the amount's width and its top's height above the middle are the two legs. Legs of 30
  // and 25 give about 39, which fits a ring of 120, whose limit is 40.8.
  await expect.poll(reach).toBeLessThan(ring.width * 0.34);
  const heading = await box(chart.getByText('(ریال)'));
  expect(heading.y + heading.height).toBeLessThanOrEqual((await box(chart.getByText('جزئیات'))).y);
});
