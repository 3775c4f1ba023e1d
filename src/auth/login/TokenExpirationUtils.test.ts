/*
 * Checks that a request refused with 401 is rejected in the end, and doesn't wait forever, if the
 * code of the login sheet can't be imported.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { Connectivity, Navigation, SecureStore, Transport } from '@/native';
import { Services, Session } from '@/services';
import { TokenExpirationUtils } from './TokenExpirationUtils';

vi.mock('./TokenExpirationModal', () => {
  throw new Error('offline');
});
afterEach(() => vi.restoreAllMocks());

test('a request fails when the sheet that asks for a new login can not be loaded', async () => {
  change(Session, { serverAddress: 'https://bank', token: 'old' });
  vi.spyOn(Connectivity, 'isConnected').mockResolvedValue(true);
  // Without stored credentials the attempt can't succeed, so showCredentials goes on to the sheet,
  // whose import fails and settles the waiting request with false.
  vi.spyOn(SecureStore, 'getInternetCredentials').mockResolvedValue(false);
  vi.spyOn(Transport, 'fetch').mockRejectedValue({
    status: 401,
    bodyString: '{"errorCode":"UnauthorizedException"}',
  });
  const shown = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('');
  TokenExpirationUtils.watch();
  await expect(Services.bank.all()).rejects.toMatchObject({ errorCode: 'UnauthorizedException' });
  // Other overlays may open; only the sheet is ruled out.
  expect(shown).not.toHaveBeenCalledWith('QorModal', expect.anything());
  expect(Session.tokenExpireModalIsShowing).toBe(false);
});
