/*
 * Plays the browser's part by faking the page's visibility, and follows the state through hiding,
 * covering and returning.
 */
import { expect, test, vi } from 'vitest';
import { AppState, coverApp } from './AppState';

const seeThePage = (seen: boolean) => {
  // Has to be configurable, or the second call couldn't redefine it.
  Object.defineProperty(document, 'hidden', { configurable: true, value: !seen });
  document.dispatchEvent(new Event('visibilitychange'));
};

test('the app is in the background while it is hidden or covered, and active after a return even if the other page stays open', async () => {
  const heard: string[] = [];
  AppState.addListener((state) => heard.push(state));
  seeThePage(false);
  seeThePage(true);
  expect(heard).toEqual(['background', 'active']);

  coverApp('a page in another tab');
  seeThePage(false);
  seeThePage(true);
  // The cover is lifted only after a short delay, so right after the return the state is still
  // background.
  expect(AppState.current).toBe('background');
  await vi.waitFor(() => expect(heard).toEqual(['background', 'active', 'background', 'active']));

  const back = coverApp('a window beside the app');
  expect(AppState.current).toBe('background');
  // The page was never hidden here, so only this call can lift the cover.
  back();
  await vi.waitFor(() => expect(AppState.current).toBe('active'));
});
