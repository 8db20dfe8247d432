/*
 * Writes small projects with broken files into temporary folders and runs three loaders on them:
 * the client build, the loading of protocol messages and the import of TypeScript modules. With
 * `CI` empty, a loader must return what is intact and log one line for each broken entry. With
 * `CI` set, the same folder must make it reject. The last test covers a broken file that cannot be
 * skipped, because the page's own script imports it.
 */
import {
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  realpathSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { importAll } from '../base/importAll';
import { buildWithoutBroken } from './buildWithoutBroken';
import { loadProtocol } from './generate';

/**
 * Call this only inside a running test, since `onTestFinished` needs one. The temporary folder can
 * be a symbolic link, as on macOS, so the path is resolved first; otherwise a tool that follows
 * links would see a second path for the same file.
 */
function folderWith(files: Record<string, string>): string {
  const root = realpathSync(mkdtempSync(join(tmpdir(), 'half-written-')));
  onTestFinished(() => rmSync(root, { recursive: true }));
  for (const [path, content] of Object.entries(files)) {
    mkdirSync(dirname(join(root, path)), { recursive: true });
    writeFileSync(join(root, path), content);
  }
  return root;
}

/**
 * The build expands the glob into one lazy import for each module folder, so a case adds a module
 * just by adding its `index.ts`.
 */
const PAGE = {
  'index.html': '<script type="module" src="/src/main.ts"></script>',
  'src/main.ts': "console.log(import.meta.glob('/src/modules/*/index.ts'));",
  'src/modules/whole/index.ts': "export const Screen = 'the whole one';",
};

/**
 * Joins all files in `assets`, because lazily imported modules can land in chunks of their own.
 */
async function builtCode(root: string): Promise<string> {
  await buildWithoutBroken({ root });
  const assets = join(root, 'dist/assets');
  return readdirSync(assets)
    .map((name) => readFileSync(join(assets, name), 'utf8'))
    .join('');
}

afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

interface Case {
  what: string;
  files: Record<string, string>;
  load(root: string): Promise<unknown>;
  stands: string[];
  /**
   * Must be in alphabetical order, since the test sorts the logged lines before it compares them.
   */
  named: string[];
}

// The modules fail in different ways: a missing neighbour, a missing file behind an alias, a
// syntax error in an imported file, and an export that does not exist. For `cutOff`, the log must
// name the module, although the error is in `ScreenUI.ts`. `user.proto` is valid by itself but
// needs `Cut` from a file that is cut off.
test.each<Case>([
  {
    what: 'modules',
    files: {
      ...PAGE,
      'src/modules/unwritten/index.ts': "export { Screen } from './Screen';",
      'src/modules/viewless/index.ts': "export { Screen } from '#ui/viewless/ScreenUI';",
      'src/modules/cutOff/index.ts': "export { Screen } from '../../ui/ScreenUI';",
      'src/ui/ScreenUI.ts': 'export const Screen = {',
      'src/modules/renamed/index.ts': "export { Screen } from './Screen';",
      'src/modules/renamed/Screen.ts': 'export const Other = 1;',
    },
    load: async (root: string) => (await builtCode(root)).match(/the whole one/g),
    stands: ['the whole one'],
    named: ['cutOff', 'renamed', 'unwritten', 'viewless'],
  },
  {
    what: 'messages',
    files: {
      'cutOff.proto': 'syntax = "proto3"; message Cut {',
      'unanswered.proto': 'syntax = "proto3"; message cs_ask {}',
      'user.proto': 'syntax = "proto3"; message User { Cut cut = 1; }',
      'whole.proto': 'syntax = "proto3"; message Whole { int32 id = 1; }',
    },
    // `loadProtocol` returns its result directly. The `async` turns an error it throws into the
    // rejection that the test expects.
    load: async (root: string) => loadProtocol(root).nestedArray.map(({ name }) => name),
    stands: ['Whole'],
    named: ['cutOff.proto', 'unanswered.proto', 'user.proto'],
  },
  {
    what: 'files of the server and of art',
    files: {
      'bare.ts': 'export const a = 1;',
      'cutOff.ts': 'export default {',
      'whole.ts': 'export default {};',
    },
    load: async (root: string) => [...(await importAll(pathToFileURL(`${root}/`))).keys()],
    stands: ['whole'],
    named: ['bare.ts', 'cutOff.ts'],
  },
])('broken $what are logged and skipped, but are errors in CI', async ({ files, load, stands, named }) => {
  const root = folderWith(files);
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Set explicitly, because this test may itself run in CI.
  vi.stubEnv('CI', '');
  expect(await load(root)).toEqual(stands);
  const lines = told.mock.calls.map(([line]) => line.split(':')[0]).sort();
  expect(lines).toEqual(named.map((name) => expect.stringContaining(name)));
  vi.stubEnv('CI', '1');
  await expect(load(root)).rejects.toThrow('is broken');
});

// `shared.ts` is imported by a module and by `main.ts`, so leaving out the module would not make
// the page work.
test('a broken file that the page itself needs is always an error', async () => {
  vi.stubEnv('CI', '');
  const root = folderWith({
    ...PAGE,
    'src/main.ts': `import './shared'; ${PAGE['src/main.ts']}`,
    'src/modules/user/index.ts': "import '../../shared';",
    'src/shared.ts': 'export const a = {',
  });
  await expect(builtCode(root)).rejects.toThrow('shared.ts');
});
