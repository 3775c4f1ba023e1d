/** Measures, on a slowed processor, how soon the first screen stands and whether the heavy screens stay smooth. */
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { build } from 'vite';
import { serve } from '../sandbox/server';
import { CAMERA, startBrowser } from '../tests/browser';

/** How many times slower the phone is than the machine on which the limits were set. */
const slower = 4;
/** How many milliseconds that machine takes for `drawRows`. */
const usual = 2;
const runs = { start: 9, scene: 5 };
const limits = { firstScreen: 1.3, again: 1.1, task: 50, script: 200 };

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** Draws some rows in a page again and again, and returns how many milliseconds that took each time. */
function drawRows() {
  return Array.from({ length: 25 }, () => {
    const start = performance.now();
    const list = document.createElement('div');
    for (let row = 0; row < 200; row++) {
      const box = list.appendChild(document.createElement('div'));
      box.style.padding = `${row % 7}px`;
      box.textContent = `Row ${row}`;
    }
    document.body.append(list);
    list.getBoundingClientRect();
    list.remove();
    return performance.now() - start;
  });
}

/** A new page that is slowed to the phone's speed. With `isKnown` the app has been opened there before. */
async function slowPage(browser: Browser, address: string, { isKnown = false, isCompared = false } = {}) {
  const context = await browser.newContext({
    baseURL: address,
    viewport: { width: 390, height: 844 },
    serviceWorkers: isKnown ? 'allow' : 'block',
    permissions: ['camera'],
  });
  if (isKnown) await openBefore(context);
  const page = await context.newPage();
  // Machines that are shared change their speed every few seconds. What is compared with another page needs no limit in
  // milliseconds, and so no exact speed.
  const rate = isCompared ? slower : Math.max(1, (slower * usual) / median(await page.evaluate(drawRows)));
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate });
  return page;
}

/** Leaves the app on the phone, and its service worker asleep, as it is on most days. */
async function openBefore(context: BrowserContext) {
  const page = await context.newPage();
  await page.goto('/');
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  // The browser compiles the stored scripts when they first run, and keeps the result for all later days.
  await page.goto('about:blank');
  await page.goto('/');
  await page.locator('#root img, #root [role=img]').first().waitFor();
  await page.waitForTimeout(500);
  await page.goto('about:blank');
  const session = await context.newCDPSession(page);
  await session.send('ServiceWorker.enable');
  await session.send('ServiceWorker.stopAllWorkers');
}

/** Milliseconds until a page shows its first picture, and the scripts that it loaded for that. */
async function firstScreen(page: Page, path: string) {
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('#root img, #root [role=img]')) return;
      performance.mark('there');
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto(path);
  await page.waitForFunction(() => performance.getEntriesByName('there').length);
  const result = await page.evaluate(() => {
    const time = performance.getEntriesByName('there')[0]!.startTime;
    const before = performance.getEntriesByType('resource').filter(({ startTime }) => startTime < time);
    return { time, scripts: before.map(({ name }) => new URL(name).pathname) };
  });
  await page.context().close();
  return result;
}

/** A test page and what a person does on it. It has to stay smooth: no task of the page over 50 ms. */
interface Scene {
  name: string;
  path: string;
  act: (page: Page) => Promise<void>;
}

async function scroll(page: Page, step: number, end: string) {
  await page.mouse.move(200, 400);
  for (let turn = 0; turn < 100; turn++) {
    await page.mouse.wheel(0, step);
    await page.waitForTimeout(16);
  }
  await page.locator(end).waitFor();
}

/** Drags a service in circles over the others for more than a second, and stops over the first row. */
async function drag(page: Page) {
  // Playwright's own way to find an element would be measured as a long task of the page.
  const place = () =>
    page.evaluate(() => {
      const { x, y, width } = document.querySelector('[data-testid$=rechargeId]')!.getBoundingClientRect();
      return { x, y, width };
    });
  const { x, y, width } = await place();
  const radius = width * 0.8;
  await page.mouse.move(x + width / 2, y + width / 2);
  await page.mouse.down();
  for (let turn = 0; turn <= 75; turn++) {
    const angle = (turn / 25) * Math.PI;
    await page.mouse.move(x + width / 2 + Math.sin(angle) * radius, y + width / 2 - (1 - Math.cos(angle)) * radius);
    await page.waitForTimeout(16);
  }
  if ((await place()).y > y - radius) throw new Error('The service did not follow the finger');
}

/** Opens a list, searches in it and scrolls through what was found. */
async function pick(page: Page) {
  // Looks rarely: a locator searches the page again and again, which would be measured too.
  const shows = (text: string) =>
    page.waitForFunction((part) => document.querySelector('#root')!.textContent.includes(part), text, { polling: 500 });
  await page.mouse.move(200, 30);
  await page.waitForTimeout(100);
  await page.mouse.click(200, 30);
  await shows('شهر ۷');
  await page.waitForTimeout(1000);
  await page.mouse.click(200, 535);
  await page.keyboard.type('شهر 4');
  await shows('شهر ۴۰');
  await page.waitForTimeout(500);
  await page.mouse.move(200, 750);
  for (let turn = 0; turn < 100; turn++) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(16);
  }
  await page.locator('text=شهر ۱۳۳۵').waitFor();
}

const scenes: Scene[] = [
  {
    name: '10,000 rows scroll',
    path: '/tests/pages/rows.html',
    act: (page) => scroll(page, 400, 'text=گیرنده ۲۳۰'),
  },
  {
    name: '1,000 expenses of a group scroll',
    path: '/tests/pages/expenses.html',
    act: (page) => scroll(page, 400, 'text=هزینه ۲۸۷'),
  },
  {
    name: 'a town is looked for among 5,000',
    path: '/tests/pages/picker.html',
    act: pick,
  },
  {
    name: 'the chart of assets shrinks',
    path: '/tests/pages/assets.html',
    act: (page) => scroll(page, 20, '[style*="padding-bottom: 185px"]'),
  },
  {
    name: 'a hundred bills are answered within a second',
    path: '/tests/pages/bills.html',
    act: async (page) => {
      await page.evaluate(() => (globalThis as unknown as { answerBills: () => void }).answerBills());
      // While a locator waits, it searches the page again and again, which would be measured too.
      await page.waitForTimeout(1500);
      await page.locator('text=۵,۰۵۰,۰۰۰').waitFor();
    },
  },
  {
    name: 'a service is dragged over the others',
    path: '/tests/pages/arrange.html',
    act: drag,
  },
  {
    name: 'the camera looks for a card',
    path: '/tests/pages/scanner.html',
    act: async (page) => {
      await page.waitForTimeout(3000);
      await page.waitForFunction(() => document.title.endsWith('read'), undefined, { polling: 500 });
    },
  },
];

/** The longest task of the page while somebody uses it. Browsers report none under 50 ms: then it is 0. */
async function longestTask(browser: Browser, address: string, { path, act }: Scene) {
  const page = await slowPage(browser, address);
  await page.goto(path);
  await page.waitForFunction(() => document.querySelector('#root')!.textContent);
  await page.waitForTimeout(1000);
  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(globalThis, { tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  await act(page);
  const tasks = await page.evaluate(() => (globalThis as unknown as { tasks: number[] }).tasks);
  await page.context().close();
  return Math.max(0, ...tasks);
}

const folder = await mkdtemp(join(tmpdir(), 'zef-bench-'));
async function built(mode: string) {
  const dist = join(folder, mode);
  await build({ mode, logLevel: 'error', build: { outDir: dist, emptyOutDir: true } });
  return { dist, server: await serve({ dist, data: join(folder, `${mode}-data`), port: 0 }) };
}
// The app as it is shipped, and the test pages with which it is compared.
const shipped = await built('production');
const pages = await built('bench');
// With a debugger, as here, the browser wants to know at once where each error arose, and some libraries make errors while
// they load. It would read whole files a second time for that, which it doesn't do for people.
const browser = await startBrowser(CAMERA, '--js-flags=--no-enable-lazy-source-positions');
try {
  const starts: Record<'first' | 'again' | 'empty', number>[] = [];
  let scripts: string[] = [];
  for (let run = 0; run < runs.start; run++) {
    const open = async (address: string, path: string, isKnown = false) =>
      firstScreen(await slowPage(browser, address, { isKnown, isCompared: true }), path);
    const first = await open(shipped.server.address, '/');
    const again = await open(shipped.server.address, '/', true);
    const empty = await open(pages.server.address, '/tests/pages/empty.html');
    scripts = first.scripts.filter((path) => /^\/assets\/.*\.js$/.test(path));
    starts.push({ first: first.time, again: again.time, empty: empty.time });
  }
  const sizes = await Promise.all(
    scripts.map(async (path) => gzipSync(await readFile(join(shipped.dist, path))).length),
  );
  const usually = (timeOf: (start: (typeof starts)[0]) => number) => Math.round(median(starts.map(timeOf)));
  const results = [
    {
      name: `First screen after ${usually(({ first }) => first)} ms: times an empty page`,
      value: median(starts.map(({ first, empty }) => first / empty)),
      limit: limits.firstScreen,
    },
    {
      name: `Opened again after ${usually(({ again }) => again)} ms: times the first opening`,
      value: median(starts.map(({ first, again }) => again / first)),
      limit: limits.again,
    },
    { name: 'Script at the start, kB gzip', value: sizes.reduce((a, b) => a + b, 0) / 1000, limit: limits.script },
  ];
  for (const scene of scenes) {
    const longest: number[] = [];
    // A single run may have met something that the machine did meanwhile.
    for (let run = 0; run < runs.scene; run++) longest.push(await longestTask(browser, pages.server.address, scene));
    results.push({ name: `Longest task while ${scene.name}, ms`, value: median(longest), limit: limits.task });
  }
  for (const { name, value, limit } of results)
    console.log(`${value <= limit ? 'ok      ' : 'TOO MUCH'} ${name} ${value.toFixed(2)} (at most ${limit})`);
  process.exitCode = results.every(({ value, limit }) => value <= limit) ? 0 : 1;
} finally {
  await browser.close();
  await shipped.server.close();
  await pages.server.close();
  await rm(folder, { recursive: true, force: true });
}
