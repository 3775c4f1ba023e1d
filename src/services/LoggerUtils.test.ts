/*
 * Checks that the wrapped functions still give their answers, and what is printed on the way.
 */
import { expect, test, vi } from 'vitest';
import { Clipboard, SecureStore } from '@/native';
import { LoggerUtils } from './LoggerUtils';

test("the phone's calls are printed with what they give, but nothing of what the secure store holds", async () => {
  vi.spyOn(Clipboard, 'getString').mockResolvedValue('سلام');
  vi.spyOn(SecureStore, 'getGenericPassword').mockResolvedValue({ username: 'key', password: 'SECRET' });
  const print = vi.spyOn(console, 'log').mockReturnValue();
  // Called after the mocks are in place, because it wraps the functions that it finds then.
  await LoggerUtils.spyBridge();
  expect(await Clipboard.getString()).toBe('سلام');
  expect(await SecureStore.getGenericPassword({ service: 'SECRET' })).toMatchObject({ password: 'SECRET' });
  // 'SECRET' is both an argument and an answer above; for the secure store only the names of the
  // calls may appear.
  expect(print.mock.calls).toEqual([
    ['-> Clipboard.getString'],
    ['<- Clipboard.getString', 'سلام'],
    ['-> SecureStore.getGenericPassword'],
    ['<- SecureStore.getGenericPassword'],
  ]);
});
