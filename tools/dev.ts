// Serves the client from its sources: what you save is in the page at once.
import { watch } from 'node:fs';
import { parseArgs } from 'node:util';
import { startDevServer } from './devServer';
import { generate } from './generate';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    data: { type: 'string', default: 'data' },
    control: { type: 'boolean', default: false },
  },
});

try {
  const { port } = await startDevServer({ ...values, port: Number(values.port) });
  watch('proto', () => generate());
  console.log(`\nThe garden is open: http://localhost:${port}/`);
  console.log(`All components:     http://localhost:${port}/gallery.html\n`);
} catch (error) {
  const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  console.error(taken ? `Port ${values.port} is taken. Choose another: npm run dev -- --port 8081` : error);
  process.exit(1);
}
