/*
 * Checks that `setFirstPin` hands a lost answer on to its caller and still notes the bank for an
 * update.
 */
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';
import { setFirstPin } from './firstPin';

test('if no answer came to a first PIN, the bank is asked again what state the card is in', async () => {
  const lost = { errorCode: 'TimeOut' };
  vi.spyOn(Services.card, 'setFirstPin').mockRejectedValue(lost);
  const card = { pan: '6221061012345678', depositNumber: '1-1', expireDate: '2030-08-23T00:00:00+0330' };
  // The list may be read only after this, because `finally` fills it before the promise is
  // rejected.
  await expect(setFirstPin(new Bank(12, '', ''), card, { pin: '1234', cvv2: '123' })).rejects.toEqual(lost);
  expect(Banks.getInstance().bankNeedToUpdate).toEqual([12]);
});
