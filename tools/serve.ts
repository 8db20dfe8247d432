import { parseArgs } from 'node:util';
import type { ServerOptions } from '#server/core/GameServer';
import { freePort } from './port';

export interface Running {
  readonly port: number;
  stop(): Promise<void>;
}

/** Opens the garden with the options of the command line, and closes it tidily when it is told to end. */
export async function serve(
  command: string,
  open: (options: ServerOptions) => Promise<Running>,
): Promise<string> {
  try {
    const { values } = parseArgs({
      options: {
        port: { type: 'string', default: '8080' },
        data: { type: 'string', default: 'data' },
        control: { type: 'boolean', default: false },
      },
    });
    const port = Number(values.port);
    // Asked first, since building takes a while and would replace the pages of a server that runs there.
    await freePort(port);
    const server = await open({ ...values, port });
    const stop = () => void server.stop().then(() => process.exit(0));
    process.on('SIGINT', stop);
    process.on('SIGTERM', stop);
    const address = `http://localhost:${server.port}/`;
    console.log(`\nThe garden is open: ${address}`);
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
