import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { openSync } from 'node:fs';
import { expect, test } from 'vitest';

const onUnix = test.skipIf(process.platform === 'win32');

/**
 * With `-e` there is no script path, so the word `serve` fills its place in `process.argv`, and
 * `serve` reads the options after it. Port 1 is only printed; nothing listens on it.
 */
const running = (then: string, open = '') => [
  '--import',
  'tsx',
  '--import',
  './tools/endWithParent.mjs',
  '--input-type=module',
  '-e',
  `import { serve } from './tools/serve.ts';
  await serve('start', async () => {
    ${open}
    return { port: 1, stop: async () => console.log('Stopped properly') };
  });
  ${then}`,
  'serve',
  '--port=0',
  '--data=nowhere',
];

test('uncaught errors are logged and do not end the server', () => {
  // Exit code 7 shows that the process lived until the last timer, since an uncaught error would
  // end it with 1.
  const faults = `
    setTimeout(() => { throw new Error('its own timer'); });
    void Promise.reject(new Error('nobody awaits it'));
    setTimeout(() => process.exit(7), 50);`;
  const { status, stderr } = spawnSync(process.execPath, running(faults), { encoding: 'utf8' });
  expect(stderr).toMatch(/nobody awaits it.+its own timer/s);
  expect(status).toBe(7);
});

test.skipIf(process.platform !== 'linux')('a server starts although its log is on a full disk', () => {
  const log = openSync('/dev/full', 'w');
  // Writes while `open` runs, and the pause lets the write error arrive. So the listeners for such
  // errors must exist before `open` is called.
  const prepare = "console.log('Building'); await new Promise((resolve) => setTimeout(resolve, 50));";
  const { status } = spawnSync(process.execPath, running('process.exit(7);', prepare), {
    stdio: ['ignore', log, log],
  });
  expect(status).toBe(7);
});

onUnix('a server started by npm stops properly when only the shell between them is ended', async () => {
  const command = [process.execPath, ...running('setTimeout(() => process.exit(), 20_000);')];
  // The `true` after the command keeps the shell from replacing itself with Node.js, so there
  // really is a process between them.
  const shell = spawn('sh', ['-c', '"$@"; true', 'sh', ...command], {
    env: { ...process.env, npm_lifecycle_script: 'node tools/run.mjs start' },
  });
  let said = '';
  shell.stdout.on('data', (text) => {
    said += text;
    if (said.includes('is open')) shell.kill();
  });
  // `close` waits until the output is closed, which the server also holds, so its last words are
  // included even though the shell ends first.
  await once(shell, 'close');
  expect(said).toContain('Stopped properly');
});
