/*
 * Presses the banner twice, with the person on another screen when the bank's answer comes, and
 * then still on the home tab. The mocks count calls across both presses, so the check that nothing
 * was opened has to stand before the second press.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Const, change } from '@/foundation';
import { DefineCustomerUtils } from '@/accountOpening';
import { Screens } from '@/shell';
import { User } from '@/model/User';
import { Navigation } from '@/native';
import { HomeBanner } from './HomeBanner';

vi.mock('@/accountOpening');
const navigateTo = vi.hoisted(() => vi.fn());
vi.mock('@/shell', async (load) => ({ ...(await load<object>()), navigateTo }));

test('who has gone elsewhere while the bank was asked is left there', async () => {
  const permissions = [{ name: Const.permissions.defineCostumer.stateDetail }];
  change<User>(User.getInstance(), { permissions, userIsEnrolled: true, userBannerStatus: 'SIGN_UP' });
  render(<HomeBanner />);
  const press = async (laterScreen: string) => {
    const shown = vi.spyOn(Navigation, 'shownScreen').mockReturnValue('home');
    // The screen changes inside the bank's answer: after `goOn` has wrapped `navigateTo`, and
    // before it calls the result.
    vi.mocked(DefineCustomerUtils.getStateAndNavigate).mockImplementationOnce(async () => {
      shown.mockReturnValue(laterScreen);
      return { nextScreen: Screens.defineCustomer.processInProgress, nextState: 'SIGN_UP' };
    });
    fireEvent.click(screen.getByRole('button'));
    // The spinner goes in the `finally` after `goOn`, so once it is gone any navigation has
    // already happened.
    await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  };
  await press('payment');
  expect(navigateTo).not.toHaveBeenCalled();
  await press('home');
  expect(navigateTo).toHaveBeenCalledOnce();
});
