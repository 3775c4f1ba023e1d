import type { Sheet } from '@/foundation';
import type { Outcome } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { seeStatement, showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { TransferUtils } from '../TransferUtils';
import { type TransferOrder, needsReason, payingDeposit } from '../send/TransferOrder';
import { finishTransfer } from '../send/finishTransfer';
import { missingFrom, refusalOf } from '../send/orderProblems';
import type { PreviewProps } from './PreviewConfirmScreen';
import type { PreviewSharedState } from './PreviewSharedState';

/**
 * Sends an order, with or without a payment sheet, and leads on once it was sent or may have been. What keeps it from
 * being sent becomes the preview's problem.
 */
export async function sendOrder(
  preview: PreviewSharedState,
  order: TransferOrder,
  opener: PreviewProps,
  sheet?: Sheet,
) {
  preview.problem = missingFrom(order);
  if (preview.problem) return;

  const tell = (outcome: Outcome<string>) => {
    if (outcome.state === 'notSent') {
      opener.onNotPaid?.();
      // Without a failure the person has only closed the prompt.
      if (outcome.failure) preview.problem = refusalOf(outcome.failure);
      return;
    }
    sheet?.close();
    if (outcome.state === 'unknown') {
      showOutcomeUnknown({ account: preview.sourceInWords, button: seeStatement(payingDeposit(order)) });
      return;
    }
    const changes = changesOf(preview, order);
    if (Object.keys(changes).length) {
      void TransferUtils.updateFavoriteTransaction(preview.favorite!.id, changes, { isPaid: true });
    }
    finishTransfer(order, outcome.proof, opener);
  };

  const sending = preview.payment.start(order);
  if (sheet) {
    await sendFromSheet(sheet, sending, tell);
    return;
  }
  const outcome = await sending;
  if (outcome) tell(outcome);
}

/** A saved transfer remembers what it was last sent with: this is what it doesn't know yet. */
export function changesOf({ favorite, hasOtherAmount }: PreviewSharedState, order: TransferOrder) {
  if (!favorite) return {};
  const { favoriteData: saved } = favorite;
  const { reasonCode, description = '', amount, transferType } = order;
  return {
    ...(needsReason(transferType) && {
      ...(reasonCode !== undefined && String(reasonCode) !== String(saved.reasonCode) && { reasonCode }),
      ...(description !== (saved.description ?? '') && { description }),
    }),
    ...(hasOtherAmount && { amount: amount.value, transferType }),
  };
}
