/*
 * Passes reads and writes straight to the native store and adds two rules of its own: values are
 * written as text, and a failed clear is logged instead of thrown. Failures of setItem and getItem
 * are not caught here, so they reach the caller.
 */
import { Storage } from '@/native';

/** The only access to the key-value store. */
export const StorageUtils = {
  // The number 5 is stored as '5', and getItem does no conversion back, so whoever reads a number
  // has to parse it.
  setItem: (key: string, value: string | number) => Storage.setItem(key, String(value)),

  getItem: (key: string) => Storage.getItem(key),

  // The promise resolves even when the store refuses, so awaiting it tells that the attempt is
  // over, not that the store is empty.
  async clear() {
    try {
      await Storage.clear();
    } catch (error) {
      console.error('Clearing the storage failed:', error);
    }
  },
};
