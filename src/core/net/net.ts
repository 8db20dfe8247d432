import type { Handler } from '#engine/EventDispatcher';
import { runSafely } from '#engine/runSafely';
import { pb } from '#pb';
import type { Frame } from '#proto/frame';
import { onCleanup } from '../base/lifetime';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { HashMap } from '../util/HashMap';
import { EarlyReplies } from './EarlyReplies';
import type { RequestError } from './ErrorCode';
import { logReceived, logRefused, logSent } from './log';
import { PendingReqItem } from './PendingReqItem';
import { trackPending } from './pendingWork';
import { allowUnhandled } from './rejections';
import { VelaWebSocket } from './VelaWebSocket';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.ERROR_CODE]: [error: RequestError];
    /** A reply has arrived. `since` is when its request was made, in milliseconds. */
    reply_received: [since: number];
    /** The connection was lost before a reply arrived. The server may have carried out the request all the same. */
    reply_lost: [since: number];
    /** A message has arrived after a long silence. `silence` is its length in milliseconds. */
    silence_ended: [silence: number];
  }
}

interface Listener {
  owner: unknown;
  handler: Handler;
}

/** The part of a generated message type that this file uses. */
interface MessageType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
  decode(bytes: Uint8Array): object;
}
type Message = object & { readonly $type?: MessageType };
type MessageClass<M extends object = object> = new (fields?: any) => M;

/** Sequence number of a request that could not be sent. NaN equals no number, so no reply can match it. */
const UNSENT = Number.NaN;
/** Notices that end the game, for example because the player has signed in on another device. They never wait. */
const ENDINGS = ['sc_kick_off_user', 'sc_user_akick_status', 'sc_notify_error'];

const socket = new VelaWebSocket();
const earlyReplies = new EarlyReplies();
const listenHash = new HashMap<Listener[]>();
const promiseHash = new HashMap<PendingReqItem[]>();
let isLossWarningOff = false;
let retriesAll = false;

export function init(): void {
  listenHash.clear();
  promiseHash.clear();
}

/** Starts to open the connection before it is needed, since that takes several round trips. `connect` then uses it. */
export const connectEarly = (address: string): void => socket.connectEarly(address);

/** Opens the connection. Rejects with the browser's event if the socket does not open. */
export async function connect(address: string, uid: number): Promise<void> {
  console.log('connect to ', address);
  try {
    await openSocket(() => socket.connect(address, uid));
    console.log('connect ok');
  } catch (error) {
    console.log('connect error');
    throw error;
  }
}

/** Connects to the same address again. Returns whether the socket has opened. */
export async function reconnect(): Promise<boolean> {
  return openSocket(() => socket.reconnect()).then(
    () => true,
    () => false,
  );
}

export function close(): void {
  socket.close();
}

/** Closes a dead connection at once, without waiting for the server. */
export function closeAtOnce(): void {
  socket.closeAtOnce();
}

/** Sends a message without waiting for a reply. If the server replies, only listeners receive the reply. */
export function send(message: Message): void {
  dispatchSend(message);
}

/**
 * Sets whether all requests are sent again after a lost connection. This is on until the player has entered the game,
 * because until then no request does harm when it arrives twice. Also forgets unused replies of `sendEarly`, because a
 * later request must not get an old one.
 */
export function retryAll(on: boolean): void {
  retriesAll = on;
  const unused = earlyReplies.clear();
  if (unused.length > 0) console.warn('requests that were sent early for nothing:', unused.join());
}

/**
 * Sends requests before their replies are needed, so that the start of the game does not wait for one reply after
 * another. The next `sendAndWait` of an equal request returns the reply to the early one.
 */
export function sendEarly(...messages: object[]): void {
  for (const message of messages) earlyReplies.add(keyOf(message), sendAndWait(message));
}

const keyOf = (message: object) => commandOf(message) + typeOf(message).encode(message).finish();

/**
 * Sends a request and returns its reply. If the server refuses, the player sees the error, unless the request is
 * `silent`. So callers need not handle the rejection. If the connection is lost, the request is sent again on the
 * next one, provided that `shouldRetry` returns true. Screens that open in the meantime wait for the reply, unless
 * the request is silent.
 */
export function sendAndWait<Reply extends object>(
  message: { readonly $reply?: Reply },
  silent = false,
  timeOut = PendingReqItem.defaultTimeOut,
  shouldRetry = () => retriesAll,
): Promise<Reply> {
  const early = earlyReplies.isEmpty ? undefined : earlyReplies.take(keyOf(message));
  if (early) return early as Promise<Reply>;
  let item!: PendingReqItem;
  const seq = sendNumbered(message);
  const cmdName = commandOf(message);
  const reply = new Promise<Reply>((resolve, reject) => {
    item = new PendingReqItem(cmdName, seq, silent, timeOut, resolve, reject);
    item.shouldRetry = shouldRetry;
    item.sendAgain = () => sendNumbered(message);
    item.onOverdue = () => onOverdue(item);
    item.wasDisconnected = Number.isNaN(seq);
    const replyName = cmdName.replace('cs_', 'sc_');
    const waiting = (promiseHash.get(replyName) ?? []).filter((each) => !each.finished);
    promiseHash.add(replyName, [...waiting, item]);
  });
  reply.catch(allowUnhandled);
  return silent ? reply : trackPending(reply);
}

/**
 * Calls the handler for every message of this type that arrives. If the owner is a screen, the handler is removed when
 * the screen closes.
 */
export function listen<M extends object>(
  type: MessageClass<M>,
  owner: unknown,
  handler: (message: M) => unknown,
): void {
  const name = nameOf(type);
  if (name.startsWith('cs_')) {
    console.log(`${name} 监听协议不对，应该是sc_`);
    return;
  }
  const listeners = listenHash.get(name) ?? [];
  if (listeners.some((each) => each.owner === owner && each.handler === handler)) {
    console.warn('有重复监听!');
    return;
  }
  const listener = { owner, handler };
  listenHash.add(name, [...listeners, listener]);
  onCleanup(owner, listener, () => unListen(type, owner, handler));
}

export function unListen<M extends object>(
  type: MessageClass<M>,
  owner: unknown,
  handler: (message: M) => unknown,
): void {
  const name = nameOf(type);
  if (name.startsWith('cs_')) {
    console.log(`${name} 移除监听协议不对，应该是sc_`);
    return;
  }
  const kept = (listenHash.get(name) ?? []).filter(
    (each) => each.owner !== owner || each.handler !== handler,
  );
  if (kept.length > 0) listenHash.add(name, kept);
  else listenHash.remove(name);
}

/** Drops all waiting requests of this type. Their promises never settle. */
export function cancleWait(type: MessageClass): void {
  const name = nameOf(type);
  if (name.startsWith('sc_')) {
    console.log(`${name}只能取消cs_的wait`);
    return;
  }
  for (const item of promiseHash.remove(name.replace('cs_', 'sc_')) ?? []) item.clear();
}

export function pauseAllwait(): void {
  for (const item of waitingRequests()) {
    item.wasDisconnected = true;
    item.pause();
    if (!item.silent) EventManager.event('reply_lost', item.since);
  }
}

/**
 * Continues on a new connection. Sends a request again if its `shouldRetry` returns true. The other requests of the
 * lost connection fail. Returns true if the player has to check whether the server has carried them out.
 */
export function resumeAllWait(): boolean {
  const waiting = waitingRequests();
  const { nextSeq } = socket;
  for (const item of waiting) item.resume();
  const lost = waiting.filter((item) => item.wasDisconnected && (item.isGivenUp || !item.retry()));
  const isUnsure = !isLossWarningOff && lost.some(({ silent, isGivenUp }) => !silent && !isGivenUp);
  for (const item of lost) {
    item.isGivenUp = true;
    // Rejects the request when the next reply arrives. Its caller can then check whether the server has done the
    // work.
    item.testSeq = nextSeq;
  }
  isLossWarningOff = false;
  return isUnsure;
}

/**
 * Turns off the next warning about requests with an unknown result. Call this if the player learns the results in
 * another way.
 */
export function skipLossWarning(): void {
  isLossWarningOff = true;
}

/**
 * Milliseconds that the oldest request has been waiting. Silent requests and those of a lost connection do not count.
 */
export function longestWait(): number {
  const awaited = waitingRequests().filter(({ silent, wasDisconnected }) => !silent && !wasDisconnected);
  return Math.max(0, ...awaited.map(({ since }) => Date.now() - since));
}

function waitingRequests(): PendingReqItem[] {
  return promiseHash.getValues().flatMap((items) => items.filter((item) => !item.finished));
}

/**
 * Milliseconds since the last message, if the connection was lost or the device was asleep. 0 while messages arrive
 * normally.
 */
export function silence(): number {
  return socket.silence;
}

export function getListen(): HashMap<Listener[]> {
  return listenHash;
}

export function alertErrorCode(error: RequestError): void {
  EventManager.event(globalEvent.ERROR_CODE, error);
}

/**
 * Resolves when the socket opens, and rejects when it fails. If another attempt starts in the meantime, its result
 * counts for both.
 */
function openSocket(connectSocket: () => void): Promise<void> {
  return new Promise((resolve, reject) => {
    socket.once('open', socket, resolve);
    socket.once('error', socket, reject);
    socket.once('close', socket, onClose);
    socket.on('message', socket, onFrame);
    socket.on('back', socket, onBack);
    connectSocket();
  });
}

function onBack(silence: number): void {
  EventManager.event('silence_ended', silence);
}

function onClose(): void {
  // Notices get lost while there is no connection, so these replies may be outdated.
  earlyReplies.clear();
  EventManager.event(globalEvent.CONNECT_CLOSE);
  console.warn('断线了');
}

/** Returns the name of a message, which begins with "cs_" or "sc_". */
export function commandOf(message: object): string {
  return typeOf(message).name;
}

function typeOf(message: object): MessageType {
  return (message as Message).$type!;
}

function nameOf(type: MessageClass): string {
  return typeOf(type.prototype).name;
}

/** Sends a message and returns its sequence number, or `UNSENT`. */
function sendNumbered(message: object): number {
  const seq = socket.nextSeq;
  return dispatchSend(message) ? seq : UNSENT;
}

function dispatchSend(message: object): boolean {
  const type = typeOf(message);
  logSent(type.name, message);
  return socket.send(type.name.replace('cs_', ''), type.encode(message).finish()) !== 0;
}

/**
 * Runs when a reply is late, and sends a test request. The server replies in order, so if the test is answered first,
 * the late request has failed. Without a connection, no test is sent, and the late request waits for the next
 * connection.
 */
function onOverdue(item: PendingReqItem): void {
  const testSeq = Number.isNaN(item.seq) ? UNSENT : sendNumbered(new pb.cs_sync_user_online());
  if (!Number.isNaN(testSeq)) item.waitForTest(testSeq, closeAtOnce);
}

function onFrame({ head, body }: Frame): void {
  const name = `sc_${head.cmd}`;
  if (head.ret === -1) handleErrCode(name, head.seq, body);
  else handleMsg(name, head.seq, body);
  for (const item of waitingRequests()) if (head.seq >= item.testSeq) item.onTimeOut();
}

function handleMsg(name: string, seq: number, body: Uint8Array): void {
  let message: object;
  try {
    const messageClass = (pb as unknown as Record<string, MessageClass>)[name];
    message = typeOf(messageClass.prototype).decode(body);
  } catch (error) {
    logRefused(name, `proto解析错误${error}`);
    return;
  }
  logReceived(name, message);
  const awaited = findWaiting(name, seq);
  // Only notices have the number 0. Replies never wait, since those to heartbeats contain the time.
  if (seq === 0 && !ENDINGS.includes(name)) earlyReplies.deliver(() => callListeners(name, message));
  else callListeners(name, message);
  awaited?.complete(message);
  // After a lost connection, the screen that sent the request has closed, so nobody has shown the result.
  if (awaited?.wasDisconnected) EventManager.event('reply_lost', awaited.since);
  else if (awaited) EventManager.event('reply_received', awaited.since);
}

function callListeners(name: string, message: object): void {
  for (const listener of listenHash.get(name) ?? []) {
    if (!listenHash.get(name)?.includes(listener)) continue;
    runSafely(() => listener.handler.call(listener.owner, message));
  }
}

function handleErrCode(name: string, seq: number, body: Uint8Array): void {
  const error = readError(body);
  const failed = findWaiting(name, seq);
  failed?.errorCode(error);
  logRefused(name, JSON.stringify(error));
  if (!failed?.silent) alertErrorCode(error);
}

function readError(body: Uint8Array): RequestError {
  const text = new TextDecoder().decode(body);
  try {
    const error = JSON.parse(text);
    if (typeof error === 'object' && error && !Array.isArray(error)) return error;
  } catch {
    // The text is not JSON, so it is shown to the player as it is.
  }
  return { id: 0, desc: text };
}

function findWaiting(name: string, seq: number): PendingReqItem | undefined {
  return promiseHash.get(name)?.find((item) => !item.finished && item.seq === seq);
}
