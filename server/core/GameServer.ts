import { once } from 'node:events';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { WebSocketServer } from 'ws';
import { report } from '../../base/report';
import { Change } from './Change';
import { Connection, noticeOf } from './Connection';
import { answerControl } from './control';
import { Dispatcher } from './Dispatcher';
import { Door } from './Door';
import type { Feature } from './feature';
import { answerFiles, type Painter } from './files';
import { Hearing, type Speaker } from './Hearing';
import { Lane, Lanes } from './Lanes';
import { answers, loadFeatures } from './loadFeatures';
import { pathOf } from './pathOf';
import { Rig } from './Rig';
import { answerRoute, isTaken, type Route, sendFailure, takeParts } from './routes';
import { Store } from './Store';
import { checkDoors, settings } from './settings';
import { type SavedWorld, World } from './World';

export type RequestListener = (request: IncomingMessage, response: ServerResponse) => unknown;

export interface ServerOptions {
  port?: number;
  /** The address that lets others in; without one, only this machine comes in. */
  host?: string;
  /** The folder that keeps the world; without one it is forgotten at the end. */
  data?: string;
  /** Opens the doors for tests, which never goes with `host`. */
  control?: boolean;
  /** Serves the client's pages. */
  pages?: RequestListener;
  /** Makes the files that do not ship, where several servers share that work. */
  painter?: Painter;
}

const LOOPBACK = '127.0.0.1';
const FORBIDDEN = 403;
const TEXT = { 'content-type': 'text/plain' };
const OTHER_NAME = 'This server goes by other names. Its owner can add this one to "hosts" in settings.json.';
/** More than the largest request. A stranger can keep so much memory filled with each message that never ends. */
const LARGEST_MESSAGE = 150_000;
/** Far more than a browser or proxy makes of it. */
const MOST_FRAGMENTS = 100;
/** Nor does any line bring it in so many: each part of a message that is not there yet takes much more room than its bytes. */
const MOST_PARTS = 1000;

/** A fault in the server ends but the one line. Its client comes back, and asks anew for what it has not heard of. */
function orCutOff({ socket }: IncomingMessage, work: () => void): void {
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
  readonly rig?: Rig;
  private readonly connections = new Set<Connection>();
  private readonly entered = new Map<number, Connection>();
  private readonly lanes = new Lanes();
  private readonly http: Server;
  private readonly routes: Map<string, Route>;
  private readonly door: Door;

  static async start(options: ServerOptions = {}): Promise<GameServer> {
    const { port = 0, host, data } = options;
    checkDoors(options);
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
    this.world.keep = (writes) => store?.write(writes);
    this.world.deliver = (...news) => this.deliver(...news);
    this.world.isOnline = (uid) => this.entered.has(uid);
    this.world.audience = () => this.entered.keys();
    this.world.dismiss = (uid, message) => this.dismiss(uid, message);
    this.world.hasCashDesk = !options.host || settings.cashDesk === true;
    this.world.isInternal = options.control === true;
    this.rig = options.control ? new Rig() : undefined;
    this.routes = answers(features.map(({ routes }) => routes));
    this.door = new Door(settings.hosts ?? [], options.host);
    for (const { newPlayer } of features) if (newPlayer) this.world.onNewPlayer(newPlayer);
    for (const { start } of features) start?.(this.world);

    this.http = createServer((request, response) => {
      this.answer(request, response).catch((error) => sendFailure(response, error));
    });
    const dispatcher = new Dispatcher(this.world, features, this.rig);
    const sockets = new WebSocketServer({
      server: this.http,
      path: '/game',
      maxPayload: LARGEST_MESSAGE,
      maxFragments: MOST_FRAGMENTS,
      maxBufferedChunks: MOST_PARTS,
      verifyClient: ({ req }, answer) =>
        orCutOff(req, () => answer(this.door.isMeant(req) && !this.door.isForeign(req), FORBIDDEN)),
    });
    // It repeats the errors of the HTTP server, such as a port that is taken, which `start` reports.
    sockets.on('error', () => {});
    const hearing = new Hearing();
    const speakers = new WeakMap<Socket, Speaker>();
    // From the first byte on: a form can come letter by letter, too.
    this.http.on('connection', (line) => speakers.set(line, hearing.add(line)));
    sockets.on('connection', (socket, request) =>
      orCutOff(request, () => {
        const connection = new Connection(
          socket,
          speakers.get(request.socket)!,
          this.entered,
          this.lanes,
          hearing,
        );
        this.connections.add(connection);
        // Whoever has said goodbye is answered, and heard no more.
        request.socket.on('finish', () => request.socket.destroy());
        // Whoever sends what is no message of a socket is not waited for to say goodbye.
        socket.on('error', () => socket.terminate());
        socket.on('message', (bytes: Buffer) => dispatcher.receive(connection, bytes));
        socket.on('close', () => {
          this.connections.delete(connection);
          orCutOff(request, () => connection.end(() => this.seeOff(connection)));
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
    for (const connection of this.entered.values()) this.seeOff(connection);
    this.lanes.stop();
    this.world.clock.stop();
    this.http.closeAllConnections();
    await new Promise((resolve) => this.http.close(resolve));
    await this.store?.close();
  }

  private deliver(uids: readonly number[], message: object, subject?: string, news = 1): void {
    const hearers = uids.flatMap((uid) => this.entered.get(uid) ?? []);
    if (hearers.length === 0) return;
    const teller = Lane.current;
    if (teller && hearers.some(({ uid }) => uid !== teller.uid)) teller.told += news;
    const notice = noticeOf(message);
    Change.whenKept(() => {
      for (const hearer of hearers) hearer.notify(notice, subject);
    });
  }

  private dismiss(uid: number, message: object): void {
    const connection = this.entered.get(uid);
    if (!connection) return;
    connection.reply(message, 0);
    connection.leave();
    Change.atEnd(`dismissal of ${uid}`, () => {
      // Whoever has come by another connection meanwhile is still there.
      if (!this.entered.has(uid)) this.world.left(uid);
    });
  }

  private seeOff(connection: Connection): void {
    const { uid, pulse } = connection;
    if (!uid) return;
    connection.leave();
    try {
      this.world.change(() => this.world.left(uid, pulse.absence));
    } catch (error) {
      report('who left', error);
    }
  }

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Browsers and proxies wait for the answer before they ask on. Else one line could bring hundreds of questions at once.
    if (!response.socket) {
      request.destroy();
      return;
    }
    // Nobody reads what still comes after the answer, and it may go on without end.
    response.on('finish', () => {
      if (!request.complete) request.destroy();
    });
    const path = pathOf(request);
    const route = path && this.routes.get(path);
    const isService = route || (this.rig && path?.startsWith('/control/'));
    // Only forms are read.
    if (!isService || request.method !== 'POST') takeParts(request);
    if (path === null) response.writeHead(400).end();
    else if (!this.door.isMeant(request)) response.writeHead(FORBIDDEN, TEXT).end(OTHER_NAME);
    else if (isService && this.door.isForeign(request)) response.writeHead(FORBIDDEN).end();
    else if (route && !isTaken(path, request)) response.writeHead(405, { allow: 'POST' }).end();
    else if (route)
      await answerRoute(this.world, route, request, response, (work) =>
        this.lanes.take(this.lanes.services, work),
      );
    else if (path.startsWith('/files/'))
      await answerFiles(this.world, path.slice('/files/'.length), response, this.options.painter);
    else if (this.rig && path.startsWith('/control/')) await answerControl(this, this.rig, request, response);
    else if (this.options.pages) await this.options.pages(request, response);
    else response.writeHead(404).end();
  }
}
