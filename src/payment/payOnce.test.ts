import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { outcomeOf } from '@/model/Sending';
import { Navigation } from '@/native';
import { payOnce } from './payOnce';

const prompt = vi.hoisted(() => vi.fn());
vi.mock('@/services', async (original) => ({
  ...(await original<typeof import('@/services')>()),
  getInternetCredentialsUtil: prompt,
}));

const loadReceipt = vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);

type Answer = { trackingNumber?: string } | [] | null;
const proofOf = (answer: Answer) => (answer as { trackingNumber?: string }).trackingNumber;

test.each<[string, Answer, object | undefined]>([
  ['sent', { trackingNumber: '7' }, undefined],
  ['notSent', {}, { errorCode: 'InsufficientFundException', status: 400 }],
  ['notSent', {}, { errorCode: 'ERR_NETWORK' }],
  ['notSent', {}, { errorCode: 'UnknownException', status: -1, isUnsent: true }],
  ['notSent', {}, { errorCode: 'UnauthorizedException', status: 401 }],
  // Answers without a proof, a body that never came, and a server or gateway that broke down on the way.
  ['unknown', {}, undefined],
  ['unknown', [], undefined],
  ['unknown', null, undefined],
  ['unknown', {}, { status: 590 }],
  ['unknown', {}, { errorCode: 'GatewayTimeout', status: 504 }],
  ['unknown', {}, { errorCode: 'UnknownException', status: -1 }],
  ['unknown', {}, { errorCode: 'ZefServiceException', status: 400 }],
  ['unknown', {}, { errorCode: 'TimeOut', status: 400 }],
  ['unknown', {}, { errorCode: 'ProcessInProgressException', status: 400 }],
  ['unknown', {}, { errorCode: 'DuplicateRequestException', status: 400 }],
  ['unknown', {}, { errorCode: 'DuplicateTransferException', status: 400 }],
  ['unknown', {}, { errorCode: 'ProcessedBillRequestIdException', status: 400 }],
])('a payment is "%s" after the answer %j, or the failure %j', async (state, answer, failure) => {
  Banks.getInstance().destroy();
  const send = vi.fn(async () => {
    if (failure) throw failure;
    return answer;
  });
  const outcome = await outcomeOf(payOnce({ prepare: async () => send, proofOf, bankId: 3 }));
  expect(outcome).toMatchObject({ state, ...(state === 'sent' ? { proof: '7' } : failure && { failure }) });
  expect(send).toHaveBeenCalledTimes(1);
  // Balances are asked for again where they may have changed.
  expect(Banks.getInstance().bankNeedToUpdate).toEqual(state === 'notSent' ? [] : [3]);
});

test('nothing is sent without consent, without a receipt to show, or with something missing', async () => {
  const send = vi.fn(async () => ({}));
  const pay = (prepare = async () => send) =>
    outcomeOf(payOnce({ consent: { title: 'پرداخت', text: '' }, prepare, proofOf }));
  prompt.mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('no prompt')).mockResolvedValue({});
  expect([await pay(), await pay()]).toEqual([{ state: 'notSent' }, { state: 'notSent' }]);
  loadReceipt.mockRejectedValueOnce(new Error('offline'));
  expect(await pay()).toMatchObject({ state: 'notSent', failure: { errorCode: 'ERR_NETWORK' } });
  // A request that only prepares the payment can lose its answer without any harm.
  for (const failure of [new Error('no key'), { errorCode: 'UnknownException', status: -1 }]) {
    expect(await pay(() => Promise.reject(failure))).toMatchObject({ state: 'notSent', failure });
  }
  expect(send).not.toHaveBeenCalled();
});

test('a refusal because the permission was withdrawn marks the bank', async () => {
  Banks.getInstance().setBanks([new Bank(3, '', ''), new Bank(5, '', '')]);
  for (const bank of Banks.getBanks()) bank.markAdded({ refreshTokenIsValid: true, isAwaited: true });
  const refuse = async () => {
    throw { errorCode: 'OauthCredentialIsRevokedException', status: 400 };
  };
  await outcomeOf(payOnce({ prepare: async () => refuse, proofOf: () => undefined, bankId: 3 }));
  expect(Banks.getBanks({ refreshTokenIsValid: false, hasError: true }).map(({ id }) => id)).toEqual([3]);
});
