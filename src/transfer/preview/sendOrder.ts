import type { Outcome } from '@/model/Sending';
import { seeStatement, showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { type TransferOrder, needsReason } from '../send/TransferOrder';
import { finishTransfer } from '../send/finishTransfer';
import { missingFrom, refusalOf } from '../send/orderProblems';
import { updateFavoriteTransaction } from '../send/updateFavoriteTransaction';
import type { PreviewProps } from './PreviewConfirmScreen';
import type { PreviewSharedState } from './PreviewSharedState';

/** Sends an order, unless something is missing: that is the preview's problem then. */
export function sendOrder(preview: PreviewSharedState, order: TransferOrder) {
  preview.problem = missingFrom(order);
  return preview.problem ? undefined : preview.payment.start(order);
}

/** Says what has become of an order, and leads on if it was sent. A refusal is the preview's problem. */
export function tellOutcome(
  preview: PreviewSharedState,
  order: TransferOrder,
  opener: PreviewProps,
  outcome: Outcome<string>,
) {
  if (outcome.state === 'notSent') {
    if (outcome.failure) preview.problem = refusalOf(outcome.failure);
  } else if (outcome.state === 'unknown') {
    const { bankId, value } = order.transferInfo.source;
    showOutcomeUnknown({
      account: preview.sourceInWords,
      button: seeStatement({ bankId, depositNumber: value.depositNumber }),
    });
  } else {
    const changes = changesOf(preview, order);
    if (Object.keys(changes).length) void updateFavoriteTransaction(preview.favorite!.id, changes);
    finishTransfer(order, outcome.proof, opener);
  }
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
