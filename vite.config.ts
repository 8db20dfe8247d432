import { defineConfig } from 'vite';

export default defineConfig({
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
