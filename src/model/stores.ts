import { configure } from 'mobx';

// Screens set single fields of the stores directly; what changes several at once is a method, and so a batch.
configure({ enforceActions: 'never' });

type StoreClass<Store extends object> = new () => Store;

const live = new Map<StoreClass<object>, { destroy?: () => void }>();

/** The one live instance of a store, made when it is first asked for. */
export const instanceOf = <Store extends object>(store: StoreClass<Store>): Store => {
  let instance = live.get(store) as Store | undefined;
  if (!instance) {
    instance = new store();
    live.set(store, instance);
  }
  return instance;
};

/** Lets the next `instanceOf` start afresh. */
export const forget = (store: StoreClass<object>) => void live.delete(store);

/** Ends every store that can be destroyed, which are all that hold something of the signed-in person. */
export const destroyStores = () => {
  for (const store of live.values()) store.destroy?.();
};
