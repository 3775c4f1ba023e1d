let opened: Promise<IDBDatabase> | undefined;

function open() {
  return new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('zef-secure', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('values');
    request.onerror = () => reject(request.error ?? new Error('The database did not open'));
    request.onsuccess = () => resolve(request.result);
  });
}

const begin = async (mode: IDBTransactionMode) => (await (opened ??= open())).transaction('values', mode);

async function run<Result>(mode: IDBTransactionMode, action: (store: IDBObjectStore) => IDBRequest<Result>) {
  const transaction = await begin(mode).catch(() => {
    // Browsers drop the connection of a page that slept for long, and some don't say so.
    opened = undefined;
    return begin(mode);
  });
  const request = action(transaction.objectStore('values'));
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error ?? new Error('The database refused'));
  });
  return request.result;
}

const all = (prefix: string) => IDBKeyRange.bound(prefix, `${prefix}\uffff`);

/** Where the secure store keeps its sealed entries and its keys, which can't be exported. */
export const database = {
  get: <Value>(key: string) => run('readonly', (store) => store.get(key)) as Promise<Value | undefined>,
  put: (key: string, value: unknown) => run('readwrite', (store) => store.put(value, key)),
  remove: (key: string) => run('readwrite', (store) => store.delete(key)),
  /** Removes all entries whose names begin so. */
  removeAll: (prefix: string) => run('readwrite', (store) => store.delete(all(prefix))),
  /** How many entries have names that begin so. */
  count: (prefix: string) => run('readonly', (store) => store.count(all(prefix))),
};
