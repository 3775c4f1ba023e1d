/*
 * Checks where pages start: 80,000 rows would need ceil(80,000 / 1400) = 58 pages, but 50 is the
 * cap.
 */
import { expect, test } from 'vitest';
import { pagesOf } from './pdf';

test.each([
  [1, 1, 0],
  [1400, 1, 0],
  [1401, 2, 1398],
  [2800, 2, 1398],
  [80_000, 50, 49 * 1398],
])('a picture %i pixels high fills %i pages, the last from row %i on', (height, count, last) => {
  const pages = pagesOf(height);
  expect(pages).toHaveLength(count);
  expect(pages.at(-1)).toBe(last);
});
