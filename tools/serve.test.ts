import { spawnSync } from 'node:child_process';
import { expect, test } from 'vitest';

const SERVER = `
  import { serve } from './tools/serve.ts';
  await serve('start', async () => ({ port: 1, stop: async () => {} }));
  setTimeout(() => { throw new Error('its own timer'); });
  void Promise.reject(new Error('nobody awaits it'));
  setTimeout(() => process.exit(7), 50);
`;

test('what nothing has caught is told, and ends no server', () => {
  const args = [
    '--import',
    'tsx',
    '--input-type=module',
    '-e',
    SERVER,
    'serve',
    '--port=0',
    '--data=nowhere',
  ];
  const { status, stderr } = spawnSync(process.execPath, args, { encoding: 'utf8' });
  expect(stderr).toMatch(/nobody awaits it.+its own timer/s);
  expect(status).toBe(7);
});
