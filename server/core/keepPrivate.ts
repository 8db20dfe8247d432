import { chmodSync } from 'node:fs';

/** Other users of this machine have no business with the file. It may be somebody else's, who then decides. */
export function keepPrivate(file: string | URL): void {
  try {
    chmodSync(file, 0o600);
  } catch {}
}
