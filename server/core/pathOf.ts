import type { IncomingMessage } from 'node:http';

/** The path that a request asks for, decoded; null when it cannot be read. */
export function pathOf({ url = '/' }: IncomingMessage): string | null {
  try {
    return decodeURIComponent(url.split('?')[0]);
  } catch {
    return null;
  }
}
