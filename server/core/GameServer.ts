import { once } from 'node:events';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { WebSocketServer } from 'ws';
import { report } from '../../base/report';
import { Connection, encodeNotice } from './Connection';
import { answerControl } from './control';
import { Dispatcher } from './Dispatcher';
import { FairReader, type ReadSource } from './FairReader';
import { FairScheduler, RequestQueue } from './FairScheduler';
import type { Feature } from './feature';
import { answerFiles, type Painter } from './files';
import { loadFeatures, mergeHandlers } from './loadFeatures';
import { OriginCheck } from './OriginCheck';
import { pathOf } from './pathOf';
import { RequestInterceptor } from './RequestInterceptor';
import { answerRoute, isMethodAllowed, type Route, readBody, sendFailure } from './routes';
import { Store } from './Store';
import { checkSecrets, settings } from './settings';
import { Transaction } from './Transaction';
import { type SavedWorld, World } from './World';

export type RequestListener = (request: IncomingMessage, response: ServerResponse) => unknown;

export interface ServerOptions {
  port?: number;
  /** The address to listen on. Without it, only this machine can connect. */
  host?: string;
  /** The folder of the saved world. Without it, nothing is saved. */
  data?: string;
  /** Enables the control API for tests; not allowed together with `host`. */
  control?: boolean;
  /** Serves the client's pages. */
  pages?: RequestListener;
  /** Generates pictures, sounds and fonts, in place of the server's own painter. Several servers can share one. */
  painter?: Painter;
}

const LOOPBACK = '127.0.0.1';
const FORBIDDEN = 403;
const TEXT = { 'content-type': 'text/plain' };
/**
 * Time for which an idle connection stays open. It covers the time in which a player types the password, because a new
 * connection would take another round trip.
 */
const KEEP_ALIVE_MS = 60_000;
/**
 * Limit on the size of a socket message. All requests are smaller. An unfinished message can fill this much memory for
 * each client.
 */
const MAX_MESSAGE_BYTES = 150_000;
/** Limit on the fragments of a message. Browsers and proxies use far fewer. */
const MAX_FRAGMENTS = 100;
/** Limit on the network chunks of an unfinished message. Each takes much more memory than its bytes. */
const MAX_CHUNKS = 1000;

/** Runs `work`. On an error, closes this client's socket; the client reconnects and repeats unanswered requests. */
function disconnectOnError({ socket }: IncomingMessage, work: () => void): void {
  try {
    work();
  } catch (error) {
    report('a client', error);
    socket.destroy();
  }
}

/** The local game server: one port for the client's pages, its files, the game's socket and the login services. */
export class GameServer {
  readonly world: World;
  readonly interceptor?: RequestInterceptor;
  private readonly connections = new Set<Connection>();
  private readonly entered = new Map<number, Connection>();
  private readonly scheduler = new FairScheduler();
  private readonly http: Server;
  private readonly routes: Map<string, Route>;
  private readonly originCheck: OriginCheck;

  static async start(options: ServerOptions = {}): Promise<GameServer> {
    const { port = 0, host, data } = options;
    checkSecrets(options);
    const features = await loadFeatures();
    const { store, saved } = data ? await Store.open(data) : {};
    try {
      const server = new GameServer(options, features, store, saved);
      await once(server.http.listen(port, host || LOOPBACK), 'listening');
      return server;
    } catch (error) {
      await store?.close();
      throw error;
    }
  }

  private constructor(
    private readonly options: ServerOptions,
    readonly features: readonly Feature[],
    private readonly store?: Store,
    saved?: SavedWorld,
  ) {
    this.world = new World(saved);
    this.world.save = (writes) => store?.write(writes);
    this.world.sendMessage = (...args) => this.deliver(...args);
    this.world.isOnline = (uid) => this.entered.has(uid);
    this.world.connectedUids = () => this.entered.keys();
    this.world.kick = (uid, message) => this.dismiss(uid, message);
    this.world.hasCashDesk = !options.host || settings.cashDesk === true;
    this.world.isInternal = options.control === true;
    this.interceptor = options.control ? new RequestInterceptor() : undefined;
    this.routes = mergeHandlers(features.map(({ routes }) => routes));
    this.originCheck = new OriginCheck(settings.hosts ?? [], options.host);
    for (const { newPlayer } of features) if (newPlayer) this.world.onNewPlayer(newPlayer);
    for (const { start } of features) start?.(this.world);

    this.http = createServer({ keepAliveTimeout: KEEP_ALIVE_MS }, (request, response) => {
      this.answer(request, response).catch((error) => sendFailure(response, error));
    });
    const dispatcher = new Dispatcher(this.world, features, this.interceptor);
    const sockets = new WebSocketServer({
      server: this.http,
      path: '/game',
      maxPayload: MAX_MESSAGE_BYTES,
      maxFragments: MAX_FRAGMENTS,
      maxBufferedChunks: MAX_CHUNKS,
      verifyClient: ({ req }, answer) =>
        disconnectOnError(req, () => {
          const refusal = this.originCheck.refusalOf(req, true);
          answer(refusal === undefined, FORBIDDEN, refusal);
        }),
    });
    // The WebSocket server repeats the errors of the HTTP server, such as a port in use. `start` reports those.
    sockets.on('error', () => {});
    const reader = new FairReader();
    const sources = new WeakMap<Socket, ReadSource>();
    // Sockets are read by `FairReader` from the first byte, also for HTTP: a client can send a form byte by byte.
    this.http.on('connection', (socket) => sources.set(socket, reader.add(socket)));
    sockets.on('connection', (socket, request) =>
      disconnectOnError(request, () => {
        const connection = new Connection(
          socket,
          sources.get(request.socket)!,
          this.entered,
          this.scheduler,
          reader,
        );
        this.connections.add(connection);
        // After the closing handshake, do not wait for the client to close the socket.
        request.socket.on('finish', () => request.socket.destroy());
        // After a protocol error, do not wait for the client's close frame.
        socket.on('error', () => socket.terminate());
        socket.on('message', (bytes: Buffer) => dispatcher.receive(connection, bytes));
        socket.on('close', () => {
          this.connections.delete(connection);
          disconnectOnError(request, () => connection.enqueueLast(() => this.handleDisconnect(connection)));
        });
      }),
    );
  }

  get port(): number {
    return (this.http.address() as AddressInfo).port;
  }

  /** Lets the process end although the server still runs. */
  unref(): void {
    this.http.unref();
  }

  drop(uid: number): void {
    this.entered.get(uid)?.close();
  }

  async stop(): Promise<void> {
    for (const connection of this.connections) connection.close();
    for (const connection of this.entered.values()) this.handleDisconnect(connection);
    this.scheduler.stop();
    this.world.clock.stop();
    this.http.closeAllConnections();
    await new Promise((resolve) => this.http.close(resolve));
    await this.store?.close();
  }

  private deliver(uids: readonly number[], message: object, subject?: string, noticeCount = 1): void {
    const recipients = uids.flatMap((uid) => this.entered.get(uid) ?? []);
    if (recipients.length === 0) return;
    const sender = RequestQueue.current;
    if (sender && recipients.some(({ uid }) => uid !== sender.uid)) sender.noticesSent += noticeCount;
    const notice = encodeNotice(message);
    Transaction.afterCommit(() => {
      for (const recipient of recipients) recipient.notify(notice, subject);
    });
  }

  private dismiss(uid: number, message: object): void {
    const connection = this.entered.get(uid);
    if (!connection) return;
    connection.reply(message, 0);
    connection.leave();
    this.world.playerLeft(uid, connection.heartbeat.absence);
  }

  private handleDisconnect(connection: Connection): void {
    const { uid, heartbeat } = connection;
    if (!uid) return;
    connection.leave();
    try {
      this.world.runTransaction(() => this.world.playerLeft(uid, heartbeat.absence));
    } catch (error) {
      report('a player leaving', error);
    }
  }

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Refuses pipelined requests: one connection could send hundreds. Browsers and proxies do not use them.
    if (!response.socket) {
      request.destroy();
      return;
    }
    // Closes the connection if the client is still sending after the response, as that could go on without end.
    response.on('finish', () => {
      if (!request.complete) request.destroy();
    });
    const path = pathOf(request);
    const route = path && this.routes.get(path);
    const isService = Boolean(route || (this.interceptor && path?.startsWith('/control/')));
    // Only POST requests to services have a body that is needed. Any other body is read and dropped.
    if (!isService || request.method !== 'POST') readBody(request);
    const refusal = this.originCheck.refusalOf(request, isService);
    if (path === null) response.writeHead(400).end();
    else if (refusal) response.writeHead(FORBIDDEN, TEXT).end(refusal);
    else if (route && !isMethodAllowed(path, request)) response.writeHead(405, { allow: 'POST' }).end();
    else if (route)
      await answerRoute(this.world, route, request, response, (work) =>
        this.scheduler.addAndWait(this.scheduler.httpQueue, work),
      );
    else if (path.startsWith('/files/'))
      await answerFiles(this.world, path.slice('/files/'.length), response, this.options.painter);
    else if (this.interceptor && path.startsWith('/control/'))
      await answerControl(this, this.interceptor, request, response);
    else if (this.options.pages) await this.options.pages(request, response);
    else response.writeHead(404).end();
  }
}
