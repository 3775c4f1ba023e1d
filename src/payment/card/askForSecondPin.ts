import { Const, StorageUtils } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Services } from '@/services';

const { paymentServiceId } = Const.defineCustomer;

/** The card's own bank sends the PIN for a transfer to another card. */
export const askBank = (
  pan: string,
  { bankId, destinationPan }: { bankId: number; destinationPan: string },
  amount: Amount,
) =>
  Services.transfer.otpCard({
    bankId,
    cardInfoDto: { pan },
    destinationBankAccountInfo: { pan: destinationPan },
    amount: amount.value,
  });

/** The partner bank sends the PIN for a payment to itself. */
export async function askPaymentService(pan: string, amount: Amount) {
  let serviceId = await StorageUtils.getItem(paymentServiceId);
  // Older versions also stored that there was none.
  if (!serviceId || serviceId === 'undefined') {
    const { serviceId: given } = await Services.defineCustomer.paymentPreview();
    if (!given) throw new Error('The bank has named no service');
    serviceId = String(given);
    await StorageUtils.setItem(paymentServiceId, serviceId);
  }
  return Services.transfer.otpPayment({
    cardInfoDto: { pan },
    amount: amount.value,
    paymentType: 'PAYMENT_SERVICE',
    paymentDetail: { paymentServiceDetail: { paymentServiceId: serviceId } },
  });
}
