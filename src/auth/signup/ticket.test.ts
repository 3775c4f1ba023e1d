import { afterEach, expect, test, vi } from 'vitest';
import { Const, StorageUtils } from '@/foundation';
import { ECDHCryptographyUtils, Services } from '@/services';
import { sendTicket } from './ticket';

afterEach(() => vi.restoreAllMocks());

const soon = Date.now() + 60_000;

test.each([
  ['while it counts down', soon, { isFirst: true }, true],
  ['after the countdown', 'finished', { isFirst: true }, true],
  ['that this phone never asked for', '', { isFirst: true }, false],
  ['while its boxes are shown', soon, { isFirst: false }, true],
  ['after the countdown under its boxes', 'finished', { isFirst: false }, false],
])('a last code %s: its boxes are shown, or why no other one comes', async (_, end, step, isShown) => {
  await StorageUtils.setItem(Const.auth.ticketEndTime, end);
  const refusal = { errorCode: 'PreviousTicketNotExpiredException', status: 400 };
  vi.spyOn(ECDHCryptographyUtils, 'init').mockResolvedValue();
  vi.spyOn(Services.signup, 'sendTicket').mockRejectedValue(refusal);
  const sent = sendTicket({ ssn: '0012345678', mobileNumber: '09121234567' }, step);
  if (isShown) expect(await sent).toBeGreaterThan(0);
  else await expect(sent).rejects.toBe(refusal);
});
