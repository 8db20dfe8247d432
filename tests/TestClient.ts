import { once } from 'node:events';
import { WebSocket } from 'ws';
import { pb, type Requests } from '#pb';
import type { Fields } from '#proto/fields';
import { encodeFrame, type Frame, readFrames } from '#proto/frame';
import { ENTRANCES } from '#rules/serverStatus';

const types = pb as unknown as Record<string, { encode(fields: object): { finish(): Uint8Array } }>;

/** A client without a page: it only sends and receives messages. */
export class TestClient {
  /** The names of all push messages received. */
  readonly pushed: string[] = [];
  /** Called for each push message. */
  onPush: (frame: Frame) => void = () => {};
  private readonly waiting = new Map<number, { resolve(reply: Frame): void; reject(error: Error): void }>();
  private seq = 0;

  private constructor(readonly socket: WebSocket) {
    socket.on('message', (bytes: Buffer) => {
      for (const frame of readFrames(bytes, console.error)) {
        const { seq, cmd } = frame.head;
        if (seq === 0) {
          this.pushed.push(cmd);
          this.onPush(frame);
        }
        this.waiting.get(seq)?.resolve(frame);
        this.waiting.delete(seq);
      }
    });
    socket.on('error', () => {});
    socket.on('close', () => {
      for (const { reject } of this.waiting.values()) reject(new Error('the connection was closed'));
    });
  }

  static async connect(port: number): Promise<TestClient> {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/game`);
    await once(socket, 'open');
    return new TestClient(socket);
  }

  static async enter(port: number, token: string, onlineId = ENTRANCES[0]): Promise<TestClient> {
    const client = await TestClient.connect(port);
    await client.get('gateway_enter_server', { token, onlineId });
    return client;
  }

  /** Sends a request and returns the frame of the reply, which can be an error. */
  ask(cmd: string, fields: object = {}): Promise<Frame> {
    return new Promise((resolve, reject) => {
      const seq = this.tell(cmd, fields, (error) => error && reject(error));
      this.waiting.set(seq, { resolve, reject });
    });
  }

  /** Sends a request without waiting for the reply. Returns its number. */
  tell(cmd: string, fields: object = {}, onSent?: (error?: Error) => void): number {
    const seq = ++this.seq;
    this.socket.send(request(cmd, fields, seq), onSent);
    return seq;
  }

  /** Sends a request and returns the decoded reply. Throws if the server refuses. */
  async get<Name extends keyof Requests>(
    cmd: Name,
    fields: Fields<Requests[Name][0]> = {},
  ): Promise<Requests[Name][1]> {
    const reply = await this.ask(cmd, fields);
    if (reply.head.ret !== 0) throw new Error(`${cmd} was refused: ${Buffer.from(reply.body)}`);
    return decoded(reply) as Requests[Name][1];
  }
}

/** Encodes a request. */
export function request(cmd: string, fields: object, seq = 1): Uint8Array {
  const body = types[`cs_${cmd}`].encode(fields).finish();
  return encodeFrame({ cmd, type: 0, seq, ret: 0, uid: 0 }, body);
}

export function decoded({ head, body }: Frame): object {
  return (pb as unknown as Record<string, { decode(body: Uint8Array): object }>)[`sc_${head.cmd}`].decode(
    body,
  );
}
