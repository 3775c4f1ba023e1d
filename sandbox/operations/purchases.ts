import type { OtpTransactionData } from '@/services/operations/credit';
import { codeLength, issueOf, payloadOf, secretOf } from '../purchaseCodes';
import type { Api, Sandbox } from '../wire/Api';

/** What a phone needs to work out the codes of purchases that wait for one. */
export function purchases(api: Api, { state }: Sandbox) {
  // The text arrives as if it had been quoted twice.
  api.user('POST /api/otp-data/secret', { sealed: 'answer' }, ({ user }) => ({ secretKey: `\\"${secretOf(user)}\\"` }));

  api.user('GET /api/otp-data/transactions', {}, ({ user }) => ({
    otpTransactionData: state.purchases
      .filter(({ nationalId, isPaid }) => nationalId === user.nationalId && !isPaid)
      .map((purchase): OtpTransactionData => {
        const { sequence, remaining } = issueOf(purchase);
        return {
          otpCreationPayload: payloadOf(purchase),
          otpLength: codeLength,
          otpExpirationDurationSeconds: purchase.codeSeconds,
          remainingTtl: remaining,
          issuanceSequence: sequence,
          transactionType: 'PURCHASE',
          amount: purchase.amount,
          description: purchase.description,
        };
      }),
  }));
}
