/*
 * Checks how `BaseScreen` opens, closes and replaces screens, reports failures, logs out on Back,
 * reloads figures and listens for links. The native modules are spied on, so a test plays the
 * platform's part by choosing what a promise does or by calling a captured handler itself.
 * `BaseScreen.current` and `currentId` are static and outlive a test, so where they matter they
 * are set by hand.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { i18n } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Alert, AppState, ExitAppModule, Links, Navigation } from '@/native';
import { Services } from '@/services';
import { BaseScreen } from './BaseScreen';
import { ScreenView } from './ScreenView';
import { Screens } from './Screens';
import { addBank } from './addBank';
import { TAB_IDS } from './ids';
import { navigateTo } from './navigateTo';

// Vitest moves this above the imports and replaces the module's functions with mocks, so the last
// test can read the calls without a bank being added.
vi.mock('./addBank');

// Puts the spied methods back, but not the static fields of `BaseScreen`.
afterEach(() => vi.restoreAllMocks());

test('two taps open one screen, and after a failure a screen can be opened again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const push = vi.spyOn(Navigation, 'push').mockRejectedValueOnce(new Error('gone')).mockResolvedValue('two');
  // The clock stands still, so the second tap comes 0 ms after the first and falls within the gap
  // of 100 ms.
  const now = vi.spyOn(performance, 'now').mockReturnValue(1000);
  const screen = new BaseScreen({ componentId: 'one' });
  screen.navigateTo({ screen: Screens.empty });
  screen.navigateTo({ screen: Screens.empty });
  expect(push).toHaveBeenCalledTimes(1);
  // The first push is rejected, and `opening` is cleared only once that has been handled. Until
  // then a third call would be ignored.
  await vi.waitFor(() => expect(screen.isNavigating).toBe(false));
  // 200 ms after the first tap, which is past the gap. With the clock still at 1000 the next call
  // would be taken for a double tap.
  now.mockReturnValue(1200);
  screen.navigateTo({ screen: Screens.empty });
  expect(push).toHaveBeenCalledTimes(2);

  const replace = vi.spyOn(Navigation, 'setStackRoot').mockResolvedValue();
  // The first call sets `isLeaving` before it returns, so the second finds it set and does
  // nothing.
  screen.resetToScreen({ screen: Screens.auth });
  screen.resetToScreen({ screen: Screens.auth });
  expect(replace).toHaveBeenCalledTimes(1);
});

test('a screen that closes itself and opens another one opens it above the screen below', async () => {
  const [below, chooser] = ['below', 'chooser'].map((componentId) => new BaseScreen({ componentId }));
  BaseScreen.current = chooser;
  // Stands in for the platform, which shows the screen below. The body has no `await`, so `below`
  // is current as soon as `navigatePop` returns.
  vi.spyOn(Navigation, 'pop').mockImplementation(async () => {
    BaseScreen.current = below;
  });
  const push = vi.spyOn(Navigation, 'push').mockResolvedValue('next');
  chooser!.navigatePop();
  navigateTo({ screen: Screens.empty });
  await vi.waitFor(() => expect(push).toHaveBeenCalledTimes(1));
  // The first argument of `push` is the screen above which the new one opens.
  expect(push.mock.calls[0]![0]).toBe('below');
});

test('a screen that cannot be loaded is reported, unless the person has gone elsewhere', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(Navigation, 'push').mockRejectedValue(new Error('offline'));
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  for (const [current, messages] of [
    ['another', 0],
    ['one', 1],
  ] as const) {
    // Set before the constructor, which compares it with its own id. In the first round it stays
    // 'another', since a screen from an earlier test is still current and the new one doesn't take
    // its place.
    BaseScreen.currentId = current;
    const screen = new BaseScreen({ componentId: 'one' });
    screen.navigateTo({ screen: Screens.empty });
    // This turns false after the failure handler has run, so the count below is final. It adds up
    // over both rounds: 0, then 1.
    await vi.waitFor(() => expect(screen.isNavigating).toBe(false));
    expect(told).toHaveBeenCalledTimes(messages);
  }
});

test('a home screen that cannot be loaded is reported', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(Navigation, 'setStackRoot').mockRejectedValue(new Error('offline'));
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  // Returns no promise to wait for, so the test waits for the alert in which the failure ends.
  new BaseScreen({ componentId: 'one' }).resetToHomeScreen();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
});

test('pressing back many times logs out once', async () => {
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  const logout = vi.spyOn(Services.user, 'logout').mockResolvedValue({} as never);
  const exit = vi.spyOn(ExitAppModule, 'exit').mockReturnValue();
  const home = new BaseScreen({ componentId: TAB_IDS.MAIN });
  // Press one shows the message, press two sets `isLeaving` and logs out, and presses three and
  // four return at once. All fall within the two seconds, as no time passes between them.
  for (let press = 0; press < 4; press++) home.doubleBackToExit();
  // Closing the app waits for the logout or for its time limit, so it happens after the loop. Here
  // the logout resolves at once and wins.
  await vi.waitFor(() => expect(exit).toHaveBeenCalled());
  expect(told.mock.lastCall![1]).toMatchObject({ title: i18n.authScreen.confirmLogout, isUrgent: true });
  expect([logout.mock.calls.length, exit.mock.calls.length]).toEqual([1, 1]);
});

test('figures are loaded when a screen opens, at each return to it, and when the person comes back to the app there', () => {
  const subscription = { remove: () => {} };
  const appear = vi.spyOn(Navigation, 'onAppear').mockReturnValue(subscription);
  const listen = vi.spyOn(AppState, 'addListener').mockReturnValue(subscription);
  const shown = vi.spyOn(Navigation, 'shownScreen').mockReturnValue('bank');
  const screen = new BaseScreen({ componentId: 'bank' });
  const load = vi.spyOn(screen, 'loadFigures');
  // Clears the count first, so each number below belongs to one event alone.
  const loadsAfter = (event: () => void) => {
    load.mockClear();
    event();
    return load.mock.calls.length;
  };
  // The constructor has already registered its handlers. `onAppear` takes the id first and the
  // handler second, `addListener` the handler alone.
  const comesIntoView = appear.mock.calls[0]![1];
  const appBecomes = listen.mock.calls[0]![0];
  expect(loadsAfter(() => screen.componentDidMount())).toBe(1);
  // The first appearance only notes that it happened, because mounting has already loaded the
  // figures. Loading here too would ask twice for each opening.
  expect(loadsAfter(comesIntoView)).toBe(0);
  expect(loadsAfter(comesIntoView)).toBe(1);
  expect(loadsAfter(() => appBecomes('background'))).toBe(0);
  expect(loadsAfter(() => appBecomes('active'))).toBe(1);
  // Another screen now covers this one, so a return to the app must not load figures that nobody
  // sees.
  shown.mockReturnValue('statement');
  expect(loadsAfter(() => appBecomes('active'))).toBe(0);
});

test('a screen hears the links that come back by its first listener, until that is deactivated', () => {
  const listeners = new Set<(event: { url: string }) => void>();
  vi.spyOn(Links, 'addListener').mockImplementation((listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  });
  const arrive = () => listeners.forEach((listener) => listener({ url: 'https://bank?bankId=3' }));
  const screen = new BaseScreen({ componentId: 'one' });
  const loading = vi.spyOn(screen, 'handleLoadingListener');
  const second = vi.fn();
  // `handlers.loading` has to lead to the screen's `handleLoadingListener`, which is what the spy
  // counts.
  screen.activateListener(({ url }, handlers) => handlers.loading(url));
  screen.activateListener(second);
  arrive();
  expect(loading.mock.calls).toEqual([['https://bank?bankId=3']]);
  expect(second).not.toHaveBeenCalled();
  screen.deactivateListener();
  arrive();
  // Still one call: the second link reached nobody, and the screen reports that it has no
  // listener.
  expect([loading.mock.calls.length, screen.getListenerEmptyStatus()]).toEqual([1, true]);
  screen.activateListener(second);
  // Unmounting has to end the listener as `deactivateListener` does, or a closed screen would go
  // on hearing links.
  screen.componentWillUnmount();
  arrive();
  expect(second).not.toHaveBeenCalled();
});

test('a screen adds banks through its frame', () => {
  const [screen, frame, bank] = [new BaseScreen({ componentId: 'one' }), new ScreenView({}), new Bank(3, '', '')];
  screen.showAddModal(frame);
  screen.showConfirmationModal(frame, bank);
  // Without a bank `addBank` is called with no argument, and for a known one with that bank.
  expect(vi.mocked(addBank).mock.calls).toEqual([[], [bank]]);
});
