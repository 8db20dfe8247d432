import { defineConfig } from 'vite';
import { hashOfSources } from './base/hashOfSources.ts';

/** Set by the first build, so that tests and the development server do not read the data. */
let dataHash: string | undefined;

export default defineConfig({
  plugins: [
    // Gives all scripts new names when the tables, stories or maps change. By its script's name, an open page finds out
    // that it is outdated.
    { name: 'data-hash', augmentChunkHash: () => (dataHash ??= hashOfSources(['res'])) },
    // Puts the game's script first in the page. Browsers then request it over the connection that is already open.
    {
      name: 'game-script-first',
      transformIndexHtml: (_, { bundle = {} }) =>
        Object.values(bundle)
          .filter((file) => file.type === 'chunk' && file.moduleIds.some((id) => id.endsWith('/GameMain.ts')))
          .map(({ fileName }) => ({
            tag: 'link',
            attrs: { rel: 'modulepreload', href: `/${fileName}`, crossorigin: true },
            injectTo: 'head-prepend',
          })),
    },
  ],
  // Lists all packages of the client. If Vite had to find them, it would rebuild them while other servers use them.
  optimizeDeps: {
    include: ['pixi.js', 'pixi.js/browser', 'protobufjs/light.js', '@tweenjs/tween.js'],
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
        // Puts everything that the start needs into one script, because each script costs a request.
        codeSplitting: { groups: [{ name: 'game', tags: ['$initial'] }] },
      },
    },
  },
});
