// Serves the client from its sources: what you save is in the page at once.
import { watch } from 'node:fs';
import { paintAhead } from '../art/picture';
import { startDevServer } from './devServer';
import { generate } from './generate';
import { serve } from './serve';

const address = await serve('run dev', (options) => {
  void paintAhead();
  return startDevServer(options);
});
console.log(`All components:     ${address}gallery.html`);
watch('proto', () => generate());
