import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';
import { hostname } from 'node:os';

/**
 * A browser lets every page that it shows send requests, also to a server that only its own machine reaches. The door
 * tells other people's pages from the game's.
 */
export class Door {
  private readonly friends: readonly string[];
  private readonly names: readonly string[];

  /** `friends` are further names that this server is known by, or whose pages may use it. */
  constructor(friends: readonly string[], ownName = 'localhost') {
    this.friends = asSent(friends);
    this.names = asSent(['localhost', hostname(), `${hostname()}.local`, ownName, ...friends]);
  }

  /** Anybody can make a name of theirs point at this machine, and their page then counts as ours. */
  isMeant({ headers: { host } }: IncomingMessage): boolean {
    if (host === undefined) return true;
    const name = addressOf(`http://${host}`)?.hostname ?? '';
    const isAddress = isIP(name.replace(/^\[|\]$/g, '')) > 0;
    return isAddress || name.endsWith('.localhost') || this.names.includes(name);
  }

  /** Apps and tools name no origin. Nor does a browser for a page that only looks something up, but it says this much. */
  isForeign({ headers: { host, origin, ...others } }: IncomingMessage): boolean {
    if (origin === undefined) return ['cross-site', 'same-site'].includes(String(others['sec-fetch-site']));
    const page = addressOf(origin);
    const isOwn = page?.host && page.host === addressOf(`${page.protocol}//${host}`)?.host;
    return !isOwn && !this.friends.includes(page?.hostname ?? '');
  }
}

/** Names as browsers send them, who write 花园.example in Latin letters. */
const asSent = (names: readonly string[]) =>
  names.flatMap((name) => addressOf(`http://${name}`)?.hostname ?? []);

const addressOf = (text: string) => (URL.canParse(text) ? new URL(text) : undefined);
