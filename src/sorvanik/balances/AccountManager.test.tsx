import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { reloadGroup } from '../changes';
import { Group } from '../Group';
import { AccountManager } from './AccountManager';

test('debts keep their place while they are loaded again unasked', async () => {
  vi.spyOn(Services.sorvanik, 'balanceTransactions')
    .mockResolvedValueOnce({
      userBalancedTransactions: [{ debtorMemberId: 1, creditorMemberId: 2, amount: 5000 }],
      othersBalancedTransactions: [],
    })
    .mockReturnValue(new Promise(() => {}));
  const group = new Group({
    id: 5,
    title: 'سفر',
    logoCode: 'e95f',
    creatorMemberId: 1,
    balancedDebt: 0,
    totalAmountOfExpenses: 0,
    currentMemberTotalExpensesAmount: 0,
    members: [
      {
        id: 1,
        nickname: 'سارا',
        mobileNumber: '09120000001',
      },
    ],
  });
  await group.balances.refresh();
  render(<AccountManager group={group} componentId="" />);
  act(() => void reloadGroup(group));
  expect(group.balances.isLoading).toBe(true);
  expect(screen.queryByRole('progressbar')).toBeNull();
});
