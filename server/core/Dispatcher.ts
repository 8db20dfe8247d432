import { pb } from '#pb';
import { type Frame, readFrames } from '#proto/frame';
import type { Connection } from './Connection';
import type { Feature } from './feature';
import { GameError, REFUSED } from './GameError';
import type { Rig } from './Rig';
import type { World } from './World';

type AnyHandler = (world: World, who: unknown, request: object) => object | undefined;
interface MessageClass {
  new (fields?: object): object;
  decode(bytes: Uint8Array): object;
}

/** Hands each frame to the feature that answers it. */
export class Dispatcher {
  private readonly handlers = new Map<string, AnyHandler>();
  private readonly entries = new Map<string, AnyHandler>();

  constructor(
    private readonly world: World,
    features: readonly Feature[],
    private readonly rig?: Rig,
  ) {
    for (const { handlers = {}, entry = {} } of features) {
      this.add(this.handlers, handlers);
      this.add(this.entries, entry);
    }
  }

  receive(connection: Connection, bytes: Uint8Array): void {
    for (const frame of readFrames(bytes, (reason) => console.error(`broken frame: ${reason}`))) {
      this.answer(connection, frame);
    }
  }

  private answer(connection: Connection, { head: { cmd, seq, uid }, body }: Frame): void {
    const rigged = this.rig?.take(connection.uid || uid, cmd);
    const reply = () => {
      if (rigged?.fail) return connection.refuse(cmd, seq, rigged.fail);
      try {
        const message = this.handle(connection, cmd, body, uid);
        if (!rigged?.mute) connection.reply(message, seq);
      } catch (error) {
        const refusal = error instanceof GameError ? error : new GameError(REFUSED.UNKNOWN, String(error));
        if (refusal !== error) console.error(`${cmd}:`, error);
        connection.refuse(cmd, seq, refusal);
      }
    };
    if (rigged?.delay) setTimeout(reply, rigged.delay);
    else reply();
  }

  private handle(connection: Connection, cmd: string, body: Uint8Array, uid: number): object {
    const types = pb as unknown as Record<string, MessageClass | undefined>;
    const requestType = types[`cs_${cmd}`];
    const replyType = types[`sc_${cmd}`];
    if (!requestType || !replyType) throw new GameError(REFUSED.UNKNOWN, `no such request: ${cmd}`);
    const request = requestType.decode(body);
    this.rig?.note(connection.uid || uid, cmd, request);
    const entry = this.entries.get(cmd);
    if (entry) return new replyType(entry(this.world, connection, request));
    const handler = this.handlers.get(cmd);
    if (!handler) throw new GameError(REFUSED.UNKNOWN, `${cmd} is not answered yet`);
    if (!connection.uid) throw new GameError(REFUSED.UNKNOWN, 'enter a server first');
    return new replyType(handler(this.world, this.world.player(connection.uid), request));
  }

  private add(table: Map<string, AnyHandler>, handlers: object): void {
    for (const [name, handler] of Object.entries(handlers)) {
      if (table.has(name)) throw new Error(`two features answer ${name}`);
      table.set(name, handler as AnyHandler);
    }
  }
}
