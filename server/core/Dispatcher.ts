import { pb } from '#pb';
import { type Frame, readFrames } from '#proto/frame';
import { Change } from './Change';
import type { Connection } from './Connection';
import type { Feature } from './feature';
import { GameError, REFUSED } from './GameError';
import { answers } from './loadFeatures';
import type { Rig } from './Rig';
import { StoreError } from './StoreError';
import type { World } from './World';

type AnyHandler = (world: World, who: unknown, request: object) => object | undefined;
interface MessageClass {
  new (fields?: object): object;
  decode(bytes: Uint8Array): object;
}

/** Each far more than a client usually has to say at once, and little enough that nobody else has to wait for it. */
export const LONGEST_LIST = 500;
const LONGEST_TEXT = 500;
const LARGEST_REQUEST = 64_000;
const MOST_FRAMES = 10;

/** Hands each frame to the feature that answers it. */
export class Dispatcher {
  private readonly handlers: Map<string, AnyHandler>;
  private readonly entries: Map<string, AnyHandler>;
  private readonly longestLists = new Map<string, number>();

  constructor(
    private readonly world: World,
    features: readonly Feature[],
    private readonly rig?: Rig,
  ) {
    this.handlers = answers(features.map(({ handlers }) => handlers));
    this.entries = answers(features.map(({ entry }) => entry));
    for (const { longestLists = {} } of features)
      for (const [name, length] of Object.entries(longestLists)) this.longestLists.set(name, length);
  }

  /** Deals with one frame of a message whenever the client has its turn. */
  receive(connection: Connection, bytes: Uint8Array): void {
    if (!connection.isOpen) return;
    // Made when it is needed, since thousands of messages may wait.
    let frames: Iterator<Frame, void> | undefined;
    let left = MOST_FRAMES;
    connection.inTurn(() => {
      frames ??= readFrames(bytes, () => connection.heardNonsense());
      const { value: frame } = frames.next();
      if (frame && left-- === 0) connection.close();
      else if (frame) this.answer(connection, frame);
      return frame !== undefined && connection.isOpen;
    });
  }

  private answer(connection: Connection, { head: { cmd, seq, uid }, body }: Frame): void {
    const orRefuse = (work: () => void) => {
      try {
        work();
      } catch (error) {
        connection.refuse(cmd, seq, refusalOf(cmd, error));
      }
    };
    orRefuse(() => {
      const { fail, mute, cut, until } = this.rig?.take(connection.uid || uid, cmd) ?? {};
      const request = decode(connection, cmd, body, this.longestLists.get(cmd) ?? LONGEST_LIST);
      this.rig?.note(connection.uid || uid, cmd, request);
      const reply = () => {
        if (fail) throw new GameError(fail.id, fail.desc);
        this.world.change(() => {
          const message = this.handle(connection, cmd, request);
          // What it led to is told before the reply.
          Change.conclude();
          if (cut) connection.close();
          else if (!mute) connection.reply(message, seq);
        });
      };
      if (until) void until().then(() => orRefuse(reply));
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
}

function decode(connection: Connection, cmd: string, body: Uint8Array, longestList: number): object {
  const tooLarge = () => new GameError(REFUSED.UNKNOWN, 'the request is too large');
  if (body.length > LARGEST_REQUEST) throw tooLarge();
  let request: object;
  try {
    request = typeOf(`cs_${cmd}`).decode(body);
  } catch (error) {
    connection.heardNonsense();
    throw error instanceof GameError ? error : new GameError(REFUSED.UNKNOWN, 'the request cannot be read');
  }
  if (hasLongPart(request, longestList)) throw tooLarge();
  return request;
}

function hasLongPart(value: unknown, longestList: number): boolean {
  if (typeof value === 'string') return value.length > LONGEST_TEXT;
  if (typeof value !== 'object' || value === null || value instanceof Uint8Array) return false;
  const isLong = Array.isArray(value) && value.length > longestList;
  return isLong || Object.values(value).some((each) => hasLongPart(each, longestList));
}

/** What went wrong in the server is for its log, not for whoever asked. */
function refusalOf(cmd: string, error: unknown): GameError {
  if (error instanceof GameError) return error;
  const isUnsaved = error instanceof StoreError;
  console.error(`${cmd}:`, isUnsaved ? error.message : error);
  return isUnsaved
    ? new GameError(REFUSED.AS_TOLD, '服务器暂时无法保存，请稍后再试')
    : new GameError(REFUSED.UNKNOWN, 'the server failed');
}

function typeOf(name: string): MessageClass {
  const type = (pb as unknown as Record<string, MessageClass | undefined>)[name];
  if (!type) throw new GameError(REFUSED.UNKNOWN, `no such message: ${name}`);
  return type;
}
