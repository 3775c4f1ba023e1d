/*
 * Runs `runInSheet` on bare sheets made of two mocks, and reads its messages from the props that
 * reach the spied `showOverlay`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type Sheet, i18n } from '@/foundation';
import { Navigation } from '@/native';
import { runInSheet } from './runInSheet';

/**
 * Each call makes a new object, and `runInSheet` keeps its state by sheet, so no test inherits a
 * press from another.
 */
const open = () => ({ close: vi.fn(), toggleLoading: vi.fn() }) as unknown as Sheet;
const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
// Forgets the calls but keeps the resolved value, as the spy is made once for all tests.
beforeEach(() => void told.mockClear());

test('of several presses only the first does something', async () => {
  const work = vi.fn(async () => {});
  const sheet = open();
  await Promise.all([runInSheet(sheet, work), runInSheet(sheet, work)]);
  expect(work).toHaveBeenCalledTimes(1);
  // Another sheet has its own state, so the same work runs again: two calls in all.
  await runInSheet(open(), work);
  expect(work).toHaveBeenCalledTimes(2);
});

// A message that isn't an error is dropped while another one is shown.
test.each<[string, object | undefined, closes: boolean, type: string, text: () => string]>([
  ['worked', undefined, true, 'success', () => 'saved'],
  [
    'been refused',
    { errorCode: 'PermissionException', status: 400 },
    false,
    'error',
    () => i18n.exceptions.PermissionException,
  ],
  ['had no answer', { errorCode: 'TimeOut' }, true, 'error', () => i18n.errors.outcomeUnknown],
])('a sheet says when what it does has %s', async (_, failure, closes, type, text) => {
  const sheet = open();
  await runInSheet(sheet, () => (failure ? Promise.reject(failure) : Promise.resolve()), { success: 'saved' });
  expect(vi.mocked(sheet.close).mock.calls.length > 0).toBe(closes);
  expect(told.mock.lastCall![1]).toMatchObject({ type, title: text() });
});
