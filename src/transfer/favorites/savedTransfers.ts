import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { isRefusal } from '@/model/Sending';
import { type ApiException, ExceptionKeys, Services } from '@/services';

/**
 * Waits for the answer to a change. If none comes, the server may have made the change all the same: then the list is loaded
 * again, to show whom the saved transfers pay now.
 */
export async function reloadIfUnknown<Answer>(change: Promise<Answer>) {
  try {
    return await change;
  } catch (failure) {
    if (!isRefusal(failure)) void Favorites.getInstance().list.refresh();
    throw failure;
  }
}

/** Saves a transfer, and answers its id. The server doesn't take the reason and the note of the payment so far. */
export async function addFavorite(title: string, model: FavoriteTransferBase) {
  const { source, destination, amount, transferType } = model;
  const favoriteData = { source, destination, amount, transferType };
  const { favoriteTransferDto } = await reloadIfUnknown(Services.favorite.addTransfer({ title, favoriteData }));
  Favorites.addItem('Transfer', { ...favoriteTransferDto, favoriteData: model });
  return favoriteTransferDto.id;
}

/** Deletes a saved transfer, also one that the server doesn't know any more. Throws while it still exists. */
export async function removeFavorite(transactionId: number) {
  await reloadIfUnknown(Services.favorite.removeTransaction({ transactionId })).catch((failure: ApiException) => {
    if (failure.errorCode !== ExceptionKeys.EntityNotFoundException) throw failure;
  });
  Favorites.removeItem(transactionId);
}
