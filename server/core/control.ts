/*
 * Turns an HTTP request into one action on a running game server, named by method and path. The
 * body is read before the transaction starts, and only advancing the clock awaits between its
 * steps. Whatever is thrown on the way, from bad JSON to an unknown action, becomes a plain-text
 * answer with status 400.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout } from 'node:timers/promises';
import { pb } from '#pb';
import { HOUR } from '#rules/day';
import type { GameServer } from './GameServer';
import type { Records } from './Records';
import type { RequestInterceptor } from './RequestInterceptor';
import { trackPlayerData, type World } from './World';

/** The control API for tests: reads received requests, and sets time, players and failures. */
export async function answerControl(
  server: GameServer,
  interceptor: RequestInterceptor,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
  // Without `uid` this is 0, which `GET messages` takes as no filter by player.
  const uid = Number(searchParams.get('uid') ?? 0);
  // `POST /control/clock` becomes `POST clock`, the form that the cases of `act` match.
  const action = `${request.method} ${pathname.slice('/control/'.length)}`;
  try {
    const body = request.method === 'POST' ? await readJson(request) : {};
    // `advanceClock` runs outside of a transaction, because each of the timers that it runs needs its own.
    const answer =
      action === 'POST clock'
        ? await advanceClock(server.world, body.advance)
        : server.world.runTransaction(() => act(action, body));
    response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(answer ?? {}));
  } catch (error) {
    response.writeHead(400, { 'content-type': 'text/plain' }).end(String(error));
  }

  function act(name: string, body: any): unknown {
    const { world } = server;
    switch (name) {
      case 'GET messages': {
        const since = Number(searchParams.get('since') ?? 0);
        return interceptor.received.filter((each) => each.seq > since && (!uid || each.uid === uid));
      }
      case 'GET player':
        return world.player(uid).data;
      case 'POST player': {
        const { uid: changed, advanced, records = {}, ...fields } = body;
        const player = world.playerOrNew(changed, structuredClone(fields));
        // Runs before the records and fields from the body are applied, so that those win over
        // what the features set up.
        if (advanced) for (const feature of server.features) feature.advanced?.(world, player);
        // For uid 7, a kind `k` is found under `k of 7`. An empty object clears its kind, while
        // this loop skips kinds that the body does not name.
        for (const [kind, values] of Object.entries<object>(records))
          replaceAll(world.recordsOf(`${kind} of ${changed}`), values);
        trackPlayerData(player, Object.keys(fields));
        return merge(player.data, fields);
      }
      case 'POST session':
        world.playerOrNew(body.uid);
        return { uid: body.uid, token: world.sessions.open(body.uid) };
      case 'POST push': {
        // `sync_user_online` selects `sc_sync_user_online`. For an unknown name, `new` throws, and
        // the client gets status 400.
        const type = (pb as unknown as Record<string, new (fields: object) => object>)[`sc_${body.name}`];
        return world.push(body.uid, new type(body.fields));
      }
      case 'POST drop':
        return server.drop(body.uid);
      case 'POST fail':
        return interceptor.arrange(body.uid, body.name, { fail: { id: body.id, desc: body.desc } });
      case 'POST mute':
        return interceptor.arrange(body.uid, body.name, { dropsReply: true });
      case 'POST cut':
        return interceptor.arrange(body.uid, body.name, { closesConnection: true });
      case 'POST delay':
        // A function, so that the time starts when it is called and not when the test arranges it.
        // This `setTimeout` returns a promise.
        return interceptor.arrange(body.uid, body.name, { delay: () => setTimeout(body.ms) });
      default:
        throw new Error(`no such control: ${name}`);
    }
  }
}

/** Advances the clock hour by hour. A long time at once could send more data than the limit on unsent bytes allows. */
async function advanceClock(world: World, seconds: number): Promise<void> {
  // An advance of 2.5 hours takes steps of 1, 1 and 0.5 hours. Zero or less takes none, but the
  // time is still pushed below.
  for (let left = seconds; left > 0; left -= HOUR) {
    world.clock.advance(Math.min(left, HOUR));
    // Gives the event loop a turn, in which sockets can write out what the last step sent.
    await new Promise((resolve) => setImmediate(resolve));
  }
  world.pushAll(new pb.sc_sync_user_online({ SvrNowTime: world.clock.nowMs }));
}

/** Replaces a player's `playerRecords`, which are saved separately from the player's data. */
function replaceAll(records: Records<unknown>, values: object): void {
  for (const key of records.keys()) records.delete(key);
  for (const [key, value] of Object.entries(values)) records.set(key, value);
}

/** Merges objects field by field. Lists and plain values replace the old ones. */
function merge(target: Record<string, any>, fields: Record<string, any>): Record<string, any> {
  // Changes `target` itself: `{a: {x: 1, y: 2}, b: [1, 2]}` with `{a: {y: 3}, b: [4]}` becomes
  // `{a: {x: 1, y: 3}, b: [4]}`.
  for (const [key, value] of Object.entries(fields)) {
    const isRecord = (each: unknown) => typeof each === 'object' && each !== null && !Array.isArray(each);
    if (isRecord(value) && isRecord(target[key])) merge(target[key], value);
    else target[key] = value;
  }
  return target;
}

async function readJson(request: IncomingMessage): Promise<any> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  // Joins the bytes before decoding, as a character may be split between two chunks. An empty body
  // counts as `{}`.
  return JSON.parse(Buffer.concat(chunks).toString() || '{}');
}
