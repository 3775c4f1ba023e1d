/*
 * Checks with stubbed services what the payment list does when a deletion fails, with and without
 * a clear refusal.
 */
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { Group } from '../Group';
import { groupRecord } from '../testing/records';
import { PaymentList } from './PaymentList';

const payment = (id: number) => ({
  id,
  creditorId: 1,
  debtorId: 2,
  amount: 5000,
  transactionDate: '2025-03-20T20:00:00+0330',
});

test('a payment stays when its deletion is refused, and is looked for again when no answer came', async () => {
  const group = new Group(groupRecord());
  const ask = vi.spyOn(Services.sorvanik, 'paymentList').mockResolvedValue({ payments: [payment(1), payment(2)] });
  const { payments, deletion } = new PaymentList(group);
  await payments.refresh();
  const remove = vi.spyOn(Services.sorvanik, 'deletePayment');

  remove.mockRejectedValueOnce({ errorCode: 'SorvanikGroupNotFoundException', status: 400 });
  expect(await deletion.start(payments.items[0]!)).toMatchObject({ state: 'notSent' });
  expect(payments.items).toHaveLength(2);
  expect(ask).toHaveBeenCalledOnce();

  // Set before the deletion starts, because the failed deletion itself sets off the reload that
  // reads this answer.
  ask.mockResolvedValue({ payments: [payment(2)] });
  remove.mockRejectedValueOnce({ errorCode: 'UnknownException', status: -1 });
  await deletion.start(payments.items[0]!);
  // Nobody waits for that reload, so the ids are polled until 1 and 2 have become just 2.
  await expect.poll(() => payments.items.map(({ id }) => id)).toEqual([2]);
});
