import { expect, test, vi } from 'vitest';
import { AppState, away } from './AppState';

const seeThePage = (seen: boolean) => {
  Object.defineProperty(document, 'hidden', { configurable: true, value: !seen });
  document.dispatchEvent(new Event('visibilitychange'));
};

test('the app is away while it is hidden or covered, and a return counts even when what covered it stays open', async () => {
  const heard: string[] = [];
  AppState.addListener((state) => heard.push(state));
  seeThePage(false);
  seeThePage(true);
  expect(heard).toEqual(['background', 'active']);

  away('a page in another tab');
  seeThePage(false);
  seeThePage(true);
  expect(AppState.current).toBe('background');
  await vi.waitFor(() => expect(heard).toEqual(['background', 'active', 'background', 'active']));

  const back = away('a window beside the app');
  expect(AppState.current).toBe('background');
  back();
  await vi.waitFor(() => expect(AppState.current).toBe('active'));
});
