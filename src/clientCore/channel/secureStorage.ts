/**
 * Storage that the phone's operating system encrypts. In a browser there is none: values are not stored, and reading
 * returns null. There, the browser's password manager can remember the password.
 */
export const secureStorage = {
  getItem: (key: string): string | null => window.shell?.vault?.getItem(key) ?? null,
  setItem: (key: string, value: string): void => window.shell?.vault?.setItem(key, value),
};
