import { seeStatement, showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { type TransferOrder, needsReason } from '../send/TransferOrder';
import { doTransfer } from '../send/doTransfer';
import { finishTransfer } from '../send/finishTransfer';
import { missingFrom, refusalOf } from '../send/orderProblems';
import { updateFavoriteTransaction } from '../send/updateFavoriteTransaction';
import type { PreviewProps } from './PreviewConfirmScreen';
import type { PreviewSharedState } from './PreviewSharedState';

/**
 * Sends an order from a preview, and calls `leaving` before it leads on. Returns false when nothing was sent: the
 * preview then has the problem, unless the person didn't consent.
 */
export async function sendOrder(
  preview: PreviewSharedState,
  order: TransferOrder,
  opener: PreviewProps,
  leaving: () => void,
) {
  preview.problem = missingFrom(order);
  if (preview.problem) return false;
  const outcome = await doTransfer(order);
  if (outcome.state === 'notSent') {
    if (outcome.failure) preview.problem = refusalOf(outcome.failure);
    return false;
  }
  preview.outcome = outcome.state;
  leaving();
  if (outcome.state === 'unknown') {
    const { bankId, value } = order.transferInfo.source;
    showOutcomeUnknown({
      account: preview.sourceInWords,
      button: seeStatement({ bankId, depositNumber: value.depositNumber }),
    });
    return true;
  }
  const changes = changesOf(preview, order);
  if (Object.keys(changes).length) void updateFavoriteTransaction(preview.favorite!.id, changes);
  finishTransfer(order, outcome.proof, opener);
  return true;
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
