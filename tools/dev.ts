// Runs the development server, and restarts it when one of its source files is saved. Then open pages reload, and
// players keep their progress, because it is saved on the disk. Changes in `src` need no restart, since Vite sends them
// to the pages.
import { type ChildProcess, fork } from 'node:child_process';
import { existsSync, type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { paintAhead } from '../art/picture';
import { freePort } from './port';

const RUN = fileURLToPath(new URL('./devRun.ts', import.meta.url));
const FOLDERS = ['art', 'base', 'proto', 'res', 'rules', 'server'];
/** Names of source files, and of new folders, which have no extension. */
const WATCHED_FILES = /^[^.]+$|(?<!\.test)\.(json|proto|ts|txt)$/;
/** Delay before a restart, since editors write a file in steps, and often several files at once. */
const SAVE_DELAY_MS = 200;

/** All runs have the same port for reloads, so that open pages find the next run. */
const env = { ...process.env, RELOAD_PORT: String(await freePort()) };
let run: ChildProcess | undefined;
let isCommandValid = false;
let afterExit: 'restart' | 'exit' | undefined;
let watchers: FSWatcher[] = [];
let saveTimer: NodeJS.Timeout | undefined;

function startRun(): void {
  afterExit = undefined;
  watchAll();
  run = fork(RUN, process.argv.slice(2), { env });
  run.once('message', () => (isCommandValid = true));
  run.once('exit', (code) => {
    run = undefined;
    if (afterExit === 'restart') startRun();
    // A wrong option or a port in use is not fixed by saving a file, so the command ends.
    else if (afterExit === 'exit' || !isCommandValid) process.exit(code ?? 1);
    else console.error('The server starts again when you save a file. Press Ctrl+C to quit.');
  });
}

function stopRun(then: 'restart' | 'exit'): void {
  if (afterExit !== 'exit') afterExit = then;
  if (run?.connected) run.disconnect();
}

/** Watches each folder separately. A recursive watcher would lose files that an editor has replaced. */
function watchAll(): void {
  for (const watcher of watchers) watcher.close();
  const inside = FOLDERS.flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }));
  const folders = inside
    .filter((entry) => entry.isDirectory())
    .map(({ parentPath, name }) => join(parentPath, name));
  watchers = [...FOLDERS, ...folders].map((folder) => {
    const watcher = watch(folder, (_, name) => {
      // On Windows, a watcher keeps reporting that its folder was deleted.
      if (!existsSync(folder)) watcher.close();
      if (name && WATCHED_FILES.test(name)) onSave(join(folder, name));
    });
    return watcher.on('error', () => watcher.close());
  });
}

function onSave(file: string): void {
  clearTimeout(saveTimer);
  saveTimer = setTimeout(() => {
    console.log(`\n${file} has changed.`);
    if (run) stopRun('restart');
    else startRun();
  }, SAVE_DELAY_MS);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => {
    if (run) stopRun('exit');
    else process.exit();
  });
}
startRun();
void paintAhead();
