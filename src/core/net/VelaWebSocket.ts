import { EventDispatcher } from '#engine/EventDispatcher';
import { encodeFrame, readFrames } from '#proto/frame';

/** A server that is asked every 40 seconds, by a hidden page every minute, is never silent for so many milliseconds. */
const LONGEST_PAUSE = 70000;

/**
 * The one socket to the game server: frames out and in. Fires open, close, error and message, and back when the server
 * is heard again after a silence of so many milliseconds.
 */
export class VelaWebSocket extends EventDispatcher {
  private connected = false;
  private seq = 0;
  private address = '';
  private uid = 0;
  private socket?: WebSocket;
  /** 0 before the server has ever spoken. */
  private heardAt = 0;
  /** The server has spoken on this connection. */
  private isInTouch = false;

  get isConnected(): boolean {
    return this.connected;
  }

  /** How long the server has been away or the page asleep, 0 while they are in touch. */
  get silence(): number {
    const silence = Date.now() - this.heardAt;
    const isUsual = this.isInTouch && silence < LONGEST_PAUSE;
    return isUsual || this.heardAt === 0 ? 0 : silence;
  }

  /** The number that the next frame sent will carry. */
  get nextSeq(): number {
    return this.seq + 1;
  }

  connect(address: string, uid: number): void {
    this.address = address;
    this.uid = uid;
    this.reconnect();
  }

  reconnect(): void {
    this.connected = this.isInTouch = false;
    // An attempt that hangs would hold up the next one, since browsers open one socket to a place at a time.
    if (this.socket?.readyState === WebSocket.CONNECTING) this.socket.close();
    const socket = new WebSocket(this.address);
    socket.binaryType = 'arraybuffer';
    this.socket = socket;
    // An old socket may still report its end; only the current one is heard.
    socket.onopen = () => this.socket === socket && this.onOpen();
    socket.onclose = (event) => this.socket === socket && this.onClose(event);
    socket.onerror = (event) => this.socket === socket && this.onError(event);
    socket.onmessage = (event) => this.socket === socket && this.onMessage(event);
  }

  close(): void {
    this.socket?.close();
  }

  /** Closes a line that is dead: the browser would wait a minute for the server to say goodbye. */
  giveUp(): void {
    const { socket } = this;
    this.socket = undefined;
    socket?.close();
    this.onClose();
  }

  /** Gives 0 when the frame could not be sent. */
  send(cmd: string, body: Uint8Array): 0 | undefined {
    if (!this.connected || !this.socket || this.socket.readyState > WebSocket.OPEN) return 0;
    this.seq++;
    this.socket.send(encodeFrame({ cmd, type: 0, seq: this.seq, ret: 0, uid: this.uid }, body));
  }

  private onOpen(): void {
    this.connected = true;
    this.event('open');
  }

  private onClose(event?: CloseEvent): void {
    this.connected = this.isInTouch = false;
    this.event('close', event);
  }

  private onError(event: Event): void {
    this.connected = false;
    this.event('error', event);
  }

  private onMessage(event: MessageEvent<ArrayBuffer>): void {
    const { silence } = this;
    this.heardAt = Date.now();
    this.isInTouch = true;
    if (silence > 0) this.event('back', silence);
    const onBroken = (reason: string) => console.error(`broken frame dropped: ${reason}`);
    for (const frame of readFrames(new Uint8Array(event.data), onBroken)) this.event('message', frame);
  }
}
