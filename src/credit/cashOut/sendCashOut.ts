/*
 * Sends a cash-out, puts its failure into words, and does what follows a success. The confirm
 * screen calls these in turn: the tracking code that proves the payment is handed on to the last
 * step, which records the transaction, updates the credit and opens the receipt. Nothing here
 * tests the amount, so the caller has to do that first.
 */
import { i18n, rials } from '@/foundation';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { TransactionsReport } from '@/model/TransactionsReport';
import { openReceipt } from '@/payment/openReceipt';
import { payOnce } from '@/payment/payOnce';
import { ExceptionKeys, Services, codeOfFailure, textOfFailure } from '@/services';
import type { CashOutOrder } from './CashOutOrder';

/** Pays cash from a credit line to a deposit. */
export const sendCashOut = ({ sharedCompany, amount, destination: { depositId, bankId } }: CashOutOrder) => {
  const companyId = sharedCompany.id;
  return payOnce({
    // The withdrawal names no deposit, so a chosen one has to reach the company beforehand, with
    // the `info` request. If that request fails, the function that withdraws isn't returned and no
    // cash is asked for. A deposit that the company knows already has no `depositId` and skips
    // this.
    prepare: async () => {
      if (depositId !== undefined) await Services.credit.info({ companyId, depositId });
      return () => Services.credit.withDraw({ companyId, amount: `${amount}` });
    },
    // This becomes the `proof` of the outcome, which the receipt shows as its tracking number.
    proofOf: ({ trackingCode }) => trackingCode,
    bankId,
  });
};

/** Why nothing was paid. About these two the company's own staff can help. */
export function cashOutFailure(failure: unknown) {
  // Any other code gets the general text for its failure.
  const errorCode = codeOfFailure(failure);
  const { invalidDepositNumberTitle, invalidDestinationDepositStateTitle } = i18n.exceptions;
  if (errorCode === ExceptionKeys.InvalidDepositNumberException) return invalidDepositNumberTitle;
  if (errorCode === ExceptionKeys.InvalidDestinationDepositStateException) return invalidDestinationDepositStateTitle;
  return textOfFailure(failure);
}

/**
 * For example, 'a/b/' becomes 'a b', and a lone slash becomes an empty text.
 */
export const replaceSlashWithSpace = (name: string) => name.replaceAll('/', ' ').trim();

/** The cash has been paid: it is reported, the credit line has less, and the receipt opens. */
export function finishCashOut(order: CashOutOrder, trackingCode: string) {
  const { sharedCompany, amount, destination, preview, setUpdatedCompany } = order;
  const { id, name } = sharedCompany;
  const { depositNumber, owner, bankId } = destination;
  // The bank has to be known by now: its `swiftCode` is read below without a test.
  const bank = Banks.getInstance().getBankById(bankId);
  // The report keeps the owner's name as it came; the receipt shows it without slashes.
  TransactionsReport.addItem({
    amount,
    transactionDate: new Date(),
    trackingNumber: trackingCode,
    transferType: 'CREDIT_WITHDRAW',
    transferSourceType: 'CREDIT',
    transferSource: String(id),
    transferDestinationType: 'DEPOSIT',
    transferDestination: depositNumber,
    bank,
    destinationOwnerName: owner,
  });
  setUpdatedCompany?.();
  // The amount alone is passed, without the commission.
  Credits.getInstance().updateBalances(id, amount);
  openReceipt({
    amount,
    date: Date.now(),
    receiptType: 'CREDIT_WITHDRAW',
    isNavigatePop: true,
    infoItems: [
      {
        label: i18n.transferScreen.source,
        value: `${i18n.credit.creditScreenTitle} ${name}`,
        logo: ReceiptUtils.transferTypeLogoMap('CREDIT', undefined, id),
      },
      {
        label: i18n.transferScreen.destination,
        value: depositNumber,
        title: replaceSlashWithSpace(owner),
        logo: ReceiptUtils.transferTypeLogoMap('DEPOSIT', bank.swiftCode),
      },
      { label: i18n.credit.commissionAmount, value: preview?.commission ? rials(preview.commission) : undefined },
      { label: i18n.payment.trackingNumber, value: trackingCode },
      { label: i18n.credit.settledTimeEstimated, value: i18n.credit.timeEstimated },
    ],
  });
}
