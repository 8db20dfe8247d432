import type { WebSocket } from 'ws';
import { encodeFrame } from '#proto/frame';
import { Change } from './Change';
import type { GameError } from './GameError';
import type { Hearing, Speaker } from './Hearing';
import type { Lane, Lanes } from './Lanes';
import { Outbox } from './Outbox';
import { Pulse } from './Pulse';

interface ProtocolType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
}

const MOST_NONSENSE = 10;
/** What a request takes here beside its own bytes. */
const REQUEST_SIZE = 1000;
/** More than a client usually says at once. The rest waits on its side of the line, and fills no memory here. */
const MUCH_WAITING = 20 * REQUEST_SIZE;
/**
 * Two hundred requests, or a hundred beside one that lays out a full garden anew. Nobody who plays has so many of them
 * waiting, and whoever leaves them behind keeps the server busy.
 */
const MOST_WAITING = 250_000;
/** Who has not entered has little to ask, and many could come to fill the memory. */
const MOST_OF_STRANGERS = 100_000;
/** On a slow line a player may be so far behind. */
const MOST_UNSENT_BYTES = 8_000_000;
/** All others are told little. */
const MOST_UNSENT_TO_STRANGERS = 100_000;

/** Who asks for something. */
export interface Asker {
  readonly connection: Connection;
  /** The player who had entered there when it was asked, 0 before. Another connection may have come since. */
  readonly uid: number;
}

/** A message as it is sent unasked: the same bytes for all who hear it. */
export const noticeOf = (message: object): Uint8Array => frameOf(message, 0, 0);

function frameOf(message: object, seq: number, uid: number): Uint8Array {
  const type = (message as { $type: ProtocolType }).$type;
  const head = { cmd: type.name.replace('sc_', ''), type: 0, seq, ret: 0, uid };
  return encodeFrame(head, type.encode(message).finish());
}

/** One client's socket, with limits on what waits there. It belongs to nobody until an entry request has proved who it is. */
export class Connection {
  readonly pulse: Pulse;
  private readonly outbox: Outbox;
  /** For what is asked here while the connection belongs to nobody. */
  private readonly ownLane: Lane;
  /** How much room that takes which was asked here, and waits. */
  private waiting = 0;
  private entered = 0;
  private nonsense = 0;
  /** It is closed from here, and heard no more. */
  isShut = false;

  /** `speaker` brings what the socket hears; `byUid` holds the one connection of everybody who has entered. */
  constructor(
    private readonly socket: WebSocket,
    private readonly speaker: Speaker,
    private readonly byUid: Map<number, Connection>,
    private readonly lanes: Lanes,
    private readonly hearing: Hearing,
  ) {
    speaker.isReady = () => this.waiting < MUCH_WAITING;
    speaker.isPlayer = () => this.uid > 0;
    this.ownLane = lanes.newForStranger();
    this.pulse = new Pulse(socket);
    this.outbox = new Outbox(socket, () => (this.uid ? MOST_UNSENT_BYTES : MOST_UNSENT_TO_STRANGERS));
  }

  /** The player who has entered here, and nowhere else since; else 0. */
  get uid(): number {
    return this.byUid.get(this.entered) === this ? this.entered : 0;
  }

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Makes it the connection of a player who has no other. */
  enter(uid: number): void {
    if (this.uid === uid) return;
    const { byUid, entered } = this;
    this.entered = uid;
    byUid.set(uid, this);
    Change.onUndo(() => {
      this.entered = entered;
      byUid.delete(uid);
    });
    Change.whenKept(() => {
      if (this.hasRoom(this.ownLane.size)) this.lanes.letIn(this.ownLane, this.lane);
    });
  }

  /** From now on it belongs to nobody. */
  leave(): void {
    const { byUid, uid } = this;
    // What has arrived was asked before.
    this.speaker.speak();
    byUid.delete(uid);
    Change.onUndo(() => byUid.set(uid, this));
    // One player could leave any number of them behind, each with all that it has not taken.
    Change.whenKept(() => this.outbox.flush());
  }

  /**
   * Answers a request when its turn comes, as whoever had entered here when it was asked. It waits with that player,
   * whichever connections have brought the others: a line that breaks loses none, and none is overtaken on the next.
   */
  ask(bytes: number, answer: (uid: number) => void): void {
    const { lane } = this;
    const size = REQUEST_SIZE + bytes;
    if (!this.hasRoom(size)) return;
    this.waiting += size;
    this.speaker.said += REQUEST_SIZE;
    this.lanes.add(
      lane,
      (uid) => {
        const wasReady = this.speaker.isReady();
        this.waiting -= size;
        if (!wasReady && this.speaker.isReady()) this.hearing.hear(this.speaker);
        // An entry whose line has broken would shut out a player who is back already.
        if (uid || this.isOpen) answer(uid);
      },
      size,
    );
  }

  /** Does the last thing here, behind all that a player has asked for. Of a stranger who has left nothing is done. */
  end(work: () => void): void {
    this.ownLane.clear();
    this.lanes.end(this.lane, work);
  }

  /** Counts something that could not be decoded. Who keeps sending such is no client. */
  heardNonsense(): void {
    if (++this.nonsense >= MOST_NONSENSE) this.close();
  }

  reply(message: object, seq: number): void {
    this.send(frameOf(message, seq, this.uid));
  }

  /** Tells what `noticeOf` made of a message, once the change that it tells of is kept. */
  notify(notice: Uint8Array, subject?: string): void {
    this.outbox.gather(notice, subject);
  }

  refuse(cmd: string, seq: number, error: Pick<GameError, 'id' | 'desc'>): void {
    const body = new TextEncoder().encode(JSON.stringify({ id: error.id, desc: error.desc }));
    this.send(encodeFrame({ cmd, type: 0, seq, ret: -1, uid: this.uid }, body));
  }

  close(): void {
    this.isShut = true;
    this.outbox.flush();
    this.socket.terminate();
  }

  private get lane(): Lane {
    return this.uid ? this.lanes.ofPlayer(this.uid) : this.ownLane;
  }

  /** For what else is to wait. Whoever has too much waiting is shut out. */
  private hasRoom(size: number): boolean {
    const { lane } = this;
    const isEnough = lane.size + size <= (lane.uid ? MOST_WAITING : MOST_OF_STRANGERS);
    if (!isEnough) this.close();
    return isEnough;
  }

  /** Nobody hears of what may still be undone. */
  private send(frame: Uint8Array): void {
    Change.whenKept(() => this.outbox.send(frame));
  }
}
