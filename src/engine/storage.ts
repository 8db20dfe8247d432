/** What the browser refuses to keep is remembered until the page closes. */
const refused = new Map<string, string>();

/** The player's own key-value store on this device. */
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
      // It holds nothing then.
    }
  },
};
