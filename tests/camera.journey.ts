import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { cardWith, listOf } from './drawings';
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

test('numbers are read from pictures, wrong ones only if they are to be corrected', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/platform.html');
  const read = (picture: Buffer, isLenient: boolean) =>
    page.evaluate(
      ([data, lenient]) => {
        const file = new Blob([Uint8Array.from(atob(data), (sign) => sign.charCodeAt(0))]);
        return platform.numberReader().ask({ picture: file, prefixes: ['621986'], isLenient: lenient });
      },
      [picture.toString('base64'), isLenient] as const,
    );
  const iban = 'IR062960000000100324200001';
  const right = await zef.film(listOf('6219867221594399', iban));
  expect(await read(right, false)).toEqual([
    { type: 'CARD', text: '6219867221594399' },
    { type: 'IBAN', text: iban },
  ]);
  const wrong = await zef.film(cardWith('6219867221594398'));
  expect(await read(wrong, false)).toEqual([]);
  expect(await read(wrong, true)).toEqual([{ type: 'CARD', text: '6219867221594398' }]);
  expect(await read(Buffer.from('not a picture'), true)).toEqual([]);
});
