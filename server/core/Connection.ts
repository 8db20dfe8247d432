import type { WebSocket } from 'ws';
import { encodeFrame } from '#proto/frame';
import { Change } from './Change';
import type { GameError } from './GameError';
import { Pulse } from './Pulse';

interface ProtocolType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
}

/** Who lets this much wait does not listen. */
const MOST_UNSENT_BYTES = 8_000_000;
const MOST_NONSENSE = 10;

/** One client's socket. It belongs to nobody until an entry request has proved who it is. */
export class Connection {
  readonly pulse: Pulse;
  private entered = 0;
  private nonsense = 0;

  /** `byUid` holds the one connection of everybody who has entered. */
  constructor(
    private readonly socket: WebSocket,
    private readonly byUid: Map<number, Connection>,
  ) {
    this.pulse = new Pulse(socket);
  }

  /** The player who entered through this connection, 0 before. */
  get uid(): number {
    return this.entered;
  }

  set uid(uid: number) {
    const before = this.entered;
    this.belongTo(uid);
    Change.onUndo(() => this.belongTo(before));
  }

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Counts something that could not be decoded. Who keeps sending such is no client. */
  heardNonsense(): void {
    if (++this.nonsense >= MOST_NONSENSE) this.close();
  }

  reply(message: object, seq: number): void {
    const type = (message as { $type: ProtocolType }).$type;
    this.write(type.name.replace('sc_', ''), seq, 0, type.encode(message).finish());
  }

  push(message: object): void {
    this.reply(message, 0);
  }

  refuse(cmd: string, seq: number, error: Pick<GameError, 'id' | 'desc'>): void {
    const body = new TextEncoder().encode(JSON.stringify({ id: error.id, desc: error.desc }));
    this.write(cmd, seq, -1, body);
  }

  close(): void {
    this.socket.terminate();
  }

  private belongTo(uid: number): void {
    if (this.byUid.get(this.entered) === this) this.byUid.delete(this.entered);
    this.entered = uid;
    if (uid) this.byUid.set(uid, this);
  }

  /** Nobody hears of what may still be undone. */
  private write(cmd: string, seq: number, ret: number, body: Uint8Array): void {
    const frame = encodeFrame({ cmd, type: 0, seq, ret, uid: this.uid }, body);
    Change.whenKept(() => {
      if (this.socket.bufferedAmount > MOST_UNSENT_BYTES) this.close();
      else if (this.isOpen) this.socket.send(frame);
    });
  }
}
