import { once } from 'node:events';
import { connect } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { pb } from '#pb';
import { ITEM_OPT } from '#rules/map';
import { ENTRANCES } from '#rules/serverStatus';
import { MAX_LIST_LENGTH } from '#server/core/Dispatcher';
import { TestClient } from '../../../tests/TestClient';
import { enter, visit } from './people';

export interface Greedy {
  port: number;
  /** The player of this client. Their garden is full of one kind of decoration. */
  uid: number;
  token: string;
  /** The token of a second player. */
  guest: string;
  decoration: number;
}

const ENOUGH_UNSENT = 200_000;
const QUESTION = 'HEAD /files/res/config/xls/taskData.json HTTP/1.1\r\nHost: localhost\r\n\r\n';
const LINES = 100;
const HANDSHAKE =
  'GET /game HTTP/1.1\r\nHost: localhost\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n' +
  'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n\r\n';
const FORM = 'POST /login/velmora HTTP/1.1\r\nHost: localhost\r\nTransfer-Encoding: chunked\r\n\r\n';
const LETTERS = '1\r\na\r\n'.repeat(10_000);
const SIGNS_OF_LIFE = Buffer.alloc(60_000, Buffer.from([0x8a, 0x80, 0, 0, 0, 0]));

async function flood(client: TestClient, cmd: string, fields: object): Promise<never> {
  // The replies are not decoded, so that the client has more time to send.
  client.socket.removeAllListeners('message');
  for (;;) {
    while (client.socket.bufferedAmount < ENOUGH_UNSENT) client.tell(cmd, fields);
    await sleep(1);
  }
}

/** Clients that put as much load on the server as they can, each in a different way. */
export const GREEDY_CLIENTS: Record<string, (greedy: Greedy) => Promise<never>> = {
  async 'rearranges a full garden'({ port, uid, token, decoration }) {
    const client = await enter(port, token, 0);
    await visit(client, uid);
    for (let { builds } = await client.get('map_build_opt'); ; ) {
      const placed = builds.filter(({ buildId }) => buildId === decoration);
      const packing = placed.map(({ getTime }) => new pb.mapItem({ getTime, opt: ITEM_OPT.PACK }));
      const placing = placed.map(({ buildId, pos }) => new pb.mapItem({ buildId, pos, opt: ITEM_OPT.PLACE }));
      builds = (await client.get('map_build_opt', { itemInfo: [...packing, ...placing] })).builds;
    }
  },
  async 'waters a flower hundreds of times'({ port, uid, token }) {
    const client = await enter(port, token, 0);
    const { builds } = await visit(client, uid);
    const { getTime } = builds.find(({ attrs }) => attrs?.sAttrs)!;
    const watering = { getTime, opt: ITEM_OPT.WATER };
    return flood(client, 'map_build_produce_opt', { itemInfo: Array(MAX_LIST_LENGTH).fill(watering) });
  },
  async 'sends HTTP requests without waiting for responses'({ port }) {
    for (;;) {
      const socket = connect(port, '127.0.0.1').on('error', () => {});
      socket.resume();
      for (; !socket.destroyed; await sleep(1))
        if (socket.writableLength < ENOUGH_UNSENT) socket.write(QUESTION.repeat(500));
    }
  },
  async 'posts forms byte by byte over a hundred connections'({ port }) {
    const post = async (): Promise<never> => {
      for (;;) {
        const socket = connect(port, '127.0.0.1').on('error', () => {});
        socket.resume();
        socket.write(FORM);
        for (; !socket.destroyed; await sleep(1))
          if (socket.writableLength < ENOUGH_UNSENT) socket.write(LETTERS);
      }
    };
    return Promise.race(Array.from({ length: LINES }, post));
  },
  async 'sends pongs over a hundred sockets'({ port }) {
    const send = async (): Promise<never> => {
      for (;;) {
        const socket = connect(port, '127.0.0.1').on('error', () => {});
        socket.resume();
        socket.write(HANDSHAKE);
        for (; !socket.destroyed; await sleep(1))
          if (socket.writableLength < ENOUGH_UNSENT) socket.write(SIGNS_OF_LIFE);
      }
    };
    return Promise.race(Array.from({ length: LINES }, send));
  },
  async 'enters over a hundred sockets, each with thousands of empty messages'({ port, token }) {
    const comeAgain = async (): Promise<never> => {
      for (;;) {
        const client = await TestClient.connect(port);
        client.tell('gateway_enter_server', { token, onlineId: ENTRANCES[0] });
        for (let count = 0; count < 9000; count++) client.socket.send('');
        await once(client.socket, 'close');
      }
    };
    return Promise.race(Array.from({ length: LINES }, comeAgain));
  },
  async 'enters over thirty sockets in turn while hundreds of steps wait'({ port, uid, token, guest }) {
    await visit(await enter(port, guest, 0), uid);
    const walker = await enter(port, token, 0);
    await visit(walker, uid);
    for (let x = 0; x < 900; x++) walker.tell('move_in_map', { pos: { x, y: 0 } });
    for (let count = 0; count < 30; count++) {
      const client = await TestClient.connect(port);
      const comeIn = () => client.tell('gateway_enter_server', { token, onlineId: ENTRANCES[0] });
      client.onPush = ({ head }) => head.cmd === 'kick_off_user' && comeIn();
      comeIn();
    }
    return new Promise<never>(() => {});
  },
  async 'logs in over a hundred connections'({ port }) {
    const post = async (path: string, fields: Record<string, string>) => {
      const body = new URLSearchParams(fields);
      return (await fetch(`http://127.0.0.1:${port}${path}`, { method: 'POST', body })).json();
    };
    const { data } = await post('/UserIdentity/authenticate', { account: '123456789', passwd: 'greedy12' });
    const logIn = async (): Promise<never> => {
      for (;;) await post('/login/velmora', { sid: data.sid });
    };
    return Promise.race(Array.from({ length: LINES }, logIn));
  },
};
