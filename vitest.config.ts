import { availableParallelism } from 'node:os';
import { playwright } from '@vitest/browser-playwright';
// Lets Node.js import TypeScript. Editors and `npx vitest` start without it.
import 'tsx';
import type { Plugin } from 'vite';
import { defineConfig, type TestProjectInlineConfiguration } from 'vitest/config';
import { BROWSER_ARGS, findBrowser } from './tools/browser.ts';
import { failedFiles } from './tools/failedFiles.ts';
import { generate } from './tools/generate.ts';
import { LongestFirst } from './tools/LongestFirst.ts';
import { retriedTests } from './tools/retriedTests.ts';
import { sharedPainter } from './tools/sharedPainter.ts';
import { TEST_FOLDERS, type TestKind } from './tools/testKinds.ts';
import client from './vite.config.ts';

generate();

/** Starts a game server for the tests that run in a browser page. Vite forwards the page's requests to it. */
function gameServer(): Plugin {
  return {
    name: 'game-server',
    async config() {
      // Imported through a variable, so that Vite does not bundle the server into this configuration.
      const file = new URL('server/core/GameServer.ts', import.meta.url).href;
      const module: typeof import('./server/core/GameServer') = await import(file);
      const server = await module.GameServer.start({ control: true, painter: sharedPainter() });
      server.unref();
      const target = `http://127.0.0.1:${server.port}`;
      const services = ['UserIdentity', 'gameRegister', 'vericode', 'login', 'order', 'user', 'pay'];
      const paths = ['files', 'control', ...services].map((path) => [`/${path}/`, { target }]);
      return { server: { proxy: { ...Object.fromEntries(paths), '/game': { target, ws: true } } } };
    },
    configResolved({ logger }) {
      const { error } = logger;
      // Hides messages about sockets that a page resets when it closes. Vite's proxy logs them as errors.
      logger.error = (text, options) => {
        const { code } = (options?.error ?? {}) as NodeJS.ErrnoException;
        if (code !== 'ECONNRESET' && code !== 'EPIPE') error(text, options);
      };
    },
  };
}

/** Removes the source maps of packages. Each test file loads the packages again, and the maps are twice their size. */
const packagesWithoutMaps: Plugin = {
  name: 'packages-without-maps',
  enforce: 'post',
  transform: {
    filter: { id: /\/(deps|node_modules)\// },
    handler: (code) => ({ code, map: { mappings: '' } }),
  },
};

/** Number of test files that run at once. A running game uses about one and a half processor cores. */
const maxWorkers = Math.min(Math.max(Math.round(availableParallelism() / 1.6), 2), 8);

const filesOf = (kind: TestKind) => TEST_FOLDERS[kind].map((folder) => `${folder}/**/*.test.ts`);

/** Number of retries of a failed test, set by `tools/test.ts`. Projects do not inherit this option. */
const retry = Number(process.env.TEST_RETRIES ?? 0);

/** A long timeout for `expect.poll`. A poll ends at the first success, so only tests that fail wait this long. */
const LONG_POLL = { poll: { timeout: 60000 } };

const PROJECTS: Record<TestKind, TestProjectInlineConfiguration> = {
  page: {
    plugins: [gameServer(), packagesWithoutMaps],
    cacheDir: process.env.VITE_CACHE,
    optimizeDeps: { include: client.optimizeDeps?.include },
    test: {
      name: 'page',
      include: filesOf('page'),
      setupFiles: ['tests/beforePageTests.ts'],
      retry,
      // Long, since a busy machine needs a tenth of a second for each frame.
      testTimeout: 600000,
      hookTimeout: 300000,
      maxWorkers: 4,
      // Run last, since their pages keep drawing until the whole run ends.
      sequence: { groupOrder: 2 },
      expect: LONG_POLL,
      browser: {
        enabled: true,
        headless: true,
        screenshotFailures: false,
        // Long too, since no other try follows if a busy machine takes more time to open the page.
        connectTimeout: 300000,
        viewport: { width: 1334, height: 750 },
        provider: playwright({
          launchOptions: { executablePath: findBrowser(), args: BROWSER_ARGS },
        }),
        instances: [{ browser: 'chromium' }],
      },
    },
  },
  node: {
    test: {
      name: 'node',
      include: filesOf('node'),
      retry,
      testTimeout: 180000,
      hookTimeout: 120000,
      // These tests run beside the journeys, in workers that those leave free.
      maxWorkers,
      sequence: { groupOrder: 1 },
    },
  },
  journeys: {
    test: {
      name: 'journeys',
      globalSetup: 'tests/beforeJourneys.ts',
      include: filesOf('journeys'),
      retry,
      // Each step has its own timeout of a minute. This one ends tests that repeat steps without end.
      testTimeout: 600000,
      hookTimeout: 120000,
      expect: LONG_POLL,
      // Each test runs a whole game. `scenes.test.ts` runs up to three at once.
      maxWorkers,
      maxConcurrency: 3,
      // Files share a process, so that the code is loaded once. Each still has its own server and browser.
      isolate: false,
      sequence: { groupOrder: 1 },
    },
  },
};

const kinds = (process.env.TEST_KINDS?.split(',') ?? Object.keys(PROJECTS)) as TestKind[];

export default defineConfig({
  test: {
    // A failed request that nobody handles is no error, as in the game itself.
    onUnhandledError: ({ name }) => name !== 'FailedRequest',
    silent: 'passed-only',
    reporters: ['default', retriedTests, failedFiles],
    sequence: { sequencer: LongestFirst },
    projects: kinds.map((kind) => PROJECTS[kind]),
  },
});
