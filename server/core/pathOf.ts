import type { IncomingMessage } from 'node:http';

/** Returns the decoded path of a request, or null if it is invalid. */
export function pathOf({ url = '/' }: IncomingMessage): string | null {
  try {
    return decodeURIComponent(url.split('?')[0]);
  } catch {
    return null;
  }
}
