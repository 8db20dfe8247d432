/** Values that the browser has refused to store. They are kept until the page closes. */
const refused = new Map<string, string>();

/** Stores values in the browser, by key. */
export const storage = {
  getItem(key: string): string | null {
    try {
      return refused.get(key) ?? localStorage.getItem(key);
    } catch {
      return null;
    }
  },

  setItem(key: string, value: string | number): void {
    refused.delete(key);
    try {
      localStorage.setItem(key, String(value));
    } catch {
      refused.set(key, String(value));
    }
  },

  removeItem(key: string): void {
    refused.delete(key);
    try {
      localStorage.removeItem(key);
    } catch {
      // Without access to the storage, there is nothing to remove.
    }
  },
};
