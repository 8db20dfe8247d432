import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';
import { hostname } from 'node:os';

const UNKNOWN_HOST =
  'This server goes by other names. Its owner can add this one to "hosts" in settings.json.';
const FOREIGN_ORIGIN =
  "A page of another website sent this request. If it is the game's own page, the proxy must pass on the Host header, " +
  'and "hosts" in settings.json must name the host of the page.';

/**
 * Rejects requests that other websites make through a player's browser (CSRF): a browser lets any page send requests,
 * even to a server on localhost.
 */
export class OriginCheck {
  private readonly trustedHosts: readonly string[];
  private readonly ownHosts: readonly string[];

  /** `trustedHosts` are further host names of this server, or of sites whose pages may use it. */
  constructor(trustedHosts: readonly string[], ownName = 'localhost') {
    this.trustedHosts = hostNamesOf(trustedHosts);
    this.ownHosts = hostNamesOf(['localhost', hostname(), `${hostname()}.local`, ownName, ...trustedHosts]);
  }

  /** Returns a reason to refuse the request, if any. Other websites may link to pages, but may not call services. */
  refusalOf(request: IncomingMessage, isService: boolean): string | undefined {
    if (!this.isKnownHost(request)) return UNKNOWN_HOST;
    return isService && this.isForeignOrigin(request) ? FOREIGN_ORIGIN : undefined;
  }

  /** Whether the `Host` header names this server. Anybody can point another domain here (DNS rebinding). */
  private isKnownHost({ headers: { host } }: IncomingMessage): boolean {
    if (host === undefined) return true;
    const name = parseUrl(`http://${host}`)?.hostname ?? '';
    const isAddress = isIP(name.replace(/^\[|\]$/g, '')) > 0;
    return isAddress || name.endsWith('.localhost') || this.ownHosts.includes(name);
  }

  /**
   * Whether a page of another website sent the request. Requests of apps and tools, and simple GET requests, have no
   * `Origin` header. For these GET requests browsers send `Sec-Fetch-Site`.
   */
  private isForeignOrigin({ headers: { host, origin, ...others } }: IncomingMessage): boolean {
    if (origin === undefined) return ['cross-site', 'same-site'].includes(String(others['sec-fetch-site']));
    const page = parseUrl(origin);
    const isOwn = page?.host && page.host === parseUrl(`${page.protocol}//${host}`)?.host;
    return !isOwn && !this.trustedHosts.includes(page?.hostname ?? '');
  }
}

const HOST_NAME = /^(\[.+\]|[\w-]+(\.[\w-]+)*)$/;

/**
 * Returns the host name as browsers send it: in Latin letters, also for 花园.example. The text may also be an address,
 * such as "https://garden.example:8443/". Returns undefined for an invalid name, such as "*.example".
 */
export function hostNameOf(text: string): string | undefined {
  const address = parseUrl(/^https?:\/\//i.test(text) ? text : `http://${text}`);
  return address?.pathname === '/' && HOST_NAME.test(address.hostname) ? address.hostname : undefined;
}

const hostNamesOf = (texts: readonly string[]) => texts.flatMap((text) => hostNameOf(text) ?? []);

const parseUrl = (text: string) => (URL.canParse(text) ? new URL(text) : undefined);
