import type { WebSocket } from 'ws';
import { encodeFrame } from '#proto/frame';
import { Change } from './Change';
import type { GameError } from './GameError';
import type { Hearing } from './Hearing';
import { Lane, type Lanes } from './Lanes';
import { Outbox } from './Outbox';
import { Pulse } from './Pulse';

interface ProtocolType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
}

const MOST_NONSENSE = 10;
/** More than a client usually says at once. The rest waits on its side of the line, and fills no memory here. */
const MOST_WAITING = 20;
/** On a slow line a player may be so far behind. */
const MOST_UNSENT_BYTES = 8_000_000;
/** All others are told little, and many could come to fill the memory. */
const MOST_UNSENT_TO_STRANGERS = 100_000;

/** A message as it is sent unasked: the same bytes for all who hear it. */
export const noticeOf = (message: object): Uint8Array => frameOf(message, 0, 0);

function frameOf(message: object, seq: number, uid: number): Uint8Array {
  const type = (message as { $type: ProtocolType }).$type;
  const head = { cmd: type.name.replace('sc_', ''), type: 0, seq, ret: 0, uid };
  return encodeFrame(head, type.encode(message).finish());
}

/** One client's socket. It belongs to nobody until an entry request has proved who it is. */
export class Connection {
  readonly pulse: Pulse;
  readonly lane: Lane;
  private readonly outbox: Outbox;
  private entered = 0;
  private nonsense = 0;

  /** `byUid` holds the one connection of everybody who has entered. */
  constructor(
    private readonly socket: WebSocket,
    private readonly byUid: Map<number, Connection>,
    private readonly lanes: Lanes,
    private readonly hearing: Hearing,
  ) {
    this.lane = new Lane(lanes.shareOf(0));
    this.pulse = new Pulse(socket);
    this.outbox = new Outbox(socket, MOST_UNSENT_TO_STRANGERS);
  }

  /** The player who entered through this connection, 0 before. */
  get uid(): number {
    return this.entered;
  }

  set uid(uid: number) {
    const before = this.entered;
    const other = this.byUid.get(uid);
    this.belongTo(uid);
    Change.onUndo(() => {
      this.belongTo(before);
      if (other) this.byUid.set(uid, other);
    });
    if (other && other !== this) Change.whenKept(() => other.giveWayTo(this));
  }

  /** Whether a player has entered here, and nowhere else since. */
  get isCurrent(): boolean {
    return this.byUid.get(this.entered) === this;
  }

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  pause(): void {
    this.socket.pause();
  }

  /** Whoever has asked for much is heard again once that is done. */
  resume(): void {
    if (this.lane.waiting.length < MOST_WAITING) this.socket.resume();
  }

  /** Does what the client asks for when its turn comes, and goes on at the next while that gives true. */
  inTurn(work: () => unknown): void {
    const { socket, lane } = this;
    this.lanes.add(lane, () => {
      // Those who have left would come first, since they say nothing.
      if (this.isOpen && socket.isPaused && lane.waiting.length === 0) this.hearing.rest(this);
      return work();
    });
    if (lane.waiting.length >= MOST_WAITING) socket.pause();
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
    // The player's leaving waits behind what was asked before the line broke.
    if (!this.isOpen) return;
    this.lane.waiting.length = 0;
    this.outbox.flush();
    this.socket.terminate();
  }

  /** What was asked here before is still done, and ahead of what is asked there: else a broken line would lose it. */
  private giveWayTo(next: Connection): void {
    const uid = this.entered;
    this.belongTo(0);
    // One player could leave any number of them behind, each with all that it has not taken.
    this.outbox.flush();
    for (const work of this.lane.waiting.splice(0))
      this.lanes.add(next.lane, () => {
        this.entered = uid;
        const isUnfinished = work();
        this.entered = 0;
        return isUnfinished;
      });
  }

  private belongTo(uid: number): void {
    if (this.isCurrent) this.byUid.delete(this.entered);
    this.entered = uid;
    this.lane.share = this.lanes.shareOf(uid);
    this.outbox.mostUnsent = uid ? MOST_UNSENT_BYTES : MOST_UNSENT_TO_STRANGERS;
    if (uid) this.byUid.set(uid, this);
  }

  /** Nobody hears of what may still be undone. */
  private send(frame: Uint8Array): void {
    Change.whenKept(() => this.outbox.send(frame));
  }
}
