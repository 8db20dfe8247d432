import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { picture } from '../art/picture';
import { report } from '../base/report';
import { cached } from './sharedPainter';

/**
 * Starts an HTTP server that generates pictures, sounds and fonts for all game servers of this run. `sharedPainter` is
 * its client. This server does not keep the process from ending.
 */
export async function startPainter(): Promise<void> {
  const paint = cached(picture);
  // Loads the drawing code now, while the client is built, since that takes a while.
  paint('unpack.json').catch(() => {});
  const http = createServer({ keepAliveTimeout: 0 }, async (request, response) => {
    const path = decodeURIComponent(request.url!.slice(1));
    try {
      const content = await paint(path);
      response.writeHead(content ? 200 : 404).end(content);
    } catch (error) {
      report(path, error);
      response.writeHead(500).end();
    }
  });
  http.on('connection', (socket) => socket.unref());
  await once(http.listen(0, '127.0.0.1').unref(), 'listening');
  process.env.PAINTER = `http://127.0.0.1:${(http.address() as AddressInfo).port}/`;
}
