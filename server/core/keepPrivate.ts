import { chmodSync } from 'node:fs';

/** Only the file's owner may read it. Another user's file stays as it is. */
export function keepPrivate(file: string | URL): void {
  try {
    chmodSync(file, 0o600);
  } catch {}
}
