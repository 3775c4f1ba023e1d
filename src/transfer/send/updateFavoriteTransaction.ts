import { i18n, showNotification } from '@/foundation';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { outcomeOf, textOfOutcome } from '@/model/Sending';
import { Services } from '@/services';
import { reloadIfUnknown } from '../favorites/savedTransfers';

/**
 * Changes a saved transfer at the server and then here, and says how that went. After a payment, a failure must not read as
 * one of the payment.
 */
export async function updateFavoriteTransaction(
  favoriteId: number,
  changes: Partial<FavoriteTransferBase>,
  { isPaid = false } = {},
) {
  const favorite = Favorites.getItemById(favoriteId);
  if (!favorite) return;
  const { source, destination, amount, transferType, description, reasonCode } = {
    ...favorite.favoriteData,
    ...changes,
  };
  const outcome = await outcomeOf(
    reloadIfUnknown(
      Services.favorite.updateTransaction({
        transactionId: favoriteId,
        title: favorite.title,
        source,
        destination,
        amount,
        transferType,
        description,
        reasonCode,
      }),
    ),
  );
  if (outcome.state === 'sent') {
    Favorites.changeItem(favoriteId, { favoriteData: { ...favorite.favoriteData, ...changes } });
    showNotification('success', i18n.bill.editSuccessfully);
  } else if (isPaid) showNotification('warning', i18n.favorite.sentButNotUpdated);
  else showNotification('error', textOfOutcome(outcome));
}
