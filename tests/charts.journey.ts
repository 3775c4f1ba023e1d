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
  // In the hole there is no slice.
  await assets.locator('svg').tap();
  await assets.getByText('—').waitFor();
});

test('the grey slice stands for all small ones with their real sum', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/charts.html');
  const assets = page.getByTestId('assets-with-small');
  await assets.getByRole('button', { name: /^سایر/ }).tap();
  await assets.getByText('۱۳,۰۰۰,۰۰۰ شهر، سینا').waitFor();
});
