const prefix = 'zef:';

/** Small texts by key. What other facilities keep lies outside its prefix and survives `clear`. */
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
