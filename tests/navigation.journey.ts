/*
 * Screens, tabs, overlays and the back key are driven straight from a test page, and only the last
 * test opens the app itself. Before each test a new phone loads that page, listeners are added for
 * five screen ids, and a stack with the single screen `first` becomes the root. The tests change
 * the layout inside the page with `evaluate`, then check from outside what is visible and, through
 * `told`, which screens heard of it. As `told` empties the log, each call must account for the
 * events since the one before, beginning with `first came`.
 */
import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { bank } from './phone';

const zef = bank();
let page: Page;
const shown = (title: string) => page.getByText(title, { exact: true }).waitFor();
/**
 * An element that isn't there at all counts as hidden too, so this doesn't tell whether a covered
 * screen is kept.
 */
const hidden = (title: string) => page.getByText(title, { exact: true }).waitFor({ state: 'hidden' });

/** The events that the screens have received since the last call. */
const told = () => page.evaluate(() => (globalThis as unknown as { told: string[] }).told.splice(0));

beforeEach(async () => {
  page = await zef.phone();
  await page.goto('/tests/pages/platform.html');
  await page.evaluate(async () => {
    const { Navigation } = platform;
    drawNavigation();
    const events: string[] = [];
    // `told` empties this very array with `splice`, so the listeners can go on pushing into it.
    Object.assign(globalThis, { told: events });
    // The listeners come before the root, or the first appearance could be missed. Screens with
    // other ids leave no trace in the log.
    for (const id of ['first', 'second', 'third', 'left', 'home']) {
      Navigation.onAppear(id, () => events.push(`${id} came`));
      Navigation.onDisappear(id, () => events.push(`${id} went`));
    }
    await Navigation.setRoot({
      stack: { id: 'root', screen: { name: 'Plain', id: 'first', props: { title: 'One' } } },
    });
  });
});

test('screens are pushed and popped, and each hears when it appears and disappears', async () => {
  await page.evaluate(async () => {
    const { Navigation } = platform;
    await Navigation.push('first', { name: 'Plain', id: 'second', props: { title: 'Two' } });
    await Navigation.push('second', { name: 'Plain', id: 'third', props: { title: 'Three' } });
  });
  await shown('Three');
  await hidden('One');
  expect(await told()).toEqual(['first came', 'first went', 'second came', 'second went', 'third came']);

  // `second` was covered already, so it hears nothing when it is removed together with `third`.
  await page.evaluate(() => platform.Navigation.popToRoot('third'));
  await shown('One');
  expect(await told()).toEqual(['third went', 'first came']);

  const refusals = await page.evaluate(async () => {
    const { Navigation } = platform;
    const layout = { name: 'Plain', props: { title: 'Nowhere' } };
    // None of these can be done: `first` is the only screen left in its stack, `third` is gone,
    // and no stack is called `elsewhere`. `allSettled` collects all the refusals, where `all`
    // would give up at the first.
    const changes = [Navigation.pop('first'), Navigation.popTo('third'), Navigation.push('third', layout)];
    changes.push(Navigation.setStackRoot('elsewhere', layout));
    return (await Promise.allSettled<unknown>(changes)).map(({ status }) => status);
  });
  expect(refusals).toEqual(['rejected', 'rejected', 'rejected', 'rejected']);
  await shown('One');
  expect(await told()).toEqual([]);
});

test('a screen is told that it appeared only once it is mounted, however long that takes', async () => {
  // The page from `beforeEach` has drawn its navigation already, so another one is needed.
  const slow = await zef.phone();
  await slow.goto('/tests/pages/platform.html');
  const found = await slow.evaluate(async () => {
    const { Navigation } = platform;
    Navigation.registerScreen('Late', async () => () => 'Late');
    // The text is read at the very moment of the event. If the event came during the half second
    // in which nothing is drawn yet, the text wouldn't be `Late`.
    const seen = new Promise<string>((resolve) =>
      Navigation.onAppear('late', () => resolve(document.querySelector('#root')!.textContent!)),
    );
    void Navigation.setRoot({ stack: { id: 'root', screen: { name: 'Late', id: 'late' } } });
    await new Promise((resolve) => setTimeout(resolve, 500));
    drawNavigation();
    return seen;
  });
  expect(found).toBe('Late');
});

test('a pushed screen starts at the side, and nothing behind the two moving screens can be seen', async () => {
  const { tops, shone } = await page.evaluate(async () => {
    const { Navigation } = platform;
    const animations = {
      push: {
        enter: { from: { y: 500 }, to: {}, duration: 600 },
        exit: { from: {}, to: { opacity: 0.2 }, duration: 600 },
      },
    };
    await Navigation.push('first', { name: 'Plain', id: 'second', props: { title: 'Two' } });
    const seen = { tops: [] as number[], shone: false, isMoving: true };
    const look = (title: string) => {
      // An element that only wraps another has the same text and comes before it, so the last
      // match is the innermost one.
      const element = [...document.querySelectorAll('#root *')].findLast(({ textContent }) => textContent === title);
      return element?.checkVisibility({ checkOpacity: true, checkVisibilityCSS: true }) ? element : undefined;
    };
    const layout = { name: 'Plain', id: 'third', props: { title: 'Three' }, options: { animations } };
    // The push isn't awaited, since the loop below has to look at each frame until it has ended.
    void Navigation.push('second', layout).finally(() => (seen.isMoving = false));
    while (seen.isMoving) {
      await new Promise(requestAnimationFrame);
      const coming = look('Three');
      if (coming) seen.tops.push(coming.getBoundingClientRect().top);
      seen.shone ||= Boolean(look('One'));
    }
    return seen;
  });
  // `top` grows downwards, so a screen that enters from `y: 500` has its larger values first. If
  // it flashed up in its final place before moving, the first value would already be the smallest.
  expect(tops[0]).toBeGreaterThan(Math.min(...tops));
  expect(shone).toBe(false);
});

test('setting a root with the same id again starts it anew', async () => {
  // This marks the old element. The mark would survive if the screen were merely given new props.
  await page.getByText('One', { exact: true }).evaluate((element) => element.setAttribute('data-old', ''));
  await page.evaluate(() =>
    platform.Navigation.setStackRoot('root', { name: 'Plain', id: 'first', props: { title: 'Anew' } }),
  );
  await shown('Anew');
  expect(await page.locator('[data-old]').count()).toBe(0);
  expect(await told()).toEqual(['first came', 'first went', 'first came']);
});

test('a pushed screen covers the tabs, and a tab is told only when it is chosen', async () => {
  await page.evaluate(async () => {
    const tab = (id: string, title: string) => ({
      name: 'Plain',
      id,
      props: { title },
      button: { text: `to ${title}`, icon: '/icon.svg', selectedIcon: '/icon.svg' },
    });
    // The last of the two tabs is the one shown at first, and `left` hears nothing until it is
    // tapped.
    await platform.Navigation.setStackRoot('root', { id: 'tabs', tabs: [tab('left', 'Left'), tab('home', 'Home')] });
  });
  await shown('Home');
  await hidden('Left');
  expect(await told()).toEqual(['first came', 'first went', 'home came']);
  const [left, home] = await Promise.all(
    ['to Left', 'to Home'].map((name) => page.getByRole('tab', { name }).boundingBox()),
  );
  expect(left!.x).toBeLessThan(home!.x);

  await page.getByRole('tab', { name: 'to Left' }).click();
  await shown('Left');
  expect(await told()).toEqual(['home went', 'left came']);
  await page.evaluate(() =>
    platform.Navigation.push('left', { name: 'Plain', id: 'third', props: { title: 'Three' } }),
  );
  await page.getByRole('tab', { name: 'to Home' }).waitFor({ state: 'hidden' });
  await page.evaluate(() => platform.Navigation.pop('third'));
  await page.getByRole('tab', { name: 'to Home' }).waitFor();
});

test('overlays lie above each other, outlive the screens below, and can each be dismissed once', async () => {
  const [sheet, toast] = await page.evaluate(async () => {
    const { Navigation } = platform;
    const ids = [
      await Navigation.showOverlay('Plain sheet', { title: 'Sheet' }),
      await Navigation.showOverlay('Plain sheet', { title: 'Toast' }, { interceptTouchOutside: false }),
    ];
    await Navigation.setStackRoot('root', { name: 'Plain', id: 'second', props: { title: 'Two' } });
    return ids;
  });
  await shown('Sheet');
  await shown('Toast');
  await page.evaluate((id) => platform.Navigation.dismissOverlay(id!), sheet);
  await hidden('Sheet');
  // The first dismissal has used up the id, so the second one is refused.
  expect(await page.evaluate((id) => platform.Navigation.dismissOverlay(id!).catch(() => 'refused'), sheet)).toBe(
    'refused',
  );
  await shown('Toast');
  await page.evaluate((id) => platform.Navigation.dismissOverlay(id!), toast);
  await hidden('Toast');
  await shown('Two');
});

test('of two overlays that are opened together, the second lies above, whichever is loaded first', async () => {
  await page.evaluate(async () => {
    // The first loader takes 100 ms and the second doesn't wait, so `Upper` is ready before
    // `Lower`, and would come first if the order of loading decided.
    const delays = [100, 0];
    platform.Navigation.registerOverlay('Slow', async () => {
      await new Promise((resolve) => setTimeout(resolve, delays.shift()));
      return ({ title }: { title: string }) => title;
    });
    await Promise.all(['Lower', 'Upper'].map((title) => platform.Navigation.showOverlay('Slow', { title })));
  });
  expect(await page.locator('#root').innerText()).toMatch(/Lower\s*Upper/);
});

test('the back key asks the handler that was added last, and never leaves the page', async () => {
  await page.evaluate(() => {
    const events = (globalThis as unknown as { told: string[] }).told;
    events.splice(0);
    // `push` returns the new length, which is above 0 here, so this handler says that it has dealt
    // with the key.
    platform.BackHandler.addListener(() => Boolean(events.push('below')));
    const above = platform.BackHandler.addListener(() => {
      events.push('above');
      above.remove();
      return true;
    });
    platform.BackHandler.addListener(() => {
      events.push('passes on');
      return false;
    });
  });
  await page.goBack();
  await page.goBack();
  await page.keyboard.press('Escape');
  // Handlers are asked from the last to the first until one returns true. The first press ends at
  // `above`, which removes itself, so the second press and Escape get through to `below`.
  expect(await told()).toEqual(['passes on', 'above', 'passes on', 'below', 'passes on', 'below']);
  await shown('One');
});

test('back works several times without a tap in between, which browsers make difficult', async () => {
  await page.evaluate(() => platform.BackHandler.addListener(() => true));
  const devtools = await page.context().newCDPSession(page);
  // Playwright has no call for the place in the history, so the browser is asked over its devtools
  // protocol.
  const place = async () => (await devtools.send('Page.getNavigationHistory')).currentIndex;
  const first = await place();
  for (let press = 1; press <= 3; press++) {
    await page.goBack();
    // Each press uses up one entry, say from 5 to 4, 3 and 2, so enough of them must be in store
    // before the first press. The tap below has to bring the place back to 5.
    expect(await place()).toBe(first - press);
  }
  await page.getByText('One', { exact: true }).click();
  await expect.poll(place).toBe(first);
});

test('leaving closes the page, and the app finds its secure entries when it is opened again', async () => {
  await page.evaluate(() => platform.SecureStore.setGenericPassword('person', 'secret'));
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().waitFor();
  await page.goto('/tests/pages/platform.html');
  const reloaded = page.waitForEvent('load');
  // The page goes away during this call, which can make `evaluate` fail, so the load event is the
  // proof instead. It is awaited from before the exit, or it could be missed.
  await page.evaluate(() => platform.ExitAppModule.exit()).catch(() => {});
  await reloaded;
  await page.goto('/');
  await page.getByRole('button', { name: 'باز کردن Zef' }).click();
  await page.getByText('ورود به برنامه').first().waitFor();
  await page.goto('/tests/pages/platform.html');
  expect(await page.evaluate(() => platform.SecureStore.getGenericPassword())).toMatchObject({ password: 'secret' });
});
