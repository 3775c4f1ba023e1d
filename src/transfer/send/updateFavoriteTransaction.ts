import { change, i18n, showNotification } from '@/foundation';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { Services, textOfFailure } from '@/services';

/** Changes a saved transfer at the server and then here, and says how that went. */
export async function updateFavoriteTransaction(favoriteId: number, changes: Partial<FavoriteTransferBase>) {
  const favorite = Favorites.getItemById(favoriteId);
  if (!favorite) return;
  const { source, destination, amount, transferType, description, reasonCode } = {
    ...favorite.favoriteData,
    ...changes,
  };
  try {
    await Services.favorite.updateTransaction({
      transactionId: favoriteId,
      title: favorite.title,
      source,
      destination,
      amount,
      transferType,
      description,
      reasonCode,
    });
    change(favorite.favoriteData, changes);
    showNotification('success', i18n.bill.editSuccessfully);
  } catch (failure) {
    showNotification('error', textOfFailure(failure));
  }
}
