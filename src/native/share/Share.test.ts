/*
 * Checks what `Share.file` does without a share sheet: it downloads while the tap still counts,
 * and otherwise reports 'late'.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Share } from './Share';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['soon after a tap', true, 'saved', 1],
  ['once the tap is too long ago for the browser', false, 'late', 0],
])('without a share sheet, a file that is ready %s', async (_, isActive, outcome, downloads) => {
  URL.createObjectURL = () => 'blob:';
  // This navigator has no `canShare`, so `openSheet` returns 'missing' at once.
  vi.stubGlobal('navigator', { userActivation: { isActive } });
  const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReset();
  expect(await Share.file(new File([], 'a.pdf'))).toBe(outcome);
  expect(download).toHaveBeenCalledTimes(downloads);
});
