import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { picture } from '../art/picture';
import { keeping } from './sharedPainter';

/** Draws for all servers of this run, each path once: see `sharedPainter`. It never keeps the process alive. */
export async function startPainter(): Promise<void> {
  const paint = keeping(picture);
  // Reading the drawings takes a while, which passes while the client is built.
  void paint('unpack.json');
  const http = createServer({ keepAliveTimeout: 0 }, async (request, response) => {
    const content = await paint(decodeURIComponent(request.url!.slice(1)));
    response.writeHead(content ? 200 : 404).end(content);
  });
  http.on('connection', (socket) => socket.unref());
  await once(http.listen(0, '127.0.0.1').unref(), 'listening');
  process.env.PAINTER = `http://127.0.0.1:${(http.address() as AddressInfo).port}/`;
}
