import { change, onlyHere, showNotification } from '@/foundation';
import { Credits } from '@/model/Credits';
import { Services, textOfFailure } from '@/services';
import { PurchaseCode } from './PurchaseCode';

/** The secret key, which the server is asked for once. */
async function secretKey() {
  const credits = Credits.getInstance();
  if (!credits.userSecretKey) {
    const answer = await Services.credit.generateOtp.secret({});
    // It can arrive in quotes.
    change(credits, { userSecretKey: answer.secretKey.replace(/^["\\]+|["\\]+$/g, '') });
  }
  return credits.userSecretKey!;
}

/** The codes of all purchases that wait for one. Null if they can't be had, which the person has been told then. */
export async function getOtpTransactions() {
  const tell = onlyHere(showNotification);
  try {
    const key = await secretKey();
    const { otpTransactionData } = await Services.credit.generateOtp.transactions();
    return otpTransactionData.map((purchase) => new PurchaseCode(purchase, key));
  } catch (failure) {
    tell('error', textOfFailure(failure));
    return null;
  }
}
