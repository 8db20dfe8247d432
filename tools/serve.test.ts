import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { expect, test } from 'vitest';

const running = (then: string) => [
  '--import',
  'tsx',
  '--import',
  './tools/endWithParent.mjs',
  '--input-type=module',
  '-e',
  `import { serve } from './tools/serve.ts';
  await serve('start', async () => ({ port: 1, stop: async () => console.log('Stopped tidily') }));
  ${then}`,
  'serve',
  '--port=0',
  '--data=nowhere',
];

test('what nothing has caught is told, and ends no server', () => {
  const faults = `
    setTimeout(() => { throw new Error('its own timer'); });
    void Promise.reject(new Error('nobody awaits it'));
    setTimeout(() => process.exit(7), 50);`;
  const { status, stderr } = spawnSync(process.execPath, running(faults), { encoding: 'utf8' });
  expect(stderr).toMatch(/nobody awaits it.+its own timer/s);
  expect(status).toBe(7);
});

test('a server that npm has started stops tidily when only the shell in between is ended', async () => {
  const command = [process.execPath, ...running('setTimeout(() => process.exit(), 20_000);')];
  const shell = spawn('sh', ['-c', '"$@"; true', 'sh', ...command], {
    env: { ...process.env, npm_lifecycle_script: 'node tools/run.mjs start' },
  });
  let said = '';
  shell.stdout.on('data', (text) => {
    said += text;
    if (said.includes('is open')) shell.kill();
  });
  await once(shell, 'close');
  expect(said).toContain('Stopped tidily');
});
