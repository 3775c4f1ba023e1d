/*
 * Takes getOtpTransactions through a failed key request, a failed purchase request and a success;
 * each stage builds on the key and mocks left by the one before.
 */
import { expect, test, vi } from 'vitest';
import { Credits } from '@/model/Credits';
import { Services } from '@/services';
import { getOtpTransactions } from './getOtpTransactions';

test('the secret is asked for until it has come, and kept without its quotes', async () => {
  const { generateOtp } = Services.credit;
  const secret = vi.spyOn(generateOtp, 'secret').mockRejectedValueOnce({ errorCode: 'ERR_NETWORK' });
  const transactions = vi.spyOn(generateOtp, 'transactions').mockRejectedValueOnce({ errorCode: 'ERR_NETWORK' });
  expect(await getOtpTransactions()).toBeNull();
  expect(transactions).not.toHaveBeenCalled();

  // Quotes and backslashes go from both ends, but the quote in the middle stays.
  secret.mockResolvedValue({ secretKey: String.raw`\"MTIz"NDU2\"` });
  expect(await getOtpTransactions()).toBeNull();
  expect(Credits.getInstance().userSecretKey).toBe('MTIz"NDU2');

  transactions.mockResolvedValue({ otpTransactionData: [] });
  expect(await getOtpTransactions()).toEqual([]);
  // One failed call and one good one: the third attempt used the kept key.
  expect(secret).toHaveBeenCalledTimes(2);
});
