import { digitsOf } from '@/kit/fields/typedNumber';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { isRefusal } from '@/model/Sending';
import { type FavoriteDestination, Services, cleaned } from '@/services';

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

/** What tells saved transfers apart for a person. The server writes names and deposit numbers in its own way. */
const looksOf = (title: string, { source, destination, amount }: FavoriteTransferBase) => {
  const numbers = [source, destination].map(({ pan, iban, depositNumber }: FavoriteDestination) =>
    digitsOf(pan || iban || depositNumber || ''),
  );
  return [cleaned(title).trim(), amount, ...numbers].join();
};

/** Saves a transfer with its reason and its note, and returns its id. */
export async function addFavorite(title: string, model: FavoriteTransferBase) {
  const { source, destination, amount, transferType, reasonCode, description } = model;
  const favoriteData = { source, destination, amount, transferType };
  const favorites = Favorites.getInstance();
  const looks = looksOf(title, model);
  const findSaved = () => favorites.transfers.find((item) => looksOf(item.title, item.favoriteData) === looks);
  const answer = await favorites.list.confirm(Services.favorite.addTransfer({ title, favoriteData }), () =>
    Boolean(findSaved()),
  );
  const { id: transactionId, title: savedTitle } = answer?.favoriteTransferDto ?? findSaved()!;
  if (answer) Favorites.addItem('Transfer', { id: transactionId, title: savedTitle, favoriteData: model });
  if (reasonCode === undefined && !description) return transactionId;
  // The server takes these two only as a change. If that fails, the transfer is saved all the same, and the list shows it
  // as the server has it.
  const details = { transactionId, title, ...favoriteData, reasonCode, description };
  await Services.favorite.updateTransaction(details).then(
    () => Favorites.changeItem(transactionId, { favoriteData: model }),
    () => void favorites.list.refresh(),
  );
  return transactionId;
}

/** Deletes a saved transfer, also one that the server doesn't know any more. Throws while it may still exist. */
export async function removeFavorite(transactionId: number) {
  await Favorites.getInstance().list.confirm(Services.favorite.removeTransaction({ transactionId }), (saved) =>
    saved.every(({ id }) => id !== transactionId),
  );
  Favorites.removeItem(transactionId);
}
