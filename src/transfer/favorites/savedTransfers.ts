import { digitsOf } from '@/kit/fields/typedNumber';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { isRefusal } from '@/model/Sending';
import { type ApiException, ExceptionKeys, type FavoriteDestination, Services, cleaned } from '@/services';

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

/** The server's list, if it can be had. Without an answer to a change, it tells whether that was made. */
async function freshList() {
  const favorites = Favorites.getInstance();
  return (await favorites.list.refresh()) ? favorites.transfers : undefined;
}

/** What tells saved transfers apart for a person. The server writes names and deposit numbers in its own way. */
const looksOf = (title: string, { source, destination, amount }: FavoriteTransferBase) => {
  const numbers = [source, destination].map(({ pan, iban, depositNumber }: FavoriteDestination) =>
    digitsOf(pan || iban || depositNumber || ''),
  );
  return [cleaned(title).trim(), amount, ...numbers].join();
};

/** Saves a transfer, and answers its id. The server doesn't take the reason and the note of the payment so far. */
export async function addFavorite(title: string, model: FavoriteTransferBase) {
  const { source, destination, amount, transferType } = model;
  const favoriteData = { source, destination, amount, transferType };
  try {
    const { favoriteTransferDto } = await Services.favorite.addTransfer({ title, favoriteData });
    Favorites.addItem('Transfer', { ...favoriteTransferDto, favoriteData: model });
    return favoriteTransferDto.id;
  } catch (failure) {
    if (isRefusal(failure)) throw failure;
    // Whoever had to guess could save it twice.
    const looks = looksOf(title, model);
    const saved = (await freshList())?.find((item) => looksOf(item.title, item.favoriteData) === looks);
    if (!saved) throw failure;
    return saved.id;
  }
}

/** Deletes a saved transfer, also one that the server doesn't know any more. Throws while it may still exist. */
export async function removeFavorite(transactionId: number) {
  try {
    await Services.favorite.removeTransaction({ transactionId });
  } catch (failure) {
    const isGone =
      (failure as ApiException).errorCode === ExceptionKeys.EntityNotFoundException ||
      (!isRefusal(failure) && (await freshList())?.every(({ id }) => id !== transactionId));
    if (!isGone) throw failure;
  }
  Favorites.removeItem(transactionId);
}
