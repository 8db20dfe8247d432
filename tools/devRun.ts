// One run of the development server. `dev.ts` starts and restarts it.

import { startDevServer } from './devServer';
import { generateData } from './generate';
import { serve } from './serve';

process.once('disconnect', () => process.emit('SIGTERM') || process.exit());
// Exits if `dev.ts` has already ended this run, because a file was saved during the imports above.
if (!process.connected) process.exit();
generateData();
const address = await serve('run dev', (options) => {
  // Tells `dev.ts` that the options are valid. With `--host` they are not, as this server only serves this machine.
  if (process.connected && !options.host) process.send!('valid options');
  return startDevServer(options, { reloadPort: Number(process.env.RELOAD_PORT) });
});
console.log(`All components:     ${address}gallery.html`);
