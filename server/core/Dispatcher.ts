import { pb } from '#pb';
import { readFrames } from '#proto/frame';
import { report } from '../../base/report';
import type { Connection, Requester } from './Connection';
import type { Feature } from './feature';
import { GameError, REFUSED } from './GameError';
import { mergeHandlers } from './loadFeatures';
import type { RequestInterceptor } from './RequestInterceptor';
import { StoreError } from './StoreError';
import { Transaction } from './Transaction';
import type { World } from './World';

type AnyHandler = (world: World, who: unknown, request: object) => object | undefined;
interface MessageClass {
  new (fields?: object): object;
  decode(bytes: Uint8Array): object;
}

interface Request {
  cmd: string;
  seq: number;
  /** The player id that the client claims to have. */
  claimedUid: number;
  body: Uint8Array;
}

/**
 * Limits on the size of a request, and on the number of requests (`MAX_FRAMES`) in one socket message. Clients need far
 * less. Larger requests would make other players wait.
 */
export const MAX_LIST_LENGTH = 500;
const MAX_TEXT_LENGTH = 500;
const MAX_REQUEST_BYTES = 140_000;
const MAX_FRAMES = 10;

/** Decodes requests, calls the handler of each, and sends the reply. */
export class Dispatcher {
  private readonly handlers: Map<string, AnyHandler>;
  /** Handlers that also answer clients without a player, such as the handler of the request to enter the game. */
  private readonly entryHandlers: Set<AnyHandler>;
  private readonly longestLists = new Map<string, number>();

  constructor(
    private readonly world: World,
    features: readonly Feature[],
    private readonly interceptor?: RequestInterceptor,
  ) {
    this.handlers = mergeHandlers(features.flatMap(({ entry, handlers }) => [entry, handlers]));
    this.entryHandlers = new Set(features.flatMap(({ entry }) => Object.values(entry ?? {}) as AnyHandler[]));
    for (const { longestLists = {} } of features)
      for (const [name, length] of Object.entries(longestLists)) this.longestLists.set(name, length);
  }

  /** Splits a socket message into frames, and queues each frame as a request. */
  receive(connection: Connection, message: Buffer): void {
    if (connection.isClosed) return;
    // Copies the message. Otherwise, a short message in the queue would keep the whole network buffer in memory.
    const bytes = Buffer.from(message);
    let framesLeft = MAX_FRAMES;
    if (bytes.length === 0) connection.countInvalidMessage();
    for (const { head, body } of readFrames(bytes, () => connection.countInvalidMessage())) {
      if (framesLeft-- === 0) {
        connection.close();
        return;
      }
      const { cmd, seq, uid: claimedUid } = head;
      connection.enqueue(body.length, (uid) =>
        this.answer({ connection, uid }, { cmd, seq, claimedUid, body }),
      );
    }
  }

  private answer(asker: Requester, { cmd, seq, claimedUid, body }: Request): void {
    const { connection } = asker;
    const refuseOnError = (work: () => void) => {
      try {
        work();
      } catch (error) {
        connection.refuse(cmd, seq, refusalOf(cmd, error));
      }
    };
    refuseOnError(() => {
      const uid = asker.uid || claimedUid;
      const { fail, dropsReply, closesConnection, delay } = this.interceptor?.take(uid, cmd) ?? {};
      const request = decode(connection, cmd, body, this.longestLists.get(cmd) ?? MAX_LIST_LENGTH);
      this.interceptor?.note(uid, cmd, request);
      const answerNow = () => {
        if (fail) throw new GameError(fail.id, fail.desc);
        this.world.runTransaction(() => {
          const message = this.handle(asker, cmd, request);
          // Runs the work that `Transaction.beforeCommit` has collected. Its push messages are then sent before the
          // reply.
          Transaction.runBeforeCommit();
          if (closesConnection) connection.close();
          else if (!dropsReply) connection.reply(message, seq);
        });
      };
      if (delay) void delay().then(() => refuseOnError(answerNow));
      else answerNow();
    });
  }

  private handle(asker: Requester, cmd: string, request: object): object {
    const replyType = typeOf(`sc_${cmd}`);
    const handler = this.handlers.get(cmd);
    if (!handler) throw new GameError(REFUSED.UNKNOWN, `${cmd} is not answered yet`);
    if (this.entryHandlers.has(handler)) return new replyType(handler(this.world, asker, request));
    if (!this.world.isOnline(asker.uid)) throw new GameError(REFUSED.UNKNOWN, 'enter a server first');
    return new replyType(handler(this.world, this.world.player(asker.uid), request));
  }
}

function decode(connection: Connection, cmd: string, body: Uint8Array, longestList: number): object {
  const tooLarge = () => new GameError(REFUSED.UNKNOWN, 'the request is too large');
  if (body.length > MAX_REQUEST_BYTES) throw tooLarge();
  let request: object;
  try {
    request = typeOf(`cs_${cmd}`).decode(body);
  } catch (error) {
    connection.countInvalidMessage();
    throw error instanceof GameError ? error : new GameError(REFUSED.UNKNOWN, 'the request cannot be read');
  }
  if (hasLongPart(request, longestList)) throw tooLarge();
  return request;
}

function hasLongPart(value: unknown, longestList: number): boolean {
  if (typeof value === 'string') return value.length > MAX_TEXT_LENGTH;
  if (typeof value !== 'object' || value === null || value instanceof Uint8Array) return false;
  const isLong = Array.isArray(value) && value.length > longestList;
  return isLong || Object.values(value).some((each) => hasLongPart(each, longestList));
}

/** Returns the error for the client. Details of unexpected errors only go to the server's log. */
function refusalOf(cmd: string, error: unknown): GameError {
  if (error instanceof GameError) return error;
  report(cmd, error);
  return error instanceof StoreError
    ? new GameError(REFUSED.AS_TOLD, '服务器暂时无法保存，请稍后再试')
    : new GameError(REFUSED.UNKNOWN, 'the server failed');
}

function typeOf(name: string): MessageClass {
  const type = (pb as unknown as Record<string, MessageClass | undefined>)[name];
  if (!type) throw new GameError(REFUSED.UNKNOWN, `no such message: ${name}`);
  return type;
}
