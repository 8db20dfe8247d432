import { parseArgs } from 'node:util';
import type { ServerOptions } from '#server/core/GameServer';

export interface Running {
  readonly port: number;
  stop(): Promise<void>;
}

/** Opens the garden with the options of the command line, and closes it tidily when it is told to end. */
export async function serve(
  command: string,
  open: (options: ServerOptions) => Promise<Running>,
): Promise<string> {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: '8080' },
      data: { type: 'string', default: 'data' },
      control: { type: 'boolean', default: false },
    },
  });
  try {
    const server = await open({ ...values, port: Number(values.port) });
    const stop = () => void server.stop().then(() => process.exit(0));
    process.on('SIGINT', stop);
    process.on('SIGTERM', stop);
    const address = `http://localhost:${server.port}/`;
    console.log(`\nThe garden is open: ${address}`);
    return address;
  } catch (error) {
    const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
    console.error(
      taken
        ? `Port ${values.port} is taken. Choose another: npm ${command} -- --port 8081`
        : `The server did not start: ${error}`,
    );
    process.exit(1);
  }
}
