import { afterEach, expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { type BalancePart, Services, type StreamObserver } from '@/services';
import { BalanceLoad } from './BalanceLoad';

const streams: StreamObserver<BalancePart>[] = [];
const load = new BalanceLoad(() => {});
afterEach(() => load.stop());

/** As a transfer does: first the general mark, then that of its bank. */
async function pay() {
  Banks.getInstance().needForUpdate = true;
  Banks.getInstance().addBanksNeedToUpdate(3);
  await new Promise((resolve) => setTimeout(resolve, 10));
}
const answer = (stream: StreamObserver<BalancePart>) => {
  stream.next!({ bankId: 3, bankDeposits: { addedDepositDtoList: [] } } as never);
  stream.complete!();
};

test('each payment is followed by one load, and one that comes during a load by another', async () => {
  vi.spyOn(Services.user, 'totalBalanceSummary').mockReturnValue({
    subscribe: (observer: StreamObserver<BalancePart>) => void streams.push(observer),
  });
  const banks = Banks.getInstance();
  banks.setBanks([new Bank(3, '', '')]);
  load.start();
  answer(streams[0]!);
  await pay();
  expect(streams.length).toBe(2);
  await pay();
  answer(streams[1]!);
  expect([streams.length, banks.needForUpdate]).toEqual([3, true]);
  answer(streams[2]!);
  expect([streams.length, banks.needForUpdate, banks.bankNeedToUpdate.length]).toEqual([3, false, 0]);
});
