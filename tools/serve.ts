import { parseArgs } from 'node:util';
import { FolderLock } from '#server/core/FolderLock';
import type { ServerOptions } from '#server/core/GameServer';
import { report } from '../base/report';
import { freePort } from './port';

export interface RunningServer {
  readonly port: number;
  stop(): Promise<void>;
}

const ALL_IPV4 = '0.0.0.0';
const LAST_PORT = 65535;

/** Completes the option `--host` if it has no address: it then stands for every IPv4 address of this machine. */
const withHostAddress = (args: string[]) =>
  args.map((arg, at) =>
    arg === '--host' && (args[at + 1] ?? '-').startsWith('-') ? `--host=${ALL_IPV4}` : arg,
  );

/** Returns the host for the address that is printed. `localhost` could lead to another program on the same port. */
function hostInUrl(host?: string): string {
  if (!host || host === ALL_IPV4 || host === '::') return '127.0.0.1';
  return host.includes(':') ? `[${host}]` : host;
}

/** Starts a server with the options of the command line, and stops it on a signal. Returns its address. */
export async function serve(
  command: string,
  open: (options: ServerOptions) => Promise<RunningServer>,
): Promise<string> {
  // Ignores errors while writing the log, for example on a full disk. Unhandled, they would end the process.
  for (const log of [process.stdout, process.stderr]) log.on('error', () => {});
  try {
    const { values } = parseArgs({
      args: withHostAddress(process.argv.slice(2)),
      options: {
        host: { type: 'string' },
        port: { type: 'string', default: '8080' },
        data: { type: 'string', default: 'data' },
        control: { type: 'boolean', default: false },
      },
    });
    const port = Number(values.port);
    if (!Number.isInteger(port) || port < 0 || port > LAST_PORT)
      throw new Error(`--port takes a number up to ${LAST_PORT}, not ${values.port}.`);
    // Checks the port before `open`, since a build takes a while and would replace the pages of a server on the same
    // port.
    await freePort(port, values.host);
    await FolderLock.check(values.data);
    const server = await open({ ...values, port });
    let isStopping = false;
    const stop = () => {
      if (isStopping) return;
      isStopping = true;
      server.stop().then(
        () => process.exit(0),
        (error) => {
          console.error('The server did not stop properly:', error);
          process.exit(1);
        },
      );
    };
    // The terminal and npm may both send a signal. `stop` ignores the second one.
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);
    // Uncaught errors are only logged. The server can go on, since failed transactions are undone.
    process.on('uncaughtException', (error) => report('the server', error));
    const address = `http://${hostInUrl(values.host)}:${server.port}/`;
    console.log(`\nThe garden is open: ${address}`);
    if (values.host) console.log(`Others can connect: it listens on ${values.host}.`);
    return address;
  } catch (error) {
    const { code, port, message } = error as NodeJS.ErrnoException & { port?: number };
    console.error(
      code === 'EADDRINUSE'
        ? `Port ${port} is taken. Choose another: npm ${command} -- --port ${port! + 1}`
        : `The server did not start: ${message}`,
    );
    process.exit(1);
  }
}
