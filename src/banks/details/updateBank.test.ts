/*
 * Checks how updating one bank changes its record and what it sends to the server. Each test
 * prepares the stream's answers in order, runs `updateBank` and then looks at the bank or at the
 * spy on saving. The faked stream answers synchronously, so no timers are needed.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { type AddedBankStreamEvent, Services, type StreamObserver } from '@/services';
import { updateBank } from './updateBank';

const accounts = (...numbers: string[]): AddedBankStreamEvent => ({
  bankId: 3,
  bankDeposits: { addedDepositDtoList: numbers.map((depositNumber, id) => ({ id, depositNumber, cards: [] })) },
});

/** Lets the server answer the updates of a bank one after the other. */
function server(...answers: AddedBankStreamEvent[]) {
  // The bank list is replaced for each test, since restoring the mocks doesn't reset the shared
  // `Banks` instance.
  Banks.getInstance().setBanks([new Bank(3, 'SABCIR', 'سامان')]);
  const subscribe = ({ next, complete }: StreamObserver<AddedBankStreamEvent>) => {
    // Each subscription uses up one answer, so a test has to prepare as many as its updates will
    // ask for.
    next!(answers.shift()!);
    complete!();
  };
  vi.spyOn(Services.deposit, 'added').mockReturnValue({ subscribe });
  const depositDtoList = [{ id: 1, depositNumber: '1-1', cards: [] }];
  vi.spyOn(Services.deposit, 'allByBank').mockResolvedValue({ depositDtoList });
  const saved = vi.spyOn(Services.deposit, 'add').mockResolvedValue(undefined);
  return { bank: Banks.find(3)!, saved };
}

afterEach(() => vi.restoreAllMocks());

test('deposits that the server has not been told of are saved there, and shown', async () => {
  const { bank, saved } = server(accounts(), accounts('1-1'));
  await updateBank(bank);
  expect(saved).toHaveBeenCalledWith({ bankId: 3, depositInfoList: [{ depositNumber: '1-1' }] });
  expect(bank.deposits.map(({ depositNumber }) => depositNumber)).toEqual(['1-1']);
});

test('a bank that the person deletes during its update is not added again', async () => {
  const { bank, saved } = server(accounts());
  // Not awaited yet: `updateBank` pauses at its first `await` even if the answer is already there,
  // so the removal below comes before it checks `bank.added`.
  const update = updateBank(bank);
  Banks.getInstance().removeBank(bank);
  await update;
  expect(saved).not.toHaveBeenCalled();
});

test('a bank that answers with an error has not been updated, and keeps what was known', async () => {
  const errorCode = 'OauthCredentialIsRevokedException';
  const { bank } = server(accounts('1-1'), { bankId: 3, exceptionOccurred: true, exceptionParam: { errorCode } });
  // The first update succeeds and leaves one deposit; the second takes the error answer, which
  // must not clear it.
  await updateBank(bank);
  await expect(updateBank(bank)).rejects.toEqual({ errorCode });
  expect([bank.deposits.length, bank.refreshTokenIsValid]).toEqual([1, false]);
});
