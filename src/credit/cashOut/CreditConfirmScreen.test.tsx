/*
 * Renders the confirm screen with a finished order and presses its buttons twice, with the
 * services and the navigation replaced by spies. The withdrawal succeeds, but the opening of the
 * receipt is held up, so the second press falls in between.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Navigation } from '@/native';
import { Services } from '@/services';
import { CreditConfirmScreen } from './CreditConfirmScreen';

test('until the receipt covers the screen, another press takes no cash', async () => {
  vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);
  // A promise that stays pending keeps the receipt from ever having opened.
  const opening = vi.spyOn(Navigation, 'push').mockReturnValue(new Promise(() => {}));
  const withDraw = vi.spyOn(Services.credit, 'withDraw').mockResolvedValue({ trackingCode: '7' });
  // There is no `depositId`, so nothing is sent ahead of the withdrawal. The empty preview still
  // counts as one, so no preview is requested either.
  const order = {
    sharedCompany: {
      id: 101,
      name: 'رودخانه',
      withdrawCommissionFactor: 0,
    },
    destination: {
      depositNumber: '1-1',
      owner: '',
      bankId: 3,
    },
    amount: 2_000_000,
    maximumAmount: 2_000_000,
    preview: {},
  };
  await act(async () => render(<CreditConfirmScreen componentId="confirm" {...order} />));
  // With no button left the query gives an empty list and the press does nothing, where a `getBy`
  // query would throw.
  const press = () =>
    act(async () =>
      screen
        .queryAllByRole('button')
        .slice(1)
        .forEach((each) => fireEvent.click(each)),
    );
  await press();
  await vi.waitFor(() => expect(opening).toHaveBeenCalled());
  await press();
  expect(withDraw).toHaveBeenCalledTimes(1);
});
