/*
 * Renders the inbox with a replaced report service and follows a bank that is down until it
 * answers again. Banks, user and inbox are shared singletons, so withBanks has to fill the first
 * two before the screen mounts, and the inbox is destroyed after each test.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Const, change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Kartabls } from '@/model/Kartabls';
import { User } from '@/model/User';
import { Services } from '@/services';
import { BaseScreen } from '@/shell';
import { MessageListScreen } from './MessageListScreen';

/**
 * Gives null if there is no such button, so the test can also check that it is absent.
 */
const tryAgain = () => screen.queryByRole('button', { name: 'تلاش مجدد' });

afterEach(() => {
  // Unmounts first, so that no screen still observes the inbox when it is destroyed.
  cleanup();
  Kartabls.getInstance().destroy();
});

/** Adds these banks, and lets the person read the orders there. */
function withBanks(...ids: number[]) {
  const banks = ids.map((id) => new Bank(id, '', `بانک ${id}`));
  banks.forEach((bank) => bank.markAdded({ refreshTokenIsValid: true, isAwaited: true }));
  Banks.getInstance().setBanks(banks);
  // Otherwise loadNewest would first request the list of added banks.
  Banks.getInstance().markAddedKnown();
  change(User.getInstance(), { permissions: [{ name: Const.permissions.kartabl.getKartablReport }] });
}

test('after a decision without an answer, its bank is not shown as one without orders while it is down', async () => {
  withBanks(3, 11);
  const order = { kartablId: 1, description: 'اجاره', status: 'APPROVED' as const, creationDate: '', amount: 1 };
  // The mock looks into this set at each call: clearing it later brings bank 11 back.
  const down = new Set([11]);
  vi.spyOn(Services.kartabl, 'report').mockImplementation(async ({ bankId }) => {
    if (down.has(bankId)) throw { errorCode: 'ZefServiceException' };
    return { kartablReports: [{ ...order, currency: 'IRR', userViewed: true }] };
  });
  render(<MessageListScreen componentId="inbox" />);
  await screen.findByText('اجاره');
  expect(tryAgain()).toBeNull();

  Kartabls.getInstance().markOutdated(11);
  await act(async () => BaseScreen.current!.onShow());
  expect(screen.getAllByText('اجاره').length).toBe(1);
  down.clear();
  await act(async () => fireEvent.click(tryAgain()!));
  // Both banks have an order with the same text, hence two.
  expect([screen.getAllByText('اجاره').length, tryAgain()]).toEqual([2, null]);
});
