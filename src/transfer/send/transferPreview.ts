/*
 * Asks the server which kinds of transfer an amount allows, and turns its answer, an object with
 * one key for each kind, into a list of options. `transferPreview` makes the request and
 * `optionsOf` reads the answer.
 */
import type { Amount } from '@/kit/fields/Amount';
import type { ContactInfo } from '@/model/Contacts';
import type { TransferTypeNames } from '@/model/Enumerations';
import { type TransferPreviewAnswer, Services } from '@/services';

/** One kind of transfer that the server allows between two parties. */
export interface TransferTypeOption {
  type: TransferTypeNames;
  /** In rials. */
  commissionAmount?: number;
  estimatedSettlementDate?: string;
  instantSettlement?: boolean;
}

const TRANSFER_PREVIEW_TYPE: Record<string, TransferTypeNames> = {
  cardTransferPreview: 'CARD_TO_CARD_TRANSFER',
  achTransferPreview: 'ACH_TRANSFER',
  internalTransferPreview: 'DEPOSIT_TO_DEPOSIT_TRANSFER',
  polTransferPreview: 'INSTANT_INTERBANK_TRANSFER',
  rtgsTransferPreview: 'RTGS_TRANSFER',
};

export const optionsOf = (answer: TransferPreviewAnswer): TransferTypeOption[] =>
  Object.entries(answer).flatMap(([key, preview]) => {
    // A key without an entry in the table gives undefined and is dropped, so a new kind needs an
    // entry there.
    const type = TRANSFER_PREVIEW_TYPE[key];
    // `type` comes last, so no detail can replace it.
    return preview?.supported && type ? [{ ...preview.previewDetailDto, type }] : [];
  });

/** The kinds of transfer that are possible for an amount, in the server's order. */
export async function transferPreview(source: ContactInfo, destination: ContactInfo, amount: Amount) {
  // An empty or zero amount offers nothing and asks nothing.
  if (!amount.value) return [];
  const answer = await Services.transfer.transferPreview({
    amount: amount.value,
    bankId: source.bank!.id!,
    sourceType: source.type,
    destinationType: destination.type,
    destinationBankId: destination.bank?.id,
  });
  return optionsOf(answer);
}
