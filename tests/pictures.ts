import { mkdir } from 'node:fs/promises';
import { basename, join } from 'node:path';
import type { BrowserContext } from 'playwright-core';
import { afterEach, beforeEach } from 'vitest';

/** Emptied at the start of each run, and ignored by git. */
export const PICTURES = 'tests/failed';

/** When a journey fails, takes a picture of each page that it has opened, and names the pictures in its error. */
export function photographFailures(phones: () => BrowserContext[]) {
  let earlier: BrowserContext[] = [];
  beforeEach(() => {
    earlier = phones();
  });

  afterEach(async ({ task }) => {
    const [error] = task.result?.errors ?? [];
    if (!error) return;
    const own = phones().filter((phone) => !earlier.includes(phone));
    // Some files open one phone for all of their journeys.
    const pages = (own.length ? own : earlier).flatMap((phone) => phone.pages());
    await mkdir(PICTURES, { recursive: true });
    const words = `${basename(task.file.name, '.journey.ts')} ${task.name}`.match(/[\p{L}\p{N}]+/gu)!;
    const name = words.join('-').slice(0, 100);
    const paths = pages.map((_, index) => join(PICTURES, `${name}-${index + 1}.png`));
    const taken = await Promise.allSettled(
      pages.map((page, index) => page.screenshot({ path: paths[index], timeout: 20_000 })),
    );
    const seen = paths.filter((_, index) => taken[index]!.status === 'fulfilled');
    error.message += `\n\nWhat the pages showed:\n${seen.join('\n') || 'No picture could be taken.'}`;
  });
}
