import { defineConfig } from 'vite';

export default defineConfig({
  // Named in full, so that several development servers and tools can share them at once.
  optimizeDeps: {
    include: ['pixi.js', 'protobufjs/light.js', '@tweenjs/tween.js'],
    noDiscovery: true,
  },
  build: {
    // Beside the builds of servers and tests that run.
    outDir: 'dist/client',
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      output: {
        // Tests and error reports name classes.
        keepNames: true,
        // The server hands this one script out by name, and only to tests.
        entryFileNames: (chunk) => (chunk.name === 'door' ? 'assets/door.js' : 'assets/[name]-[hash].js'),
      },
    },
  },
});
