/*
 * Checks `giveWay` on a real stack of four registered screens that draw nothing. Only the order in
 * which they become current matters here.
 */
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Navigation, NavigationHost } from '@/native';
import { BaseScreen } from './BaseScreen';

class Page extends BaseScreen {
  override render() {
    return null;
  }
}

/**
 * Screens open and close asynchronously, so each step waits until the current id matches the name.
 */
const arriveAt = (name: string) =>
  act(async () => vi.waitFor(() => expect(BaseScreen.currentId).toMatch(name), { timeout: 5000 }));

async function open(name: string) {
  BaseScreen.current!.navigateTo({ screen: { name, ref: async () => Page } });
  await arriveAt(name);
  return BaseScreen.current!;
}

test('a screen whose work was done under another one gives way when the person comes back to it', async () => {
  for (const name of ['Home', 'Form', 'Receipt', 'Code']) Navigation.registerScreen(name, async () => Page as never);
  render(<NavigationHost />);
  await act(async () => Navigation.setRoot({ stack: { id: 'stack', screen: { name: 'Home' } } }));
  await arriveAt('Home');

  const form = await open('Form');
  const receipt = await open('Receipt');
  // Form lies under Receipt now, so its navigation has to wait until Receipt is popped.
  form.giveWay(() => form.navigateTo({ screen: { name: 'Code', ref: async () => Page } }));
  expect(BaseScreen.current).toBe(receipt);
  receipt.navigatePop();
  await arriveAt('Code');
  // Popping Code leads to Home and not to Form, which shows that Form has left the stack.
  BaseScreen.current!.navigatePop();
  await arriveAt('Home');
});
