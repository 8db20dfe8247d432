import { once } from 'node:events';
import { get, type IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { pb } from '#pb';
import { encodeFrame, readFrames } from '#proto/frame';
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

test('whoever enters again ends what the first connection may do', async () => {
  const server = await GameServer.start();
  const token = server.world.sessions.open(server.world.playerOrNew(5001).uid);
  const ask = async (socket: WebSocket, request: any) => {
    const cmd = request.$type.name.replace('cs_', '');
    const body = request.$type.encode(request).finish();
    socket.send(encodeFrame({ cmd, type: 0, seq: 1, ret: 0, uid: 0 }, body));
    for (;;) {
      const [bytes] = await once(socket, 'message');
      for (const { head } of readFrames(bytes, () => {})) if (head.cmd === cmd) return head.ret;
    }
  };
  const enter = async () => {
    const socket = new WebSocket(`ws://127.0.0.1:${server.port}/game`);
    await once(socket, 'open');
    await ask(socket, new pb.cs_gateway_enter_server({ token }));
    return socket;
  };
  const [first, second] = [await enter(), await enter()];
  const answers = [first, second].map((socket) => ask(socket, new pb.cs_get_user_product_info()));
  expect(await Promise.all(answers)).toEqual([-1, 0]);
  await server.stop();
});
