/*
 * Checks which channels a sign-up sends and that a reset leaves an added bank as it was. The
 * services are replaced by spies with standing answers, and a test overrides an answer only where
 * it needs a failure.
 */
import { expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';
import { SignUp } from './SignUp';

/**
 * The index becomes the id, and the internet bank comes first, so `slice(1)` below leaves the two
 * mobile channels.
 */
const channels = ['INTERNET_BANKING', 'MOBILE_BANKING', 'ZEF'].map((name, id) => ({ id, name, title: `${name} (1)` }));
/**
 * The doubled backslash is a single character, which makes eight in all.
 */
const password = 'Aa1"\\/?;';
const choices: Partial<SignUp> = { username: 'ali.r1', password, passwordAgain: password };

const answer = { loginTicketRequired: false, bankAdded: false, session: 's', affectedChannels: [] };
const send = vi.spyOn(Services.defineCustomer, 'signUp').mockResolvedValue(answer);
const list = vi.spyOn(Services.defineCustomer.general, 'availableChannels').mockResolvedValue({ channels });

test('without the internet bank two channels are sent, and their missing list is asked for again', async () => {
  const signUp = new SignUp(false);
  change<SignUp>(signUp, { ...choices, hasInternetBank: false });
  // Only the first request for the list fails. `signUp` waits for the list among its arguments, so
  // the first start ends before anything is sent.
  list.mockRejectedValueOnce({});
  await signUp.sending.start();
  expect(send).not.toHaveBeenCalled();
  await signUp.sending.start();
  expect(send).toHaveBeenCalledWith(expect.objectContaining({ channelList: channels.slice(1) }));
});

test('a new password takes no bank away that was added before', async () => {
  const bank = new Bank(5, 'QUVBIR', 'Quv');
  Banks.getInstance().setBanks([bank]);
  bank.markAdded({ refreshTokenIsValid: true, isAwaited: false });
  const signUp = new SignUp(true);
  change<SignUp>(signUp, choices);
  await signUp.sending.start();
  expect(send).toHaveBeenCalled();
  // The answer has `bankAdded: false`, so the bank isn't loaded as a new one and keeps its marks.
  expect(bank).toMatchObject({ added: true, refreshTokenIsValid: true, backFromDeepLinkSuccess: false });
});
