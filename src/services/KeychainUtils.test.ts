/*
 * Checks which signing key comes with a released login: the one locked with the credential goes
 * before the one stored apart.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SecureStore } from '@/native';
import { getInternetCredentialsUtil } from './KeychainUtils';

afterEach(() => vi.restoreAllMocks());

test.each([
  ['the key that the prompt has opened', { privateKey: 'rsa:opened' }, 'rsa:opened'],
  ['the key that an older version has stored without a lock', {}, 'rsa:old'],
])('a released login signs with %s', async (_, key, expected) => {
  vi.spyOn(SecureStore, 'getSupportedBiometryType').mockResolvedValue(null);
  // The old key's name is expected from `username`, not from `password`.
  vi.spyOn(SecureStore, 'getGenericPassword').mockResolvedValue({ username: 'rsa:old', password: 'public' });
  // With `{}` there is no `privateKey` here, which leads to the stored one.
  vi.spyOn(SecureStore, 'getInternetCredentials').mockResolvedValue({ username: '1', password: '', ...key });
  expect(await getInternetCredentialsUtil()).toMatchObject({ username: '1', privateKey: expected });
});
