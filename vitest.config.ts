import { availableParallelism } from 'node:os';
import { playwright } from '@vitest/browser-playwright';
// Editors, and whoever starts Vitest by hand, begin without it.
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

/** Gives the tests in the page a game server of their own, under the page's own address. */
function gameServer(): Plugin {
  return {
    name: 'game-server',
    async config() {
      // Named by a variable, so that it is loaded as it stands and not packed into this file.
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
      // Every page that closes resets its socket, and the proxy would tell of each.
      logger.error = (text, options) => {
        const { code } = (options?.error ?? {}) as NodeJS.ErrnoException;
        if (code !== 'ECONNRESET' && code !== 'EPIPE') error(text, options);
      };
    },
  };
}

/** Every file of page tests fetches the packages anew, and their source maps are twice as large as they. */
const packagesWithoutMaps: Plugin = {
  name: 'packages-without-maps',
  enforce: 'post',
  transform: {
    filter: { id: /\/(deps|node_modules)\// },
    handler: (code) => ({ code, map: { mappings: '' } }),
  },
};

/** A game that is played keeps about a core and a half busy. */
const maxWorkers = Math.min(Math.max(Math.round(availableParallelism() / 1.6), 2), 8);

const filesOf = (kind: TestKind) => TEST_FOLDERS[kind].map((folder) => `${folder}/**/*.test.ts`);

/** A machine that stalls for a moment shall not keep good work from landing. Projects inherit none. */
const retry = process.env.CI ? 2 : 0;

/** A poll ends as soon as it holds, so only a test that fails needs the patience. */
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
      // A busy machine draws a frame in a tenth of a second.
      testTimeout: 600000,
      hookTimeout: 300000,
      maxWorkers: 4,
      // Last, since their pages go on drawing until the whole run ends.
      sequence: { groupOrder: 2 },
      expect: LONG_POLL,
      browser: {
        enabled: true,
        headless: true,
        screenshotFailures: false,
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
      // They fill the workers that the journeys leave free.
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
      // Each step has its own minute, so this ends only those that go on without getting anywhere.
      testTimeout: 600000,
      hookTimeout: 120000,
      expect: LONG_POLL,
      // Each runs whole games, and the one of the scenes several at once.
      maxWorkers,
      maxConcurrency: 3,
      // Each file has a server and a browser of its own; their code need not be loaded anew.
      isolate: false,
      sequence: { groupOrder: 1 },
    },
  },
};

const kinds = (process.env.TEST_KINDS?.split(',') ?? Object.keys(PROJECTS)) as TestKind[];

export default defineConfig({
  test: {
    // As in the game itself, callers may leave the failures of their requests alone.
    onUnhandledError: ({ name }) => name !== 'FailedRequest',
    silent: 'passed-only',
    reporters: ['default', retriedTests, failedFiles],
    sequence: { sequencer: LongestFirst },
    projects: kinds.map((kind) => PROJECTS[kind]),
  },
});
