/*
 * Plays one scene three times: a bank without accounts makes `requireBank` refuse and ask for a
 * sheet, and then that bank answers. What `meanwhile` does before the answer decides whether
 * `goOn` runs. The listener added beneath stands for the screen below, and Back must not reach it
 * in these cases.
 */
import { act, fireEvent, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { Modal } from '@/kit/overlays/Modal';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { BackHandler, Navigation } from '@/native';
import { requireBank } from './requireBank';

/**
 * Not reset between tests, so each reading of the clock is a second later than the one before.
 */
let moment = 0;
beforeEach(() => {
  vi.restoreAllMocks();
  // These are no double taps.
  vi.spyOn(performance, 'now').mockImplementation(() => (moment += 1000));
});
const back = () => fireEvent.keyDown(window, { key: 'Escape' });

test.each([
  { case: 'goes on once the bank answers, and Back leaves the screen open just then', goesOn: 1 },
  { case: 'does not go on if the person has closed it', meanwhile: back, goesOn: 0 },
  {
    case: 'does not go on above another screen',
    meanwhile: () => vi.spyOn(Navigation, 'shownScreen').mockReturnValue('receipt'),
    goesOn: 0,
  },
])('the sheet about banks that are away $case', ({ meanwhile, goesOn }) => {
  const bank = new Bank(3, 'SABCIR', 'سامان');
  bank.markWithoutAccounts();
  Banks.getInstance().setBanks([bank]);
  Banks.getInstance().markAddedKnown();
  vi.spyOn(Navigation, 'dismissOverlay').mockResolvedValue(undefined);
  const open = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('sheet');
  const [goOn, closeScreen] = [vi.fn(), vi.fn(() => true)];
  const screenBelow = BackHandler.addListener(closeScreen);

  expect(requireBank(goOn)).toBe(false);
  // The mocked `showOverlay` mounts nothing, so the modal is rendered here from the props handed
  // to it, under the id that the mock resolved with.
  const { unmount } = render(<Modal {...open.mock.lastCall![1]} componentId="sheet" />);
  meanwhile?.();
  act(() => bank.takeAnswer({ bankId: 3, bankDeposits: { addedDepositDtoList: [] } } as never));
  back();
  expect(goOn).toHaveBeenCalledTimes(goesOn);
  expect(closeScreen).not.toHaveBeenCalled();

  unmount();
  screenBelow.remove();
});
