/*
 * Renders the balances of a group, reloads them and lets that second load fail, to see what
 * becomes of the debt already shown.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { reloadGroup } from '../changes';
import { Group } from '../Group';
import { groupRecord, membersNamed } from '../testing/records';
import { AccountManager } from './AccountManager';

test('debts keep their place while they load again, but cannot be settled if that fails: they may have been paid', async () => {
  // Replaced as soon as the mock below is set up, since a promise runs its function at once.
  // Calling it later makes the second load fail.
  let fail = (_failure: object) => {};
  vi.spyOn(Services.sorvanik, 'groupList').mockRejectedValue({});
  vi.spyOn(Services.sorvanik, 'loadExpenses').mockResolvedValue({ expenses: [] });
  vi.spyOn(Services.sorvanik, 'balanceTransactions')
    .mockResolvedValueOnce({
      userBalancedTransactions: [{ debtorMemberId: 1, creditorMemberId: 2, amount: 5000 }],
      othersBalancedTransactions: [],
    })
    .mockReturnValue(new Promise((_resolve, reject) => (fail = reject)));
  const group = new Group(groupRecord({ members: membersNamed('سارا') }));
  // Found only while the row can be pressed, as it is looked up by the role of a button.
  const debt = () => screen.queryByRole('button', { name: /سارا/ });
  await group.balances.refresh();
  render(<AccountManager group={group} componentId="" />);
  act(() => void reloadGroup(group));
  expect(group.balances.isLoading).toBe(true);
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(debt()).not.toBeNull();

  await act(async () => fail({ errorCode: 'ERR_NETWORK' }));
  expect(debt()).toBeNull();
  // The name is still there although the button is gone: the debt stays readable.
  expect(screen.getByText(/سارا/)).toBeTruthy();
  expect(screen.getByRole('button', { name: 'تلاش مجدد' })).toBeTruthy();
});
