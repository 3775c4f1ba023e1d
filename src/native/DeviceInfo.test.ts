/*
 * Loads the device module afresh for each pretended browser and checks the names, versions and id
 * that it works out.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

const deviceWith = async (userAgent: string, more: object = {}) => {
  // The module reads navigator once, while it loads. The old copy must be dropped and the stub set
  // before the import, or the values of an earlier browser would come back.
  vi.resetModules();
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints: 5, ...more });
  return (await import('./DeviceInfo')).DeviceInfo;
};

// Edge also names Chrome and Safari, so the order of the patterns decides. The model "K" is passed
// over and becomes "Phone". Where the system pattern captures no version, as with Macintosh or
// Linux, the browser's counts: Version/18.3 gives 18.
test.each([
  [
    'Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/156.0.0.0 Mobile Safari/537.36 EdgA/156.0.0.0',
    'Edge Android Phone 10',
  ],
  [
    'Mozilla/5.0 (Linux; Android 13; SM-A536E Build/TP1A) AppleWebKit/537.36 (KHTML, like Gecko) SamsungBrowser/27.0 Chrome/125.0.0.0 Mobile Safari/537.36',
    'Samsung Internet Android SM-A536E 13',
  ],
  [
    'Mozilla/5.0 (iPhone; CPU iPhone OS 18_3_1 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.3 Mobile/15E148 Safari/604.1',
    'Safari Apple iPhone 18.3.1',
  ],
  [
    'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.3 Safari/605.1.15',
    'Safari Apple iPad 18',
  ],
  ['Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0', 'Firefox Linux PC 140'],
])('%s', async (userAgent, known) => {
  const { deviceName, brand, model, systemVersion } = await deviceWith(userAgent);
  expect([deviceName, brand, model, systemVersion].join(' ')).toBe(known);
});

test('the model is requested from browsers that hide it in their user agent', async () => {
  const hints = { model: 'Pixel 8', platformVersion: '14.0.0' };
  const device = await deviceWith('Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36 Chrome/156.0.0.0 Mobile', {
    userAgentData: { getHighEntropyValues: async () => hints },
  });
  // The hints arrive after the module has loaded and overwrite its first values, "Phone" and "10",
  // so the test has to wait.
  await vi.waitFor(() => expect(device).toMatchObject({ model: 'Pixel 8', systemVersion: '14.0.0' }));
});

// Both loads share one localStorage, so the second finds the id that the first has stored.
test('the id stays the same at each start', async () => {
  const { uniqueId } = await deviceWith('one');
  expect((await deviceWith('two')).uniqueId).toBe(uniqueId);
  expect(uniqueId).not.toContain('+');
});
