/*
 * Checks where `getStateAndNavigate` leads for the answers and refusals of the bank, which level
 * it leaves in storage and whether the person is told. The face-verification kit is replaced by a
 * fixed person and signature, so that the cases differ only in what `getState` answers. The second
 * test adds a saved order and puts it through a restart of the app before each question.
 */
import { expect, test, vi } from 'vitest';
import { Const, StorageUtils } from '@/foundation';
import * as overlays from '@/foundation/overlays';
import { OndiraModule } from '@/native';
import { Services } from '@/services';
import { getBannerStatusFromStorage, saveOrder } from '@/model/openingLevel';
import { User } from '@/model/User';
import { DefineCustomerUtils } from './DefineCustomerUtils';

const person = { phoneNumber: '09120000000', traceId: 't', postalCode: '1', address: 'a' };
vi.spyOn(OndiraModule, 'getUser').mockResolvedValue(person);
// The two texts differ so that the test can tell which one is sent: the bank has to get the one
// with the national code.
vi.spyOn(OndiraModule, 'sign').mockResolvedValue({ signedText: 's', signedTextWithNationalCode: 'both' });
const ask = vi.spyOn(Services.defineCustomer, 'getState');
const tell = vi.spyOn(overlays, 'showNotification').mockImplementation(() => {});

test.each([
  { answer: 'CREATE_CUSTOMER', next: 'PERSONAL_INFO_INAUGURATE_DEPOSIT', level: 'before' },
  { answer: 'INAUGURATE_DEPOSIT', next: 'PERSONAL_INFO_INAUGURATE_DEPOSIT' },
  { answer: 'SIGN_UP', next: 'SIGN_UP' },
  { refusal: true, answer: 'ProcessInProgressException', next: 'INAUGURATE_DEPOSIT_IN_PROCESS' },
  // Their face was shown on another phone: they can show it again.
  { refusal: true, answer: 'InvalidDigitalSignatureException', next: 'CREATE_CUSTOMER', level: 'before', isTold: true },
  { refusal: true, answer: 'ERR_NETWORK', next: undefined, level: 'before', isTold: true },
  { answer: 'A_NEW_ONE', next: undefined, level: 'before', isTold: true },
])('$answer leads to $next', async ({ answer, refusal, next, level = next, isTold = false }) => {
  const { defineCustomerLevel } = Const.storageKeys;
  // A known value to start from: a case that expects `before` proves that the level was left
  // alone. Cases without a `level` expect the next state to be stored.
  await StorageUtils.setItem(defineCustomerLevel, 'before');
  // The spy is shared by all cases, so calls from an earlier one would spoil the count.
  tell.mockClear();
  if (refusal) ask.mockRejectedValueOnce({ errorCode: answer });
  else ask.mockResolvedValueOnce({ customerStateInquiryDetail: { state: answer as 'SIGN_UP' } });
  expect((await DefineCustomerUtils.getStateAndNavigate())?.nextState).toBe(next);
  expect(ask).toHaveBeenLastCalledWith({ authenticationInfo: { digitalSignature: 'both', rawData: '09120000000' } });
  expect(await StorageUtils.getItem(defineCustomerLevel)).toBe(level);
  expect(tell).toHaveBeenCalledTimes(isTold ? 1 : 0);
});

test('nobody is asked to pay again while the bank may not know of their order yet', async () => {
  const hour = 60 * 60 * 1000;
  const stateAfter = async (answer: string) => {
    // The app was closed meanwhile.
    User.getInstance().destroy();
    // Has to come before the question: `getStateAndNavigate` takes the order from the `User`, and
    // the new one gets it from storage here.
    await getBannerStatusFromStorage();
    ask.mockResolvedValueOnce({ customerStateInquiryDetail: { state: answer as 'SIGN_UP' } });
    return (await DefineCustomerUtils.getStateAndNavigate())?.nextState;
  };
  // Paid an hour ago is well within the 24 hours of patience, so the order counts as on its way.
  saveOrder({ isPaid: true, at: Date.now() - hour });
  expect(await stateAfter('CREATE_CUSTOMER')).toBe('INAUGURATE_DEPOSIT_IN_PROCESS');
  // For an order that isn't paid its age doesn't matter: it is never treated as on its way.
  saveOrder({ isPaid: false, at: Date.now() - hour });
  expect(await stateAfter('CREATE_CUSTOMER')).toBe('ORDER_LOST');
  // The bank has dropped it.
  saveOrder({ isPaid: true, at: Date.now() - 25 * hour });
  expect(await stateAfter('CREATE_CUSTOMER')).toBe('ORDER_LOST');
  // An answer other than one that leads to the form clears the saved order. The next
  // `CREATE_CUSTOMER` therefore finds none and opens the form instead of `ORDER_LOST`.
  await stateAfter('INAUGURATE_DEPOSIT_IN_PROCESS');
  expect(await stateAfter('CREATE_CUSTOMER')).toBe('PERSONAL_INFO_INAUGURATE_DEPOSIT');
});
