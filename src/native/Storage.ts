const prefix = 'zef:';

/**
 * A key-value store for small texts. `clear` only removes entries with its own prefix, so the data of other modules is
 * kept.
 */
export const Storage = {
  async getItem(key: string): Promise<string | null> {
    return localStorage.getItem(prefix + key);
  },

  async setItem(key: string, value: string): Promise<void> {
    localStorage.setItem(prefix + key, value);
  },

  async clear(): Promise<void> {
    for (const key of Object.keys(localStorage)) if (key.startsWith(prefix)) localStorage.removeItem(key);
  },
};
