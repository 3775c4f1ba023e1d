const settled = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The database failed'));
  });

let opened: Promise<IDBDatabase> | undefined;

function open() {
  const request = indexedDB.open('zef-secure', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('values');
  return settled(request);
}

async function run<Result>(mode: IDBTransactionMode, action: (store: IDBObjectStore) => IDBRequest<Result>) {
  opened ??= open();
  const transaction = (await opened).transaction('values', mode);
  const written = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error ?? new Error('The database refused'));
  });
  const result = await settled(action(transaction.objectStore('values')));
  await written;
  return result;
}

/** Where the secure store keeps its sealed entries and its keys, which can't be exported. */
export const database = {
  get: <Value>(key: string) => run('readonly', (store) => store.get(key)) as Promise<Value | undefined>,
  put: (key: string, value: unknown) => run('readwrite', (store) => store.put(value, key)),
  remove: (key: string) => run('readwrite', (store) => store.delete(key)),
};
