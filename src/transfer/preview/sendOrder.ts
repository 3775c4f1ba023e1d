import type { TransferOrder } from '../send/TransferOrder';
import { needsReason } from '../send/TransferOrder';
import { doTransfer } from '../send/doTransfer';
import { finishTransfer } from '../send/finishTransfer';
import { showOutcomeUnknown } from '../send/showOutcomeUnknown';
import { updateFavoriteTransaction } from '../send/updateFavoriteTransaction';
import type { PreviewProps } from './PreviewConfirmScreen';
import type { PreviewSharedState } from './PreviewSharedState';

/** Sends an order from a preview. Answers false when nothing was sent, and calls `leaving` before it leads on. */
export async function sendOrder(
  preview: PreviewSharedState,
  order: TransferOrder,
  opener: PreviewProps,
  leaving: () => void,
) {
  const outcome = await doTransfer(order);
  if (outcome.state === 'notSent') return false;
  preview.isSettled = true;
  leaving();
  if (outcome.state === 'unknown') {
    showOutcomeUnknown(order);
    return true;
  }
  const changes = changesOf(preview, order);
  if (Object.keys(changes).length) void updateFavoriteTransaction(preview.favorite!.id!, changes);
  finishTransfer(order, outcome.trackingNumber, opener);
  return true;
}

/** A saved transfer remembers what it was last sent with: this is what it doesn't know yet. */
export function changesOf({ favorite, hasOtherAmount }: PreviewSharedState, order: TransferOrder) {
  if (favorite?.id === undefined) return {};
  const { favoriteData: saved } = favorite;
  const { reasonCode, description = '', amount, transferType } = order;
  return {
    ...(needsReason(transferType) && {
      ...(reasonCode !== undefined && String(reasonCode) !== String(saved.reasonCode) && { reasonCode }),
      ...(description !== (saved.description ?? '') && { description }),
    }),
    ...(hasOtherAmount && { amount: Number(amount.value), transferType }),
  };
}
