// One run of the development server: see `dev.ts`.

import { startDevServer } from './devServer';
import { generateData } from './generate';
import { serve } from './serve';

process.once('disconnect', () => process.emit('SIGTERM') || process.exit());
// Something was saved while this file's imports were read.
if (!process.connected) process.exit();
generateData();
const address = await serve('run dev', (options) => {
  // It is never opened to others, whatever is saved.
  if (process.connected && !options.host) process.send!('called well');
  return startDevServer(options, { reloadPort: Number(process.env.RELOAD_PORT) });
});
console.log(`All components:     ${address}gallery.html`);
