// Builds the client and serves it with the local game server.
import { parseArgs } from 'node:util';
import { generate } from './generate';
import { buildPages, builtPages } from './pages';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    data: { type: 'string', default: 'data' },
    control: { type: 'boolean', default: false },
  },
});

generate();
const pages = await buildPages(values.port);
const { GameServer } = await import('#server/core/GameServer');
try {
  const server = await GameServer.start({
    port: Number(values.port),
    data: values.data,
    control: values.control,
    pages: builtPages(pages, values.control),
  });
  console.log(`\nThe garden is open: http://localhost:${server.port}/\n`);
  const stop = () => void server.stop().then(() => process.exit(0));
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
} catch (error) {
  const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  console.error(
    taken
      ? `Port ${values.port} is taken. Choose another: npm start -- --port 8081`
      : `The server did not start: ${error}`,
  );
  process.exit(1);
}
