import type { WebSocket } from 'ws';
import { encodeFrame } from '#proto/frame';
import type { FairReader, ReadSource } from './FairReader';
import type { FairScheduler, RequestQueue } from './FairScheduler';
import type { GameError } from './GameError';
import { Heartbeat } from './Heartbeat';
import { Outbox } from './Outbox';
import { Transaction } from './Transaction';

interface ProtocolType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
}

const MAX_INVALID_MESSAGES = 10;
/** Estimated memory for a waiting request, in addition to its own bytes. */
const REQUEST_OVERHEAD = 1000;
/**
 * Size of the waiting requests at which the server stops reading the socket. Further requests then wait at the client
 * (backpressure). Clients usually send less at once.
 */
const READ_PAUSE_BYTES = 20 * REQUEST_OVERHEAD;
/**
 * Limit on the size of a player's waiting requests. There is room for some 250 small requests, or for 100 and one that
 * rearranges a full garden. Above the limit, the connection is closed. Normal clients never reach it.
 */
const MAX_QUEUE_BYTES = 250_000;
/** Smaller limit on waiting requests, for connections without a player. Many of them could fill the memory. */
const MAX_QUEUE_BYTES_ANONYMOUS = 100_000;
/** Limit on bytes that wait to be sent. Above it, the player is disconnected. Slow connections can come close to it. */
const MAX_UNSENT_BYTES = 8_000_000;
/** Smaller limit on unsent bytes, for connections without a player. The server sends little over them. */
const MAX_UNSENT_BYTES_ANONYMOUS = 100_000;

/** The sender of a request. */
export interface Requester {
  readonly connection: Connection;
  /**
   * Id of the player who had entered the game when the request arrived, or 0. The player may have reconnected since.
   */
  readonly uid: number;
}

/** Encodes a push message, once for all who receive it. */
export const encodeNotice = (message: object): Uint8Array => frameOf(message, 0, 0);

function frameOf(message: object, seq: number, uid: number): Uint8Array {
  const type = (message as { $type: ProtocolType }).$type;
  const head = { cmd: type.name.replace('sc_', ''), type: 0, seq, ret: 0, uid };
  return encodeFrame(head, type.encode(message).finish());
}

/** One client's socket, with limits on its queues. It belongs to no player until the client has entered the game. */
export class Connection {
  readonly heartbeat: Heartbeat;
  private readonly outbox: Outbox;
  /** The queue for requests that come before a player has entered. */
  private readonly anonymousQueue: RequestQueue;
  /** Estimated memory of the waiting requests that came over this connection. */
  private unansweredBytes = 0;
  private entered = 0;
  private invalidMessages = 0;
  /** Whether the server has closed the connection. Messages that still arrive are ignored. */
  isClosed = false;

  /** `source` reads the socket; `byUid` maps each player who has entered to their only connection. */
  constructor(
    private readonly socket: WebSocket,
    private readonly source: ReadSource,
    private readonly byUid: Map<number, Connection>,
    private readonly scheduler: FairScheduler,
    private readonly reader: FairReader,
  ) {
    source.isReady = () => this.unansweredBytes < READ_PAUSE_BYTES;
    source.isPlayer = () => this.uid > 0;
    this.anonymousQueue = scheduler.newAnonymousQueue();
    this.heartbeat = new Heartbeat(socket);
    this.outbox = new Outbox(socket, () => (this.uid ? MAX_UNSENT_BYTES : MAX_UNSENT_BYTES_ANONYMOUS));
  }

  /**
   * Id of the player who uses this connection, or 0. It becomes 0 when the player enters the game over another
   * connection.
   */
  get uid(): number {
    return this.byUid.get(this.entered) === this ? this.entered : 0;
  }

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Makes this the player's connection. The caller must first release the player's earlier connection with `leave`. */
  enter(uid: number): void {
    if (this.uid === uid) return;
    const { byUid, entered } = this;
    this.entered = uid;
    byUid.set(uid, this);
    Transaction.onRollback(() => {
      this.entered = entered;
      byUid.delete(uid);
    });
    Transaction.afterCommit(() => {
      if (this.checkRoom(this.anonymousQueue.size))
        this.scheduler.moveToPlayer(this.anonymousQueue, this.queue);
    });
  }

  /** Releases the connection from its player. The socket stays open. */
  leave(): void {
    const { byUid, uid } = this;
    // Reads requests that have already arrived, since they still belong to the player.
    this.source.read();
    byUid.delete(uid);
    Transaction.onRollback(() => byUid.set(uid, this));
    // Connections without a player have a smaller limit on unsent bytes. `flush` closes this connection if it is above
    // that limit. Otherwise, one player could leave many connections with full buffers behind.
    Transaction.afterCommit(() => this.outbox.flush());
  }

  /**
   * Queues a request, to be answered for the player who had entered when it arrived. The queue belongs to the player,
   * not to the connection. So after a reconnect, no request is lost or overtaken by a newer one.
   */
  enqueue(bytes: number, answer: (uid: number) => void): void {
    const { queue } = this;
    const size = REQUEST_OVERHEAD + bytes;
    if (!this.checkRoom(size)) return;
    this.unansweredBytes += size;
    this.source.bytesUsed += REQUEST_OVERHEAD;
    this.scheduler.add(
      queue,
      (uid) => {
        const wasReady = this.source.isReady();
        this.unansweredBytes -= size;
        if (!wasReady && this.source.isReady()) this.reader.schedule(this.source);
        // After the socket has closed, requests without a player are dropped. An old request to enter the game would
        // disconnect a player who has already reconnected.
        if (uid || this.isOpen) answer(uid);
      },
      size,
    );
  }

  /** Runs `work` after the player's waiting requests. Requests that came before a player had entered are dropped. */
  enqueueLast(work: () => void): void {
    this.anonymousQueue.clear();
    this.scheduler.addLast(this.queue, work);
  }

  /** Counts a message that could not be decoded. After `MAX_INVALID_MESSAGES` the connection is closed. */
  countInvalidMessage(): void {
    if (++this.invalidMessages >= MAX_INVALID_MESSAGES) this.close();
  }

  reply(message: object, seq: number): void {
    this.send(frameOf(message, seq, this.uid));
  }

  /**
   * Sends a push message encoded by `encodeNotice`. Call this only after the transaction is saved, because a sent
   * message cannot be undone.
   */
  notify(notice: Uint8Array, subject?: string): void {
    this.outbox.sendSoon(notice, subject);
  }

  refuse(cmd: string, seq: number, error: Pick<GameError, 'id' | 'desc'>): void {
    const body = new TextEncoder().encode(JSON.stringify({ id: error.id, desc: error.desc }));
    this.send(encodeFrame({ cmd, type: 0, seq, ret: -1, uid: this.uid }, body));
  }

  close(): void {
    this.isClosed = true;
    this.outbox.flush();
    this.socket.terminate();
  }

  private get queue(): RequestQueue {
    return this.uid ? this.scheduler.ofPlayer(this.uid) : this.anonymousQueue;
  }

  /** Whether a request of this size may still wait. If not, the connection is closed. */
  private checkRoom(size: number): boolean {
    const { queue } = this;
    const isEnough = queue.size + size <= (queue.uid ? MAX_QUEUE_BYTES : MAX_QUEUE_BYTES_ANONYMOUS);
    if (!isEnough) this.close();
    return isEnough;
  }

  /** Sends a frame after the transaction is saved. Until then, the transaction may be undone. */
  private send(frame: Uint8Array): void {
    Transaction.afterCommit(() => this.outbox.send(frame));
  }
}
