/*
 * Checks how `destinations` turns a page's loose params into a screen to open. `navigateTo` is a
 * mock, while the rest of the shell stays real, so that the expected `Screens` are the app's own.
 */
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Screens } from '@/shell';
import { destinations } from './destinations';

/**
 * Hoisted because `vi.mock` is moved above the imports and its factory needs this function.
 */
const navigateTo = vi.hoisted(() => vi.fn());
vi.mock('@/shell', async (load) => ({ ...(await load<object>()), navigateTo }));

/** The screen that opens, with its props. */
function open(action: string, params: object) {
  // Without this, an entry that opens nothing would seem to return the screen of the call before.
  navigateTo.mockClear();
  destinations[action]!(params as Record<string, unknown>)?.();
  return navigateTo.mock.lastCall?.[0];
}
const source = { bankId: 3, type: 'DEPOSIT', value: '1.2', bank: { id: 3, name: 'Other' } };

test('what the page says of a transfer is taken as far as it can be', () => {
  // The app knows bank 3 by another name than `source` gives it, so the expected name shows which
  // of the two wins.
  Banks.getInstance().setBanks([new Bank(3, 'SABCIR', 'Saman')]);
  const transfer = (given: object) =>
    open('navigatePreviewTransfer', { amount: 1500, source, destination: source, ...given });
  expect(transfer({})).toMatchObject({
    screen: Screens.transfer.confirm,
    props: { amount: { value: 1500 }, source: { value: '1.2', bank: { id: 3, name: 'Saman' } } },
  });
  expect(transfer({ amount: '1500' })).toMatchObject({ props: { amount: { value: 1500 } } });
  // None of these is a positive whole number: 'many' and {} become NaN, as null does, and the
  // amount falls back to 0.
  for (const amount of ['many', -5, 1.5, null, {}]) {
    expect(transfer({ amount })).toMatchObject({ props: { amount: { value: 0 } } });
  }
  expect(transfer({ source: undefined })).toBeUndefined();
});

test('a bank named by text is found, and an empty one means all', () => {
  expect(open('navigateKartablReport', { bankId: '3' })).toMatchObject({ props: { bankId: 3 } });
  expect(open('navigateKartablReport', { bankId: '' })).toEqual({ screen: Screens.message.list });
  expect(open('navigateKartablReport', { bankId: 'x' })).toBeUndefined();
  // The bank is given here, but the deposit number is missing.
  expect(open('navigateDepositCardStatementListScreen', { bankId: 3 })).toBeUndefined();
});
