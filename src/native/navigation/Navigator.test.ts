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
