import { chmodSync } from 'node:fs';

/** Lets only the owner read and write the file. If it belongs to another user, nothing changes. */
export function keepPrivate(file: string | URL): void {
  try {
    chmodSync(file, 0o600);
  } catch {}
}
