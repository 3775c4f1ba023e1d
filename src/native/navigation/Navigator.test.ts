/*
 * Checks when a slow screen counts as loading, when opening one is refused and when it blocks
 * presses. The tests share one `state` whose stack keeps growing, so each puts its own entry on
 * top first: `push` fails unless it starts from the visible screen.
 */
import { runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import { Navigation, Scene, Tabs, state } from './Navigator';

const after = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

test('people see that something is loading if it takes long, until it comes or fails', async () => {
  runInAction(() => state.places.push(new Scene('home', 'Home', () => null, {}, {})));
  Navigation.registerOverlay('Menu', async () => () => null);
  Navigation.registerScreen('Lost', async () => {
    // Loading counts only after 250 ms, so 400 leaves about 150 ms in which `loading` is 1.
    await after(400);
    throw new Error('offline');
  });
  const lost = Navigation.push('home', { name: 'Lost' });
  await Navigation.showOverlay('Menu');
  expect(state.loading).toBe(0);
  await vi.waitFor(() => expect(state.loading).toBe(1));
  await expect(lost).rejects.toThrow('offline');
  expect(state.loading).toBe(0);
});

test('a screen that is still being loaded does not open above another tab', async () => {
  const tabs = ['profile', 'main'].map((id) => new Scene(id, id, () => null, {}, {}));
  // `mergeOptions` selects only tabs that have a button, so `profile` needs one.
  const button = { text: 'profile', icon: '', selectedIcon: '' };
  runInAction(() => state.places.push(new Tabs('tabs', tabs, { profile: button }, {}, 'main')));
  const { length } = state.places;
  Navigation.registerScreen('Transfer', async () => {
    await after(20);
    return () => null;
  });
  const opening = Navigation.push('main', { name: 'Transfer' });
  Navigation.mergeOptions('tabs', { bottomTabs: { currentTabId: 'profile' } });
  await expect(opening).rejects.toThrow('left');
  // The visible id is compared before mounting, so the refused screen never entered the stack.
  expect(state.places).toHaveLength(length);
});

// Nothing draws the screen in this test, so the navigation waits for it for ever. No later test can open another one.
test('while a screen opens whose code was loaded before, nothing below it can be pressed', async () => {
  const Receipt = () => null;
  Navigation.registerScreen('Receipt', async () => {
    await after(50);
    return Receipt;
  });
  runInAction(() => state.places.push(new Scene('sources', 'Sources', () => null, {}, {})));
  await Navigation.load('Receipt');
  void Navigation.push('sources', { name: 'Receipt' });
  // Promise callbacks run before this timer. The kept component lets `push` start moving within
  // them; a fresh 50 ms load would leave 0.
  await after(0);
  expect(state.moving).toBe(1);
});
