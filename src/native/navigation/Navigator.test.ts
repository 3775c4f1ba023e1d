import { runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { Navigation, Scene, state } from './Navigator';

const after = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

test('while a screen opens whose code was loaded before, nothing below it can be pressed', async () => {
  const Receipt = () => null;
  Navigation.registerScreen('Receipt', async () => {
    await after(50);
    return Receipt;
  });
  runInAction(() => state.places.push(new Scene('sources', 'Sources', () => null, {}, {})));
  await Navigation.load('Receipt');
  void Navigation.push('sources', { name: 'Receipt' });
  await after(0);
  expect(state.moving).toBe(1);
});

test('people see that something is loading until what they opened comes, or fails', async () => {
  runInAction(() => state.places.push(new Scene('home', 'Home', () => null, {}, {})));
  Navigation.registerOverlay('Menu', async () => () => null);
  Navigation.registerScreen('Lost', async () => {
    await after(20);
    throw new Error('offline');
  });
  const menu = Navigation.showOverlay('Menu');
  const lost = Navigation.push('home', { name: 'Lost' });
  expect(state.loading).toBe(2);
  await menu;
  expect(state.loading).toBe(1);
  await expect(lost).rejects.toThrow('offline');
  expect(state.loading).toBe(0);
});
