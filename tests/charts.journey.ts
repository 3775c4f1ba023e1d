import { expect, test } from 'vitest';
import { bank } from './phone';

const zef = bank();

test('a slice is chosen by touch and by keyboard, and read out with its share', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/charts.html');
  const assets = page.getByTestId('assets');
  const melli = assets.getByRole('listitem').getByRole('button', { name: 'ملی 15%' });

  await melli.tap();
  await assets.getByText('ملی ۱۳۰,۰۰۰,۰۰۰').waitFor();
  expect(await melli.getAttribute('aria-pressed')).toBe('true');
  await melli.tap();
  await assets.getByText('—').waitFor();

  await melli.focus();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await assets.getByText('اقتصاد نوین ۱۸۰,۰۰۰,۰۰۰').waitFor();
  // A finger is thicker than the ring, so a slice reaches into the hole. In the middle there is none.
  const ring = assets.locator('svg');
  const { width } = (await ring.boundingBox())!;
  await ring.tap({ position: { x: width * 0.72, y: width / 2 } });
  await assets.getByText('سامان ۴۲۰,۰۰۰,۰۰۰').waitFor();
  await ring.tap();
  await assets.getByText('—').waitFor();

  // The browser's own tree is what a screen reader gets.
  const browser = await page.context().newCDPSession(page);
  const { nodes } = await browser.send('Accessibility.getFullAXTree');
  const slice = nodes.find(({ name }) => name?.value === 'ملی 15%');
  expect(nodes.find(({ nodeId }) => nodeId === slice?.parentId)?.role?.value).toBe('listitem');

  // It presses the middle of a slice's frame, as this does.
  const large = page.getByRole('button', { name: 'باقی‌مانده 70%' });
  await large.tap();
  expect(await large.getAttribute('aria-pressed')).toBe('true');
});

test('a choice ends when the chart loads anew, even if it brings the same', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/charts.html');
  const chart = page.getByTestId('reloading');
  const bills = chart.getByRole('button', { name: 'پرداخت قبض 47%' });
  await bills.tap();
  expect(await bills.getAttribute('aria-pressed')).toBe('true');
  await chart.getByRole('button', { name: 'reload' }).tap();
  await chart.getByRole('button', { name: 'done' }).tap();
  expect(await bills.getAttribute('aria-pressed')).toBe('false');
});

test('the grey slice stands for all small ones with their real sum', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/charts.html');
  const assets = page.getByTestId('assets-with-small');
  await assets.getByRole('button', { name: /^سایر/ }).tap();
  await assets.getByText('۱۳,۰۰۰,۰۰۰ شهر، سینا').waitFor();
});
