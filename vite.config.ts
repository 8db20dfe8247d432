import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vite';

/** Returns a hash of the tables, stories and maps, which pages load from the game server. */
function hashOfData(): string {
  const folder = new URL('res/', import.meta.url);
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const hash = createHash('sha1');
  for (const name of names.filter((each) => each.endsWith('.json')).sort())
    hash.update(name).update(readFileSync(new URL(name, folder)));
  return hash.digest('hex');
}

/** Set by the first build, so that tests and the development server do not read the data. */
let dataHash: string | undefined;

export default defineConfig({
  // Gives all scripts new names when the data changes. By its script's name, an open page finds out that it is outdated.
  plugins: [{ name: 'data-hash', augmentChunkHash: () => (dataHash ??= hashOfData()) }],
  // Lists all packages of the client. If Vite had to find them, it would rebuild them while other servers use them.
  optimizeDeps: {
    include: ['pixi.js', 'protobufjs/light.js', '@tweenjs/tween.js'],
    noDiscovery: true,
  },
  build: {
    // Separate from the builds of running servers and tests.
    outDir: 'dist/client',
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      output: {
        // Tests and error reports need the names of classes.
        keepNames: true,
        // `testAccess.js` gives tests access to the game. The server looks for it by this name.
        entryFileNames: (chunk) =>
          chunk.name === 'testAccess' ? 'assets/testAccess.js' : 'assets/[name]-[hash].js',
      },
    },
  },
});
