import type { WebSocket } from 'ws';
import { encodeFrame } from '#proto/frame';
import type { GameError } from './GameError';

interface ProtocolType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
}

/** One client's socket. It belongs to nobody until an entry request has proved who it is. */
export class Connection {
  /** The player who entered through this connection, 0 before. */
  uid = 0;

  constructor(private readonly socket: WebSocket) {}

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

  private write(cmd: string, seq: number, ret: number, body: Uint8Array): void {
    if (this.socket.readyState === this.socket.OPEN) {
      this.socket.send(encodeFrame({ cmd, type: 0, seq, ret, uid: this.uid }, body));
    }
  }
}
