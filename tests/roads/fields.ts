import type { Locator, Page } from 'playwright-core';
import { button } from '../steps';
import type { Walker } from '../walker';

export const source = (page: Page, name: string | RegExp) => page.getByRole('button').filter({ hasText: name }).first();

export const inSheet = (page: Page) => page.getByRole('dialog').getByRole('textbox');

export const thousands = ({ random }: Walker) => String(random.whole(50, 900) * 1000);

/** The last code of each person. Until it has run out, no other one can be asked for. */
const codes = new Map<string, string>();

export async function fillCode({ page, zef, person: { mobile } }: Walker, field: Locator) {
  const ask = button(page, 'دریافت رمز پویا');
  const isOffered = await ask.waitFor({ timeout: 5000 }).then(
    () => true,
    () => false,
  );
  if (isOffered) {
    const since = Date.now();
    await ask.click();
    codes.set(mobile, await zef.code(mobile, since));
  }
  await field.fill(codes.get(mobile) ?? '');
}
