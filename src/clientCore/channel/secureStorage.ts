/** What only the operating system can read. A browser offers none: it remembers nothing there. */
export const secureStorage = {
  getItem: (key: string): string | null => window.shell?.vault?.getItem(key) ?? null,
  setItem: (key: string, value: string): void => window.shell?.vault?.setItem(key, value),
};
