import { pb } from '#pb';
import { type Frame, readFrames } from '#proto/frame';
import type { Connection } from './Connection';
import type { Feature } from './feature';
import { GameError, REFUSED } from './GameError';
import { leaveOut } from './leaveOut';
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
    const orRefuse = (work: () => void) => {
      try {
        work();
      } catch (error) {
        const refusal = error instanceof GameError ? error : new GameError(REFUSED.UNKNOWN, String(error));
        if (refusal !== error) console.error(`${cmd}:`, error);
        connection.refuse(cmd, seq, refusal);
      }
    };
    orRefuse(() => {
      const { fail, mute, delay } = this.rig?.take(connection.uid || uid, cmd) ?? {};
      const request = typeOf(`cs_${cmd}`).decode(body);
      this.rig?.note(connection.uid || uid, cmd, request);
      const reply = () => {
        if (fail) throw new GameError(fail.id, fail.desc);
        const message = this.handle(connection, cmd, request);
        if (!mute) connection.reply(message, seq);
      };
      if (delay) setTimeout(orRefuse, delay, reply);
      else reply();
    });
  }

  private handle(connection: Connection, cmd: string, request: object): object {
    const replyType = typeOf(`sc_${cmd}`);
    const entry = this.entries.get(cmd);
    if (entry) return new replyType(entry(this.world, connection, request));
    const handler = this.handlers.get(cmd);
    if (!handler) throw new GameError(REFUSED.UNKNOWN, `${cmd} is not answered yet`);
    if (!connection.uid) throw new GameError(REFUSED.UNKNOWN, 'enter a server first');
    return new replyType(handler(this.world, this.world.player(connection.uid), request));
  }

  private add(table: Map<string, AnyHandler>, handlers: object): void {
    for (const [name, handler] of Object.entries(handlers)) {
      if (table.has(name)) leaveOut(`a handler of ${name}`, 'two features answer it');
      else table.set(name, handler as AnyHandler);
    }
  }
}

function typeOf(name: string): MessageClass {
  const type = (pb as unknown as Record<string, MessageClass | undefined>)[name];
  if (!type) throw new GameError(REFUSED.UNKNOWN, `no such message: ${name}`);
  return type;
}
