import { once } from 'node:events';
import { get, type IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import { expect, test } from 'vitest';
import { builtPages } from '../../tools/pages';
import { GameServer } from './GameServer';

test('no request from outside ends the server for all', async () => {
  const server = await GameServer.start({ pages: builtPages('/nowhere', false) });
  const { port } = server;
  const statusOf = async (path: string) => {
    const [response] = (await once(get({ port, path }), 'response')) as [IncomingMessage];
    return response.resume().statusCode;
  };
  const socket = connect(port);
  socket.write(
    'GET /game HTTP/1.1\r\nHost: x\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n' +
      'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n\r\n',
  );
  await once(socket, 'data');
  socket.write('this is no frame');
  await once(socket, 'close');
  const paths = ['//', '/%E0%A4%A', '/files/%E0%A4%A', '/files/../../package.json', '/../package.json'];
  expect(await Promise.all(paths.map(statusOf))).toEqual([404, 400, 400, 404, 404]);
  await server.stop();
});
