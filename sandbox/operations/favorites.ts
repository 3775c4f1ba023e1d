/*
 * Keeps the transfers that users save, all in one list in the state, each marked with its user's
 * nationalId. Reading, changing and deleting go through favoritesOf, which narrows the list to the
 * user who asks. New and changed transfers pass through complete for both parties before anything
 * is stored.
 */
import type { FavoriteTransferDto } from '@/services/operations/favorite';
import type { Api, Sandbox } from '../wire/Api';
import { matching, optional, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { pageOf } from './period';

/** Transfers that a user has saved to send them again. */
export function favorites(api: Api, { state, ledger }: Sandbox) {
  // Each number is optional because the party's type decides which one is needed; complete checks
  // that later.
  const number = {
    pan: optional(matching(/^\d{16}$/)),
    depositNumber: optional(text),
    bankId: optional(whole),
  };
  // Creating takes these fields inside favoriteData, while changing takes them at the top level of
  // the request.
  const transfer = {
    source: record({ type: matching<'CARD' | 'DEPOSIT'>(/^(CARD|DEPOSIT)$/), ...number }),
    destination: record({
      type: matching<'CARD' | 'DEPOSIT' | 'IBAN'>(/^(CARD|DEPOSIT|IBAN)$/),
      iban: optional(matching(/^IR\d{24}$/)),
      ...number,
    }),
    amount: optional(whole),
    transferType: optional(text),
  };

  /** Refuses a party without a number. Deposit numbers are kept as their bank writes them. */
  const complete = <Party extends ReturnType<typeof transfer.destination | typeof transfer.source> & { iban?: string }>(
    party: Party,
  ) => {
    // The type picks the number that must be there: a party of type CARD that brings only an IBAN
    // is refused, and an empty text counts as missing.
    const { type, pan, iban, bankId, depositNumber } = party;
    if (!{ CARD: pan, DEPOSIT: depositNumber, IBAN: iban }[type]) throw new Refusal('ValidationException');
    return { ...party, depositNumber: depositNumber && ledger.asWritten(bankId, depositNumber) };
  };

  const favoritesOf = (nationalId: string) => state.favoriteTransfers.filter((each) => each.nationalId === nationalId);

  // An id that belongs to another user is refused like one that doesn't exist.
  const favoriteOf = (nationalId: string, id: number) => {
    const favorite = favoritesOf(nationalId).find((each) => each.id === id);
    if (!favorite) throw new Refusal('EntityNotFoundException');
    return favorite;
  };

  api.user(
    'GET /api/favorite/transaction/transfer',
    { fields: { offset: whole, length: whole } },
    ({ user, data }): { favoriteTransfers: FavoriteTransferDto[] } => ({
      favoriteTransfers: pageOf(favoritesOf(user.nationalId), data).map(({ id, title, favoriteData }) => ({
        id,
        title,
        favoriteData,
      })),
    }),
  );

  api.user(
    'POST /api/favorite/transaction/transfer',
    { fields: { title: text, favoriteData: record(transfer) } },
    ({ user: { nationalId }, data: { title, favoriteData } }) => {
      // Both parties are checked before an id is taken, so a refusal leaves the state as it was.
      const { source, destination } = favoriteData;
      const favorite = { ...favoriteData, source: complete(source), destination: complete(destination) };
      const id = ++state.lastId;
      // Added at the front, so the first page starts with the newest.
      state.favoriteTransfers.unshift({ id, nationalId, title, favoriteData: favorite });
      return { favoriteTransferDto: { id, title } };
    },
  );

  api.user(
    'PATCH /api/favorite/transaction/:id',
    { fields: { id: whole, title: text, ...transfer, reasonCode: optional(text), description: optional(text) } },
    ({ user, data: { id, title, source, destination, transferType, ...rest } }) => {
      const favorite = favoriteOf(user.nationalId, id);
      // The data is replaced as a whole: an amount left out of the request is gone afterwards.
      // Only transferType falls back to its old value.
      favorite.favoriteData = {
        ...rest,
        source: complete(source),
        destination: complete(destination),
        transferType: transferType ?? favorite.favoriteData.transferType,
      };
      // Set after complete has accepted both parties, so a refused change keeps the old title as
      // well.
      favorite.title = title;
    },
  );

  api.user('DELETE /api/favorite/transaction/:id', { fields: { id: whole } }, ({ user, data: { id } }) => {
    // Looking it up first makes an unknown id a refusal. The filter then drops exactly that object
    // and leaves other users' transfers alone.
    const favorite = favoriteOf(user.nationalId, id);
    state.favoriteTransfers = state.favoriteTransfers.filter((each) => each !== favorite);
  });
}
