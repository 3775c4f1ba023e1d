import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Const, change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Kartabls } from '@/model/Kartabls';
import { User } from '@/model/User';
import { Services } from '@/services';
import { BaseScreen } from '@/shell';
import { MessageListScreen } from './MessageListScreen';

test('the list of a bank opens only when the orders that it goes on with have come', async () => {
  const bank = new Bank(3, 'SABCIR', 'سامان');
  bank.markAdded({ refreshTokenIsValid: true, isAwaited: true });
  Banks.getInstance().setBanks([bank]);
  change(User.getInstance(), { permissions: [{ name: Const.permissions.kartabl.getKartablReport }] });
  const opened = vi.spyOn(BaseScreen.prototype, 'navigateTo').mockReturnValue(undefined);
  let answer = () => {};
  vi.spyOn(Services.kartabl, 'report').mockImplementation(
    () => new Promise((resolve) => (answer = () => resolve({ kartablReports: [] }))),
  );

  render(<MessageListScreen componentId="inbox" />);
  const showAll = async () => fireEvent.click(await screen.findByRole('button', { name: 'مشاهده همه سامان' }));
  await act(async () => answer());
  await showAll();
  expect(opened).toHaveBeenCalledOnce();

  Kartabls.getInstance().markOutdated();
  act(() => BaseScreen.current!.onShow());
  await showAll();
  expect(opened).toHaveBeenCalledOnce();
  await act(async () => answer());
  await showAll();
  expect(opened).toHaveBeenCalledTimes(2);
});
