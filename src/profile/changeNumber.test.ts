/*
 * Accepts one send and refuses all later ones: the repeat for the first number passes because its
 * code is still valid, while another number gets the refusal itself.
 */
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { sendCode } from './changeNumber';

test('the boxes for a code come back only for the number that it was sent to', async () => {
  const refusal = { errorCode: 'SendTicketTimeLimitNotExceededException', status: 400 };
  vi.spyOn(Services.user, 'changeMobileTicket').mockResolvedValueOnce({}).mockRejectedValue(refusal);
  const [first, corrected] = ['09120000001', '09120000002'];
  await sendCode(first);
  await sendCode(first);
  await expect(sendCode(corrected)).rejects.toBe(refusal);
});
