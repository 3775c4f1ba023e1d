import { when } from 'mobx';
import { AppUtils, i18n, showNotification } from '@/foundation';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { type TransferOrder, needsReason } from '../send/TransferOrder';
import { doTransfer, missingFrom } from '../send/doTransfer';
import { finishTransfer } from '../send/finishTransfer';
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
  const missing = missingFrom(order);
  if (missing) {
    showNotification('error', missing);
    return false;
  }
  const outcome = await doTransfer(order);
  if (outcome.state === 'notSent') {
    if (outcome.failure) await tellFailure(outcome.failure);
    return false;
  }
  preview.isSettled = true;
  leaving();
  if (outcome.state === 'unknown') {
    showOutcomeUnknown({
      account: order.transferInfo.source.value.depositNumber,
      button: { text: i18n.general.close },
    });
    return true;
  }
  const changes = changesOf(preview, order);
  if (Object.keys(changes).length) void updateFavoriteTransaction(preview.favorite!.id!, changes);
  finishTransfer(order, outcome.proof, opener);
  return true;
}

/** A message that finds another one showing is dropped. That nothing was sent has to be read: it waits for its turn. */
async function tellFailure(failure: unknown) {
  await when(() => !AppUtils._isInAppNotification, { timeout: 3000 }).catch(() => {});
  showNotification('error', textOfFailure(failure));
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
    ...(hasOtherAmount && { amount: amount.value, transferType }),
  };
}
