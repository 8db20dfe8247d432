import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { dirname, join } from 'node:path';
import { WebSocketServer } from 'ws';
import { Connection } from './Connection';
import { answerControl } from './control';
import { Dispatcher } from './Dispatcher';
import type { Feature } from './feature';
import { answerFiles } from './files';
import { loadFeatures } from './loadFeatures';
import { pathOf } from './pathOf';
import { Rig } from './Rig';
import { answerRoute, type Routes } from './routes';
import { type SavedWorld, World } from './World';

export type RequestListener = (request: IncomingMessage, response: ServerResponse) => void;

export interface ServerOptions {
  port?: number;
  /** The folder that keeps the world; without one it is forgotten at the end. */
  data?: string;
  /** Opens the doors for tests. The server then listens on the loopback address alone. */
  control?: boolean;
  /** Serves the client's pages. */
  pages?: RequestListener;
}

const SAVE_EVERY_MS = 2000;
/** Far more than any client has to say at once. */
const LARGEST_MESSAGE = 1_000_000;

/** The local game server: one port for the client's pages, its files, the game's socket and the login services. */
export class GameServer {
  readonly world: World;
  readonly rig?: Rig;
  private readonly connections = new Set<Connection>();
  private readonly http: Server;
  private readonly saving: NodeJS.Timeout;
  private readonly routes: Routes;
  private lastSaved = '';

  static async start(options: ServerOptions = {}): Promise<GameServer> {
    const server = new GameServer(options, await loadFeatures());
    await new Promise<void>((resolve, reject) => {
      server.http.once('error', reject);
      server.http.listen(options.port ?? 0, options.control ? '127.0.0.1' : undefined, resolve);
    });
    return server;
  }

  private constructor(
    private readonly options: ServerOptions,
    features: readonly Feature[],
  ) {
    this.world = new World(this.load());
    this.world.deliver = (uid, message) => {
      for (const connection of this.connectionsOf(uid)) connection.push(message);
    };
    this.world.isOnline = (uid) => this.connectionsOf(uid).length > 0;
    this.world.dismiss = (uid, message) => {
      for (const connection of this.connectionsOf(uid)) {
        connection.push(message);
        connection.uid = 0;
      }
    };
    this.world.isInternal = options.control === true;
    this.rig = options.control ? new Rig() : undefined;
    this.routes = Object.assign({}, ...features.map(({ routes }) => routes));
    for (const { newPlayer } of features) if (newPlayer) this.world.onNewPlayer(newPlayer);
    for (const { start } of features) start?.(this.world);

    this.http = createServer((request, response) => this.answer(request, response));
    const dispatcher = new Dispatcher(this.world, features, this.rig);
    const sockets = new WebSocketServer({ server: this.http, path: '/game', maxPayload: LARGEST_MESSAGE });
    // It repeats the errors of the HTTP server, such as a port that is taken, which `start` reports.
    sockets.on('error', () => {});
    sockets.on('connection', (socket) => {
      const connection = new Connection(socket);
      this.connections.add(connection);
      // What is no message of a socket ends it, which is told by its close.
      socket.on('error', () => {});
      socket.on('message', (bytes: Buffer) => dispatcher.receive(connection, bytes));
      socket.on('close', () => {
        this.connections.delete(connection);
        if (!this.world.isOnline(connection.uid)) this.world.left(connection.uid);
      });
    });
    this.saving = setInterval(() => this.save(), SAVE_EVERY_MS);
  }

  get port(): number {
    return (this.http.address() as AddressInfo).port;
  }

  /** Lets the process end although the server still runs. */
  unref(): void {
    this.http.unref();
    this.saving.unref();
  }

  drop(uid: number): void {
    for (const connection of this.connectionsOf(uid)) connection.close();
  }

  async stop(): Promise<void> {
    clearInterval(this.saving);
    this.save();
    this.world.clock.stop();
    for (const connection of this.connections) connection.close();
    this.http.closeAllConnections();
    await new Promise((resolve) => this.http.close(resolve));
  }

  private connectionsOf(uid: number): Connection[] {
    return [...this.connections].filter((connection) => connection.uid === uid);
  }

  private answer(request: IncomingMessage, response: ServerResponse): void {
    const path = pathOf(request);
    const route = path && Object.hasOwn(this.routes, path) && this.routes[path as keyof Routes];
    if (path === null) response.writeHead(400).end();
    else if (route) void answerRoute(this.world, route, request, response);
    else if (path.startsWith('/files/')) void answerFiles(path.slice('/files/'.length), response);
    else if (this.rig && path.startsWith('/control/')) void answerControl(this, this.rig, request, response);
    else if (this.options.pages) this.options.pages(request, response);
    else response.writeHead(404).end();
  }

  private get file(): string | undefined {
    return this.options.data && join(this.options.data, 'world.json');
  }

  private load(): SavedWorld | undefined {
    if (!this.file) return undefined;
    mkdirSync(dirname(this.file), { recursive: true });
    let text: string;
    try {
      text = readFileSync(this.file, 'utf8');
    } catch {
      return undefined;
    }
    return JSON.parse(text);
  }

  /** Writes beside the old file and then takes its place, so that a crash never leaves half a world. */
  private save(): void {
    if (!this.file) return;
    const text = JSON.stringify(this.world.toSave());
    if (text === this.lastSaved) return;
    writeFileSync(`${this.file}.new`, text);
    renameSync(`${this.file}.new`, this.file);
    this.lastSaved = text;
  }
}
