/*
 * Starts one real server and sends it HTTP requests and WebSocket handshakes with chosen `Host`,
 * `Origin` and `Sec-Fetch-Site` headers, to see which are refused. The tests share that server and
 * its port, which are set only once `beforeAll` has run. A table of callers tries services, the
 * socket and the page at `/` with the same headers; two more tests cover the refusal's text and
 * GET requests.
 */
import { once } from 'node:events';
import { type IncomingMessage, type OutgoingHttpHeaders, request } from 'node:http';
import { text } from 'node:stream/consumers';
import { beforeAll, expect, onTestFinished, test } from 'vitest';
import { WebSocket } from 'ws';
import { GameServer } from './GameServer';
import { settings } from './settings';

let server: GameServer;
let port: number;
beforeAll(async () => {
  // Capitals, scheme, port and Chinese letters must not matter: the cases below send
  // `garden.example` and `xn--fcs713h.example`.
  settings.hosts = ['https://Garden.example:8443/', '花园.example'];
  server = await GameServer.start({ control: true, pages: (_, response) => void response.end() });
  port = server.port;
  // Vitest calls the returned function after the last test.
  return () => {
    settings.hosts = undefined;
    return server.stop();
  };
});

async function statusOf(method: string, path: string, headers: OutgoingHttpHeaders): Promise<number> {
  const asked = request({ port, method, path, headers }).end();
  const [response] = (await once(asked, 'response')) as [IncomingMessage];
  // The status is known before the body, which is discarded so that it does not hold up the
  // connection.
  return response.resume().statusCode!;
}

async function opensSocket(headers: Record<string, string>): Promise<boolean> {
  const socket = new WebSocket(`ws://127.0.0.1:${port}/game`, { headers });
  onTestFinished(() => socket.terminate());
  // `ws` reports a refused handshake as an error.
  return new Promise((resolve) => socket.on('open', () => resolve(true)).on('error', () => resolve(false)));
}

// Headers come from functions because the table is built before the port is known.
test.each<[string, (port: number) => Record<string, string>, isLetIn: boolean]>([
  ['an app or a tool', () => ({}), true],
  ['the game', (own) => ({ host: `localhost:${own}`, origin: `http://localhost:${own}` }), true],
  [
    'the game at an address',
    (own) => ({ host: `[fe80::1]:${own}`, origin: `http://[fe80::1]:${own}` }),
    true,
  ],
  ['the game behind a proxy', () => ({ host: 'garden.example', origin: 'https://garden.example' }), true],
  ['the game under a Chinese name', () => ({ host: 'xn--fcs713h.example' }), true],
  [
    'the game behind a proxy that keeps its name',
    (own) => ({ host: `127.0.0.1:${own}`, origin: 'https://garden.example' }),
    true,
  ],
  ["another website's page", () => ({ origin: 'http://evil.example' }), false],
  [
    'a page of another server on this machine',
    (own) => ({ host: `localhost:${own}`, origin: 'http://localhost:1' }),
    false,
  ],
  ['a page without an origin', () => ({ origin: 'null' }), false],
  ["a picture in another website's page", () => ({ 'sec-fetch-site': 'cross-site' }), false],
  [
    'a foreign domain that points to this server',
    () => ({ host: 'evil.example', origin: 'http://evil.example' }),
    false,
  ],
])('only pages of the game, apps and tools can use services: %s', async (_, headersAt, isLetIn) => {
  const headers = headersAt(port);
  // Only 403 counts as refused, so a service that answers GET with 405 still counts as open.
  const isOpen = async (method: string, path: string) => (await statusOf(method, path, headers)) !== 403;
  const services = ['/UserIdentity/check', '/order/web', '/control/session'];
  const open = await Promise.all(services.flatMap((path) => [isOpen('POST', path), isOpen('GET', path)]));
  expect([...open, await opensSocket(headers)]).toEqual(Array(open.length + 1).fill(isLetIn));
  // Pages may be linked from anywhere, so a foreign origin does not matter here, only an unknown
  // host.
  expect(await isOpen('GET', '/')).toBe(headers.host !== 'evil.example');
});

test("a refused sign-in says that the proxy hides the page's host", async () => {
  // An address passes as host, so the refusal comes from the origin, which is neither the same
  // host nor listed.
  const headers = { host: `127.0.0.1:${port}`, origin: 'https://unlisted.example' };
  const asked = request({ port, method: 'POST', path: '/UserIdentity/authenticate', headers }).end();
  const [response] = (await once(asked, 'response')) as [IncomingMessage];
  expect(await text(response)).toContain('must pass on the Host header');
});

test('services that change data refuse GET requests, as browsers may send these without an origin', async () => {
  // Without `Origin` and `Sec-Fetch-Site` the origin check lets this through, so the method has to
  // stop it.
  const signIn = '/UserIdentity/authenticate?account=4711&passwd=x';
  expect(await statusOf('GET', signIn, { host: `0.0.0.0:${port}` })).toBe(405);
  expect(await statusOf('GET', '/order/paid', {})).toBe(200);
});
