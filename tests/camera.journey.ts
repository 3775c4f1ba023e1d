import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';

const zef = bank({ hasCamera: true });

/** Counts the running cameras of a page in `cameras()`. */
async function watched(page: Page) {
  await page.addInitScript(() => {
    const tracks: MediaStreamTrack[] = [];
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      tracks.push(...stream.getTracks());
      return stream;
    };
    Object.assign(globalThis, { live: () => tracks.filter(({ readyState }) => readyState === 'live').length });
  });
  return () => page.evaluate(() => (globalThis as unknown as { live: () => number }).live());
}

test('the camera is on only while its view is open and the app in front', async () => {
  await zef.film('<body style="background: linear-gradient(red 50%, blue 50%)">');
  const page = await zef.phone();
  const cameras = await watched(page);
  await page.goto('/tests/pages/platform.html');
  const draw = (isResting: boolean) =>
    page.evaluate((resting) => {
      const seen: string[] = [];
      Object.assign(globalThis, { seen });
      drawCamera({
        isResting: resting,
        onProblem: (problem) => seen.push(problem),
        onPicture: async (video) => seen.push(`${video.videoWidth} x ${video.videoHeight}`),
      });
    }, isResting);
  const seen = () => page.evaluate(() => (globalThis as unknown as { seen: string[] }).seen[0]);

  await draw(false);
  await expect.poll(seen).toBe('1080 x 1080');
  expect(await cameras()).toBe(1);
  await draw(true);
  await expect.poll(cameras).toBe(0);
  await draw(false);
  await expect.poll(cameras).toBe(1);

  await page.evaluate(() => {
    Object.defineProperty(document, 'hidden', { value: true, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect.poll(cameras).toBe(0);
  await page.evaluate(() => {
    Reflect.deleteProperty(document, 'hidden');
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect.poll(cameras).toBe(1);
  // Closed while it is still starting.
  await draw(true);
  await draw(false);
  await page.evaluate(() => drawWebView({ source: { html: '' } }));
  await expect.poll(cameras).toBe(0);
});
