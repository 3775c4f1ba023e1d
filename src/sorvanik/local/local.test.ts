import { expect, test, vi } from 'vitest';
import { getCurrentUser, login } from '@/model/appDatabase/users';

vi.mock('@/native/sqlite/openSqlite', () => import('../../../tests/memorySqlite'));

test('one person is signed in, by their address in small letters', async () => {
  expect(await getCurrentUser()).toBe(null);
  await login(' Ali@X.com ');
  expect(await getCurrentUser()).toMatchObject({ email: 'ali@x.com' });
  await login('sara@x.com');
  expect(await getCurrentUser()).toMatchObject({ email: 'sara@x.com' });
});
