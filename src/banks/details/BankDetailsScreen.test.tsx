/*
 * Runs updates of the details screen while another screen lies above it, and then lets the person
 * come back. The bank's errors arrive through a mocked stream, and spies on the navigation show
 * whether the screen closes itself or opens a sheet.
 */
import { act, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Navigation } from '@/native';
import { type AddedBankStreamEvent, Services, type StreamObserver } from '@/services';
import { BaseScreen } from '@/shell';
import { BankDetailsScreen } from './BankDetailsScreen';

test('above another screen nothing is told of an update; whoever comes back reads what has become of it', async () => {
  const bank = new Bank(3, 'SABCIR', 'سامان');
  Banks.getInstance().setBanks([bank]);
  const addedDepositDtoList = [{ id: 1, depositNumber: '1-1', cards: [] }];
  // Gives the bank one known deposit, so that the screen has old figures to keep when the updates
  // fail.
  bank.takeAnswer({ bankId: 3, bankDeposits: { addedDepositDtoList } });
  // Read anew at each subscription, so changing it below decides how the next update fails.
  let errorCode = 'ZefServiceException';
  vi.spyOn(Services.deposit, 'added').mockReturnValue({
    subscribe({ next, complete }: StreamObserver<AddedBankStreamEvent>) {
      next!({ bankId: 3, exceptionOccurred: true, exceptionParam: { errorCode } });
      complete!();
    },
  });
  const shown = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('sheet');
  const closed = vi.spyOn(Navigation, 'pop').mockResolvedValue(undefined);
  const details = createRef<InstanceType<typeof BankDetailsScreen>>();
  render(<BankDetailsScreen ref={details} componentId="bank" bank={bank} />);

  // Any id but the screen's own componentId, "bank", makes it count as covered.
  BaseScreen.currentId = 'statement';
  await act(() => details.current!.update());
  // Throws if the text is missing, and so is a check in itself. It allows several matches, since
  // each tab can carry the notice.
  screen.getAllByText('به‌روزرسانی انجام نشد. موجودی‌ها قدیمی است');
  errorCode = 'OauthCredentialIsRevokedException';
  await act(() => details.current!.update());
  expect(shown).not.toHaveBeenCalled();

  // The error of the second update is still on the bank, so onShow needs no further load to act on
  // it.
  BaseScreen.currentId = 'bank';
  act(() => details.current!.onShow());
  expect(closed).toHaveBeenCalledWith('bank');
  expect(shown).toHaveBeenCalledOnce();
});
