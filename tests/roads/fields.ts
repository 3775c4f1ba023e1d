import type { Locator, Page } from 'playwright-core';
import { Phone } from '../../sandbox/testing/Phone';
import { button } from '../steps';
import type { Walker } from '../walker';

export const source = (page: Page, name: string | RegExp) => page.getByRole('button').filter({ hasText: name }).first();

export const inSheet = (page: Page) => page.getByRole('dialog').getByRole('textbox');

export const thousands = ({ random }: Walker) => String(random.whole(50, 900) * 1000);

/** Asks for a one-time code, unless the last one is still good, and types the one that came last. */
export async function fillCode({ page, zef, person: { mobile } }: Walker, field: Locator) {
  const countdown = page.getByRole('button', { name: /^\d\d:\d\d$/ });
  const ask = button(page, 'دریافت رمز پویا');
  await countdown.or(ask).waitFor();
  // The countdown of the last code can appear a moment later.
  if (await ask.isVisible()) await ask.click({ timeout: 3000 }).catch(() => undefined);
  await countdown.waitFor();
  await field.fill(await new Phone(zef.address).code(mobile));
}
