import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, realpathSync, rmSync, utimesSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { FolderLock } from '#server/core/FolderLock';
import { startBenchServer } from './benchServer';
import { startDevServer } from './devServer';

test('the development server only serves the files of its pages, and only to this machine', async () => {
  await expect(startDevServer({ host: '0.0.0.0' })).rejects.toThrow('this machine alone');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const server = await startDevServer({});
  onTestFinished(() => server.stop());
  const statusOf = async (path: string) => {
    const [response] = (await once(get({ port: server.port, path }), 'response')) as [IncomingMessage];
    return response.resume().statusCode;
  };
  const own = [
    '/',
    '/gallery.html',
    '/src/client/main.ts',
    '/rules/day.ts',
    '/generated/pb.js',
    '/web/logo.svg',
  ];
  for (const path of own) expect(await statusOf(path), path).toBe(200);
  const root = process.cwd();
  const ways = ['/', `/@fs${root}/`, '/src/../', '/src/%2e%2e/', '/@id/'];
  const files = [
    'settings.example.json',
    'server/core/settings.ts',
    'package.json',
    '.git/HEAD',
    'tools/bench/page/layer.ts',
  ];
  const forms = ['', '?raw', '?url', '?import&raw', '?inline', '?x#?raw'];
  for (const way of ways)
    for (const file of files)
      for (const form of forms) {
        const path = way + file + form;
        expect(await statusOf(path), path).toBeGreaterThanOrEqual(400);
      }
  for (const editor of ['/__open-in-editor', '/__Open-In-Editor', 'http://localhost/__open-in-editor'])
    expect(await statusOf(`${editor}?file=package.json`), editor).toBe(404);
});

test('the benchmark scripts for pages can be loaded, with all their imports', async () => {
  const server = await startBenchServer({});
  onTestFinished(() => server.stop());
  const get = async (path: string) => {
    const response = await fetch(`http://127.0.0.1:${server.port}${path}`);
    expect(response.status, path).toBe(200);
    return response.text();
  };
  const sources = readdirSync('tools/bench')
    .filter((file) => file.endsWith('.ts'))
    .map((file) => readFileSync(`tools/bench/${file}`, 'utf8'));
  const scripts = sources.flatMap((source) => /'(\/tools\/.+)'/.exec(source)?.[1] ?? []);
  expect(scripts).not.toEqual([]);
  for (const script of scripts)
    for (const [, path] of (await get(script)).matchAll(/\bfrom "(.+?)"/g)) await get(path);
});

test('the development server bundles all packages that the client imports', async () => {
  const server = await startDevServer({});
  onTestFinished(() => server.stop());
  const paths = new Set(['/src/client/main.ts']);
  for (const path of paths) {
    const script = await (await fetch(`http://127.0.0.1:${server.port}${path}`)).text();
    for (const [, imported] of script.matchAll(/\b(?:from|import) ?\(?"(\/.+?)"/g)) paths.add(imported);
  }
  expect(paths.size).toBeGreaterThan(100);
  expect([...paths].filter((path) => /^\/node_modules\/(?!\.vite\/)/.test(path))).toEqual([]);
});

const PATIENT = { timeout: 60_000 };

test('a wrong option or a folder in use ends the command', async () => {
  const taken = realpathSync(mkdtempSync(join(tmpdir(), 'taken-')));
  const lock = await FolderLock.acquire(taken);
  onTestFinished(async () => {
    await lock.release();
    rmSync(taken, { recursive: true });
  });
  const reasons = { '--host': 'this machine alone', [`--data=${taken}`]: 'another server runs' };
  for (const [option, reason] of Object.entries(reasons)) {
    const dev = spawn(process.execPath, ['--import', 'tsx', 'tools/dev.ts', '--port', '0', option]);
    onTestFinished(() => void dev.kill());
    let said = '';
    dev.stderr.on('data', (text) => (said += text));
    expect(await once(dev, 'close')).toEqual([1, null]);
    expect(said).toContain(reason);
  }
});

test('saving a file restarts the server, and a signal ends the whole command', async () => {
  const data = mkdtempSync(join(tmpdir(), 'dev-'));
  // Retries, because Windows cannot delete the files while the server still runs.
  onTestFinished(() => rmSync(data, { recursive: true, maxRetries: 20 }));
  const args = ['--import', 'tsx', 'tools/dev.ts', '--port', '0', '--data', data];
  const dev = spawn(process.execPath, args, { env: { ...process.env, CI: '' } });
  onTestFinished(() => void dev.kill());
  let log = '';
  dev.stdout.on('data', (text) => (log += text));
  await expect.poll(() => log, PATIENT).toContain('gallery.html');
  log = '';
  utimesSync('rules/day.ts', new Date(), new Date());
  await expect.poll(() => log, PATIENT).toMatch(/has changed.+gallery.html/s);
  dev.kill();
  // On Windows, a signal ends a process at once.
  expect(await once(dev, 'exit')).toEqual(process.platform === 'win32' ? [null, 'SIGTERM'] : [0, null]);
});
