/*
 * Opens the root page and checks that the app shows up under its title.
 */
import { expect, test } from 'vitest';
import { bank } from './phone';

const zef = bank();

test('the page shows the app', async () => {
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('Zef').waitFor();
  expect(await page.title()).toBe('Zef');
});
