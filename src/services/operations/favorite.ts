/*
 * Lists, adds, changes and removes the user's favourite transfers. A favourite is a title with a
 * source, a destination and an amount; its id comes back from the list or from adding it, and is
 * what changing and removing need as `transactionId`.
 */
import { get, patch, post, remove } from '../endpoint';
import { ask, send } from '../operation';
import type { PageRequest } from './shared';

export const favoriteEndpoints = {
  transaction: {
    transfer: {
      all: get('/api/favorite/transaction/transfer'),
      add: post('/api/favorite/transaction/transfer'),
    },
    remove: remove('/api/favorite/transaction/{0}'),
    update: patch('/api/favorite/transaction/{0}'),
  },
};

/** `type` tells which of the numbers is set. The others are null. */
export interface FavoriteSource {
  type?: 'CARD' | 'DEPOSIT';
  pan?: string | null;
  depositNumber?: string | null;
  bankId?: number;
}

/**
 * An interface can't widen an inherited field, so `type` is taken out first and declared again
 * with 'IBAN' added.
 */
export interface FavoriteDestination extends Omit<FavoriteSource, 'type'> {
  type?: 'CARD' | 'DEPOSIT' | 'IBAN';
  iban?: string | null;
}

export interface FavoriteDataDto {
  source: FavoriteSource;
  destination: FavoriteDestination;
  /**
   * Not optional but possibly undefined: callers have to write the field down, so forgetting it is
   * a type error.
   */
  amount: number | undefined;
  /** Only favourites that were saved from a receipt have one. */
  transferType: string | undefined;
}

export interface FavoriteTransferDto {
  id: number;
  title: string;
  favoriteData: FavoriteDataDto & { currency?: string; reasonCode?: string | number; description?: string };
}

/**
 * The source, destination and amount lie directly beside the title here, whereas `addTransfer`
 * nests them in `favoriteData`.
 */
export interface UpdateFavoriteRequest extends FavoriteDataDto {
  transactionId: number;
  title: string | undefined;
  description: string | undefined;
  reasonCode: string | number | undefined;
}

const allTransfers = send(favoriteEndpoints.transaction.transfer.all)<
  PageRequest,
  { favoriteTransfers: FavoriteTransferDto[] }
>({ favoriteTransfers: [] });

export const FavoriteApi = {
  // Asks for a single page, entries 0 to 999, so callers do no paging.
  transfers: () => allTransfers({ offset: 0, length: 1000 }),
  addTransfer: send(favoriteEndpoints.transaction.transfer.add)<
    { title: string; favoriteData: FavoriteDataDto },
    { favoriteTransferDto: Pick<FavoriteTransferDto, 'id' | 'title'> }
  >(),
  removeTransaction: ask(favoriteEndpoints.transaction.remove)<{ transactionId: number }, void>('transactionId'),
  updateTransaction: send(favoriteEndpoints.transaction.update)<UpdateFavoriteRequest, void>('transactionId'),
};
