import { attempt } from '#engine/attempt';
import type { Handler } from '#engine/EventDispatcher';
import { pb } from '#pb';
import type { Frame } from '#proto/frame';
import { onCleanup } from '../base/lifetime';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { HashMap } from '../util/HashMap';
import type { RequestError } from './ErrorCode';
import { logReceived, logRefused, logSent } from './log';
import { PendingReqItem } from './PendingReqItem';
import { trackPending } from './pendingWork';
import { mayBeIgnored } from './rejections';
import { VelaWebSocket } from './VelaWebSocket';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.ERROR_CODE]: [error: RequestError];
    /** A request that was made at that time, in milliseconds, has its reply. */
    reply_came: [since: number];
    /** One lost its connection before that: what it asked for may have been done unseen. */
    reply_missed: [since: number];
    /** The server is heard again after so many milliseconds. */
    server_back: [silence: number];
  }
}

interface Listener {
  owner: unknown;
  handler: Handler;
}

/** What the protocol's types offer beyond their fields. */
interface MessageType {
  name: string;
  encode(message: object): { finish(): Uint8Array };
  decode(bytes: Uint8Array): object;
}
type Message = object & { readonly $type?: MessageType };
type MessageClass<M extends object = object> = new (fields?: any) => M;

/** The number of a request that could not be sent: it equals no other, itself included. */
const UNSENT = Number.NaN;

const socket = new VelaWebSocket();
const listenHash = new HashMap<Listener[]>();
const promiseHash = new HashMap<PendingReqItem[]>();
let isLossDenied = false;
let asksAllTwice = false;

export function init(): void {
  listenHash.clear();
  promiseHash.clear();
}

/** Fails with the platform's event when the socket does not open. */
export async function connect(address: string, uid: number): Promise<void> {
  console.log('connect to ', address);
  try {
    await opening(() => socket.connect(address, uid));
    console.log('connect ok');
  } catch (error) {
    console.log('connect error');
    throw error;
  }
}

/** Connects to the same address again: true when the socket opens, false when it fails. */
export async function reconnect(): Promise<boolean> {
  return opening(() => socket.reconnect()).then(
    () => true,
    () => false,
  );
}

export function close(): void {
  socket.close();
}

/** The same for a line that is dead, and so at once. */
export function giveUp(): void {
  socket.giveUp();
}

/** Sends a message whose reply, if any, only listeners hear. */
export function send(message: Message): void {
  dispatchSend(message);
}

/** For the way into the game, where nothing is asked that could not be asked again. */
export function retryAll(on: boolean): void {
  asksAllTwice = on;
}

/**
 * Sends a request and gives its reply. A failure has been shown to the player already, unless the request is
 * silent, so callers may leave the rejection alone. A reply that is lost with the connection is asked for once more on
 * the next one if `isStillWanted`. A screen that opens meanwhile waits for the reply, unless the request is silent.
 */
export function sendAndWait<Reply extends object>(
  message: { readonly $reply?: Reply },
  silent = false,
  timeOut = PendingReqItem.defaultTimeOut,
  isStillWanted = () => asksAllTwice,
): Promise<Reply> {
  let item!: PendingReqItem;
  const seq = sendNumbered(message);
  const cmdName = commandOf(message);
  const reply = new Promise<Reply>((resolve, reject) => {
    item = new PendingReqItem(cmdName, seq, silent, timeOut, resolve, reject);
    item.isStillWanted = isStillWanted;
    item.askAgain = () => sendNumbered(message);
    item.onOverdue = () => onOverdue(item);
    item.isCutOff = Number.isNaN(seq);
    const replyName = cmdName.replace('cs_', 'sc_');
    const waiting = (promiseHash.get(replyName) ?? []).filter((each) => !each.finished);
    promiseHash.add(replyName, [...waiting, item]);
  });
  reply.catch(mayBeIgnored);
  return silent ? reply : trackPending(reply);
}

/** The handler receives every arriving message of that type; a screen's does until the screen closes. */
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

/** Forgets all requests of that type that wait; they never settle. */
export function cancleWait(type: MessageClass): void {
  const name = nameOf(type);
  if (name.startsWith('sc_')) {
    console.log(`${name}只能取消cs_的wait`);
    return;
  }
  for (const item of promiseHash.remove(name.replace('cs_', 'sc_')) ?? []) item.clear();
}

export function pauseAllwait(): void {
  for (const item of unanswered()) {
    item.isCutOff = true;
    item.pause();
    if (!item.silent) EventManager.event('reply_missed', item.since);
  }
}

/**
 * What was asked before the connection broke is asked once more if that is of use. Otherwise nobody knows whether it
 * was done: then this is true, unless something tells that it was.
 */
export function resumeAllWait(): boolean {
  const waiting = unanswered();
  const { nextSeq } = socket;
  for (const item of waiting) item.resume();
  const lost = waiting.filter((item) => item.isCutOff && (item.isLost || !item.retry()));
  const isUnsure = !isLossDenied && lost.some(({ silent, isLost }) => !silent && !isLost);
  for (const item of lost) {
    item.isLost = true;
    // Whoever waits for it soon looks whether it was done.
    item.sign = nextSeq;
  }
  isLossDenied = false;
  return isUnsure;
}

/** The player will be told what came of what was asked before the connection broke. */
export function expectNoLoss(): void {
  isLossDenied = true;
}

/** For how many milliseconds the oldest request waits, aside from silent ones and those that wait in vain. */
export function longestWait(): number {
  const awaited = unanswered().filter(({ silent, isCutOff }) => !silent && !isCutOff);
  return Math.max(0, ...awaited.map(({ since }) => Date.now() - since));
}

function unanswered(): PendingReqItem[] {
  return promiseHash.getValues().flatMap((items) => items.filter((item) => !item.finished));
}

/** For how many milliseconds the server has been away, or the page asleep: 0 while they are in touch. */
export function silence(): number {
  return socket.silence;
}

export function getListen(): HashMap<Listener[]> {
  return listenHash;
}

export function alertErrorCode(error: RequestError): void {
  EventManager.event(globalEvent.ERROR_CODE, error);
}

/** Settles when the socket opens or fails, also for an attempt that a later one has overtaken. */
function opening(connectSocket: () => void): Promise<void> {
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
  EventManager.event('server_back', silence);
}

function onClose(): void {
  EventManager.event(globalEvent.CONNECT_CLOSE);
  console.warn('断线了');
}

/** The message's own name, which begins with "cs_" or "sc_". */
export function commandOf(message: object): string {
  return typeOf(message).name;
}

function typeOf(message: object): MessageType {
  return (message as Message).$type!;
}

function nameOf(type: MessageClass): string {
  return typeOf(type.prototype).name;
}

/** Gives the number by which the reply will be known. */
function sendNumbered(message: object): number {
  const seq = socket.nextSeq;
  return dispatchSend(message) ? seq : UNSENT;
}

function dispatchSend(message: object): boolean {
  const type = typeOf(message);
  logSent(type.name, message);
  return socket.send(type.name.replace('cs_', ''), type.encode(message).finish()) !== 0;
}

/** The line may be silent, so a request is not lost before the server is heard. Without a line the next one tells. */
function onOverdue(item: PendingReqItem): void {
  const sign = Number.isNaN(item.seq) ? UNSENT : sendNumbered(new pb.cs_sync_user_online());
  if (!Number.isNaN(sign)) item.waitForSign(sign, giveUp);
}

function onFrame({ head, body }: Frame): void {
  const name = `sc_${head.cmd}`;
  if (head.ret === -1) handleErrCode(name, head.seq, body);
  else handleMsg(name, head.seq, body);
  for (const item of unanswered()) if (head.seq >= item.sign) item.onTimeOut();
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
  for (const listener of listenHash.get(name) ?? []) {
    if (!listenHash.get(name)?.includes(listener)) continue;
    attempt(() => listener.handler.call(listener.owner, message));
  }
  const awaited = findWaiting(name, seq);
  awaited?.complete(message);
  // Whoever asked before the connection broke is gone, and tells nothing.
  if (awaited?.isCutOff) EventManager.event('reply_missed', awaited.since);
  else if (awaited) EventManager.event('reply_came', awaited.since);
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
    // Told to the player as it came.
  }
  return { id: 0, desc: text };
}

function findWaiting(name: string, seq: number): PendingReqItem | undefined {
  return promiseHash.get(name)?.find((item) => !item.finished && item.seq === seq);
}
