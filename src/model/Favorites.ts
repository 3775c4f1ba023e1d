import { makeAutoObservable } from 'mobx';
import { change } from '@/foundation';
import { Services } from '@/services';
import type { FavoriteTransfer } from './FavoriteTransfer';
import { Load } from './Load';
import { forget, instanceOf } from './stores';

/** The user's favourite transfers. */
export class Favorites {
  /** The newest first. */
  transfers: FavoriteTransfer[] = [];
  /** The server's list. */
  readonly list = new Load(
    async () => (await Services.favorite.transfers()).favoriteTransfers as FavoriteTransfer[],
    (records) => this.setTransfers(records),
  );

  constructor() {
    makeAutoObservable(this, { list: false }, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Favorites);
  }

  destroy() {
    forget(Favorites);
  }

  /** Takes new records over into the known ones, which previews and sheets hold. */
  private setTransfers(records: FavoriteTransfer[]) {
    const known = new Map(this.transfers.map((item) => [item.id, item]));
    this.transfers = records.map((record) => change(known.get(record.id) ?? record, record));
    return this.transfers;
  }

  /** Transfers are the only kind so far. */
  static addItem(_kind: 'Transfer', item: FavoriteTransfer) {
    const store = Favorites.getInstance();
    store.list.changed();
    store.transfers = [item, ...store.transfers];
  }

  static removeItem(id: number) {
    const store = Favorites.getInstance();
    store.list.changed();
    store.transfers = store.transfers.filter((item) => item.id !== id);
  }

  /** To be called once the server has made these changes. */
  static changeItem(id: number, changes: Partial<FavoriteTransfer>) {
    const item = Favorites.getItemById(id);
    Favorites.getInstance().list.changed();
    if (item) change(item, changes);
  }

  static setItemTitle(id: number, title: string) {
    Favorites.changeItem(id, { title });
  }

  static getItemById(id: number | undefined) {
    return Favorites.getInstance().transfers.find((item) => item.id === id);
  }
}
