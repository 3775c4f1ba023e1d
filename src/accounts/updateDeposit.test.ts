import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';
import { updateDeposit } from './updateDeposit';

test.each([
  ['a new name', { nickname: 'خانه' }, undefined, []],
  ['a switched deposit, which changes the total', { enabled: false }, undefined, [3]],
  ['a new name that was refused', { nickname: 'خانه' }, { errorCode: 'ValidationException', status: 400 }, []],
  ['a new name that got no answer', { nickname: 'خانه' }, { errorCode: 'TimeOut', status: -1 }, [3]],
])('%s: the bank is asked again where its accounts may look different now', async (_, changes, failure, asked) => {
  Banks.getInstance().destroy();
  const update = vi.spyOn(Services.deposit, 'update').mockResolvedValue();
  if (failure) update.mockRejectedValue(failure);
  const made = updateDeposit(new Bank(3, '', ''), { id: 1, depositNumber: '1', cards: [] }, changes);
  await (failure ? expect(made).rejects.toEqual(failure) : made);
  expect(Banks.getInstance().bankNeedToUpdate).toEqual(asked);
});
