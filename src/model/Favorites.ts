import { makeAutoObservable } from 'mobx';
import type { FavoriteTransfer } from './FavoriteTransfer';
import { forget, instanceOf } from './stores';

/** The user's favourite transfers. */
export class Favorites {
  /** The newest first. */
  transfers: FavoriteTransfer[] = [];

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Favorites);
  }

  destroy() {
    forget(Favorites);
  }

  /** Transfers are the only kind so far. */
  static addItem(_kind: 'Transfer', item: FavoriteTransfer) {
    const store = Favorites.getInstance();
    store.transfers = [item, ...store.transfers];
  }

  static removeItem(id: number) {
    const store = Favorites.getInstance();
    store.transfers = store.transfers.filter((item) => item.id !== id);
  }

  static setItemTitle(id: number, title: string) {
    const item = Favorites.getItemById(id);
    if (item) item.title = title;
  }

  static getItemById(id: number | undefined) {
    return Favorites.getInstance().transfers.find((item) => item.id === id);
  }
}
