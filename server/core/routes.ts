import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Services } from '#proto/services';
import { report } from '../../base/report';
import { settings } from './settings';
import type { World } from './World';

export interface Visitor {
  /** The client's network address. */
  readonly address: string;
  /** Whether the client has disconnected. */
  hasLeft(): boolean;
}

/** The sender of a request, with the cookies of that browser. */
export interface Visit extends Visitor {
  cookie(name: string): string | undefined;
  setCookie(name: string, value: string): void;
}

/** Handlers of HTTP services, by path. After an `await`, a handler must make its changes in `world.runTransaction`. */
export type Routes = {
  [Path in keyof Services]?: (
    world: World,
    fields: Partial<Services[Path]['fields']>,
    visit: Visit,
  ) => Services[Path]['answer'] | Promise<Services[Path]['answer']>;
};

export type Route = (
  world: World,
  fields: Record<string, string>,
  visit: Visit,
) => Promise<object | string> | object | string;

const MAX_FORM_BYTES = 100_000;
/** Limit on the network chunks of a request. Real forms arrive in far fewer. */
const MAX_CHUNKS = 1000;
/** Lifetime of cookies: one year, so that the browser is still recognized after it was closed. */
const COOKIE_SECONDS = 365 * 24 * 60 * 60;
/** Limit on the fields of a form. Parsing thousands would delay other players' logins. */
const MAX_FIELDS = 50;

/** Services that also answer GET: a picture, a page, and a signed request. */
const GET_SERVICES: readonly string[] = [
  '/vericode/generate',
  '/pay/h5',
  '/order/paid',
] satisfies (keyof Services)[];

/**
 * Whether the service accepts the method. Most services need POST, as browsers then always send the page's origin. With
 * GET they may not, so other websites could call the service.
 */
export const isMethodAllowed = (path: string, { method }: IncomingMessage): boolean =>
  method === 'POST' || GET_SERVICES.includes(path);

/** Answers a request to a service. `enqueue` makes the handler wait for its turn. */
export async function answerRoute(
  world: World,
  route: Route,
  request: IncomingMessage,
  response: ServerResponse,
  enqueue: <Outcome>(work: () => Outcome | Promise<Outcome>) => Promise<Outcome>,
): Promise<void> {
  // A broken connection or a form that is too large is not logged. Otherwise anybody could fill the log.
  const form = await readForm(request).catch(() => undefined);
  if (form === undefined || form.split('&', MAX_FIELDS + 1).length > MAX_FIELDS) {
    response.writeHead(400).end();
    return;
  }
  const answer = await enqueue(() => {
    const fields = Object.fromEntries(new URLSearchParams(form));
    return world.runTransaction(() => route(world, fields, visitOf(request, response)));
  });
  const [type, body] = encode(answer);
  response.writeHead(200, { 'content-type': type, 'cache-control': 'no-store' }).end(body);
}

/** Sends status 500. Removes the headers that were set for the response, so that no browser caches the error. */
export function sendFailure(response: ServerResponse, error: unknown): void {
  report(String(response.req.url).split('?')[0], error);
  if (response.headersSent) {
    if (!response.writableEnded) response.destroy();
    return;
  }
  for (const name of response.getHeaderNames()) response.removeHeader(name);
  response.writeHead(500).end();
}

/** Reads the request's body. An unread body would stay in memory until the response is sent. */
export function readBody(request: IncomingMessage, take: (part: Buffer) => void = () => {}): void {
  let parts = 0;
  request.on('data', (part: Buffer) => {
    if (++parts > MAX_CHUNKS) request.destroy();
    else take(part);
  });
}

/** Returns the posted form, or the query string of a GET request. */
async function readForm(request: IncomingMessage): Promise<string> {
  if (request.method !== 'POST') return new URL(request.url ?? '/', 'http://localhost').search;
  // Collects the form in a buffer. It may arrive byte by byte, and a string built that way would take thirty times as
  // much memory.
  const form = Buffer.allocUnsafe(MAX_FORM_BYTES);
  let length = 0;
  await new Promise<void>((done, fail) => {
    readBody(request, (part) => {
      if (length + part.length > MAX_FORM_BYTES) fail(new Error('the form is too large'));
      else length += part.copy(form, length);
    });
    request.on('end', done).on('close', fail);
  });
  return form.toString('utf8', 0, length);
}

const LOOPBACK = /^(::ffff:)?127\.|^::1$/;

/**
 * Returns the client's address. For IPv6, returns only the first three groups, because one customer can own all
 * addresses that begin with them.
 */
function addressOf({ socket: { remoteAddress = '' }, headers }: IncomingMessage): string {
  // Other clients could escape the limits with an invented address, so only a proxy on this machine can name one.
  const named = LOOPBACK.test(remoteAddress) && headers[settings.addressHeader.toLowerCase()];
  // Some proxies append the address to the header that the visitor has sent. Only the last address is then real.
  const address = `${named || remoteAddress}`.split(', ').at(-1)!;
  const isNetwork = address.includes(':') && !address.includes('.');
  const [first, second = '0', third = '0'] = address.split('::')[0].split(':');
  return isNetwork ? [first, second, third].join(':') : address;
}

export const visitorOf = (request: IncomingMessage): Visitor => ({
  address: addressOf(request),
  hasLeft: () => request.socket.destroyed,
});

function visitOf(request: IncomingMessage, response: ServerResponse): Visit {
  const cookies = new URLSearchParams(request.headers.cookie?.replaceAll('; ', '&'));
  return {
    ...visitorOf(request),
    cookie: (name) => cookies.get(name) ?? undefined,
    setCookie: (name, value) =>
      response.setHeader(
        'set-cookie',
        `${name}=${value}; Max-Age=${COOKIE_SECONDS}; Path=/; HttpOnly; SameSite=Lax`,
      ),
  };
}

function encode(answer: object | string): [type: string, body: Uint8Array | string] {
  if (typeof answer === 'string') return ['text/html; charset=utf-8', answer];
  if (answer instanceof Uint8Array) return ['image/webp', answer];
  return ['application/json', JSON.stringify(answer)];
}
