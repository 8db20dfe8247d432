import { EventDispatcher } from '#engine/EventDispatcher';
import { encodeFrame, readFrames } from '#proto/frame';

/**
 * Milliseconds without a message after which the server counts as silent. The client sends a heartbeat every 40
 * seconds, or once a minute while the page is hidden, and the server always replies.
 */
const MAX_SILENCE = 70000;

/**
 * The socket to the game server, which sends and receives frames. Fires `open`, `close`, `error` and `message`. Also
 * fires `back` when a message arrives after a long silence, with the length of the silence in milliseconds.
 */
export class VelaWebSocket extends EventDispatcher {
  private connected = false;
  private seq = 0;
  private address = '';
  private uid = 0;
  private socket?: WebSocket;
  /** Whether the socket was opened by `connectEarly` and is not used yet. */
  private isEarly = false;
  /** When the last message arrived. 0 before the first one. */
  private lastMessageAt = 0;
  /** Whether a message has arrived on the current connection. */
  private hasReceived = false;

  get isConnected(): boolean {
    return this.connected;
  }

  /**
   * Milliseconds since the last message, if the connection was lost or the device was asleep. 0 while messages arrive
   * normally.
   */
  get silence(): number {
    const silence = Date.now() - this.lastMessageAt;
    const isNormal = this.hasReceived && silence < MAX_SILENCE;
    return isNormal || this.lastMessageAt === 0 ? 0 : silence;
  }

  /** Sequence number of the next frame. */
  get nextSeq(): number {
    return this.seq + 1;
  }

  /**
   * Opens the socket before the player is known. The next `connect` to this address then uses it. Each call opens a new
   * one: if the player has to sign in again, the network may have changed, and the old connection may be dead.
   */
  connectEarly(address: string): void {
    this.socket?.close();
    this.address = address;
    this.reconnect();
    this.isEarly = true;
  }

  connect(address: string, uid: number): void {
    const isReady = this.isEarly && this.isAlive && address === this.address;
    if (this.isEarly && !isReady) this.socket?.close();
    this.isEarly = false;
    this.address = address;
    this.uid = uid;
    if (!isReady) this.reconnect();
    else if (this.connected) this.event('open');
  }

  /** Whether the socket is open, or is opening. */
  private get isAlive(): boolean {
    return this.socket !== undefined && this.socket.readyState <= WebSocket.OPEN;
  }

  reconnect(): void {
    this.connected = this.hasReceived = false;
    // Browsers open only one socket to a server at a time, so an attempt that hangs would delay the new one.
    if (this.socket?.readyState === WebSocket.CONNECTING) this.socket.close();
    const socket = new WebSocket(this.address);
    socket.binaryType = 'arraybuffer';
    this.socket = socket;
    // An old socket may still report that it has closed. Only events of the current one count.
    socket.onopen = () => this.socket === socket && this.onOpen();
    socket.onclose = (event) => this.socket === socket && this.onClose(event);
    socket.onerror = (event) => this.socket === socket && this.onError(event);
    socket.onmessage = (event) => this.socket === socket && this.onMessage(event);
  }

  close(): void {
    this.socket?.close();
  }

  /** Closes a dead connection at once. The browser would wait a minute for the server to confirm the close. */
  closeAtOnce(): void {
    const { socket } = this;
    this.socket = undefined;
    socket?.close();
    this.onClose();
  }

  /** Returns 0 if the frame could not be sent. */
  send(cmd: string, body: Uint8Array): 0 | undefined {
    if (!this.connected || !this.socket || !this.isAlive) return 0;
    this.seq++;
    this.socket.send(encodeFrame({ cmd, type: 0, seq: this.seq, ret: 0, uid: this.uid }, body));
  }

  private onOpen(): void {
    this.connected = true;
    this.event('open');
  }

  private onClose(event?: CloseEvent): void {
    this.connected = this.hasReceived = false;
    this.event('close', event);
  }

  private onError(event: Event): void {
    this.connected = false;
    this.event('error', event);
  }

  private onMessage(event: MessageEvent<ArrayBuffer>): void {
    const { silence } = this;
    this.lastMessageAt = Date.now();
    this.hasReceived = true;
    if (silence > 0) this.event('back', silence);
    const onBroken = (reason: string) => console.error(`broken frame dropped: ${reason}`);
    for (const frame of readFrames(new Uint8Array(event.data), onBroken)) this.event('message', frame);
  }
}
