/*
 * Checks the loader through its exported functions while `window.fetch` is replaced, so that
 * requests can be counted, held back or made to fail. `serve` answers from a table of files, and
 * the tests about lost connections and download order install their own answers instead. The
 * loader keeps its caches in module variables, which `afterEach` does not empty. Each test
 * therefore uses paths of its own, because a path that an earlier test had loaded would come from
 * the cache and change the number of requests.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { postponeWaiting } from './download';
import { Image } from './Image';
import {
  freeUnusedTextures,
  getFile,
  getTexture,
  loadFile,
  loadLater,
  loadTexture,
  loadTogether,
} from './loader';
import { stage } from './stage';

/** Replaces the server. A file is a text, or a number for a square picture of that size. */
function serve(files: Record<string, string | number>) {
  return vi.spyOn(window, 'fetch').mockImplementation(async (url, { method } = {}) => {
    if (method === 'HEAD') return new Response();
    const content = files[decodeURIComponent(String(url)).replace('/files/', '')];
    if (content === undefined) return new Response(null, { status: 404 });
    if (typeof content === 'string') return new Response(content);
    const canvas = new OffscreenCanvas(content, content);
    // `convertToBlob` can reject on a canvas that has no rendering context yet.
    canvas.getContext('2d');
    return new Response(await canvas.convertToBlob());
  });
}

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  stage.removeChildren();
});

test('gives each picture of an atlas its own texture, which is never freed', async () => {
  const atlas = {
    image: 'atlas/bag.png',
    frames: { 'bag/花 1.png': [0, 0, 10, 20], 'bag/2.png': [10, 0, 30, 5] },
  };
  const fetched = serve({ 'atlas/bag.atlas': JSON.stringify(atlas), 'atlas/bag.png': 64 });
  const loading = loadFile('atlas/bag.atlas');
  // Created while the atlas is still loading. `loadTexture` turns the folder `bag` into
  // `atlas/bag.atlas` and waits for that entry, so `bag/2.png` needs no request of its own.
  const early = new Image('bag/2.png');
  await loading;
  await expect.poll(() => early.width).toBe(30);
  freeUnusedTextures();
  const image = new Image('bag/花 1.png');
  expect([image.width, image.height]).toEqual([10, 20]);
  expect(getTexture('bag/2.png')).toMatchObject({ width: 30, height: 5 });
  await loadFile('atlas/bag.atlas');
  // One request for the atlas and one for its image. `readAtlas` asks for the image again but
  // joins the load that `read` began, and the second `loadFile` is answered from the cache.
  expect(fetched).toHaveBeenCalledTimes(2);
});

test('parallel loads share one request, never reject, and show the picture even without the cache', async () => {
  const fetched = serve({
    'unpack/a.png': 8,
    'broken.json': '{',
    'broken.png': 'text',
    'broken.atlas': '[]',
  });
  const image = new Image('unpack/a.png');
  // The second call finds the promise of the first in `loading`. Without the cache the texture is
  // missing from `files`, but `readPicture` still puts it in `pictures`, where `getTexture` finds
  // it.
  const [texture] = await Promise.all([
    loadFile('unpack/a.png', { cache: false }),
    loadFile('unpack/a.png', { cache: false }),
  ]);
  expect(fetched).toHaveBeenCalledTimes(1);
  expect(texture).toBe(getTexture('unpack/a.png'));
  await expect.poll(() => image.width).toBe(8);

  // Four ways to fail: a 404, invalid JSON, bytes that are no picture, and an atlas that parses
  // but names no image, so that `loadAtlas` throws.
  const broken = ['gone.png', 'broken.json', 'broken.png', 'broken.atlas'];
  expect(await Promise.all(broken.map((path) => loadFile(path)))).toEqual([null, null, null, null]);
  const cut = new ReadableStream({ start: (body) => body.error(new TypeError('cut off')) });
  // Queues three failures for the next requests, after which `serve` answers again. The
  // `loadTexture` call below uses none of them, because the picture is already in memory, so they
  // are left for the reload.
  fetched
    .mockResolvedValueOnce(new Response(cut))
    .mockRejectedValueOnce(new TypeError('offline'))
    .mockResolvedValueOnce(new Response('the server restarts', { status: 502 }));
  expect(await loadTexture('unpack/a.png')).toBe(texture);
  const again = await loadFile('unpack/a.png', { reload: true });
  expect(again).toMatchObject({ width: 8 });
  expect(again).not.toBe(texture);
});

test('loads a file after a minute without a connection, and gives up if the server answers other requests', async () => {
  // Fakes nothing but `setTimeout`, so that a minute of waiting passes at once while other clocks
  // keep running.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const fetched = vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('offline'));
  const late = loadFile('late.txt');
  await vi.advanceTimersByTimeAsync(60_000);
  // A request that is never answered delays the file only until its timeout.
  fetched.mockImplementation(
    (_, { signal } = {}) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  );
  await vi.advanceTimersByTimeAsync(1000);
  fetched.mockImplementation(async () => new Response('here'));
  await vi.advanceTimersByTimeAsync(11_000);
  expect(await late).toBe('here');

  // HEAD requests succeed while the download itself fails. The server can evidently be reached, so
  // waiting for a connection would be pointless and the result is null.
  fetched.mockImplementation(async (_, { method } = {}) => {
    if (method === 'HEAD') return new Response();
    throw new TypeError('blocked');
  });
  const blocked = loadFile('blocked.txt');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await blocked).toBeNull();
});

test('starts downloads with a lower priority number first', async () => {
  const started: string[] = [];
  const answers: (() => void)[] = [];
  vi.spyOn(window, 'fetch').mockImplementation((url) => {
    started.push(String(url).slice('/files/'.length));
    return new Promise((resolve) => answers.push(() => resolve(new Response('x'))));
  });
  const loads = [1, 2, 3, 4, 5, 6].map((each) => loadFile(`busy${each}.txt`));
  // Six requests are already open, so this one waits in the queue and `postponeWaiting` moves it
  // behind even the `loadLater` files.
  loads.push(loadFile('postponed.txt'));
  postponeWaiting();
  loads.push(loadLater(() => loadFile('later.txt')));
  loads.push(loadLater(() => loadFile('second.txt')));
  // Asking for `second.txt` again raises it from the `loadLater` priority to the usual one. It
  // then precedes `third.txt`, which has the same priority but was queued after it.
  loads.push(loadFile('third.txt'), loadFile('first.txt', { priority: 0 }), loadFile('second.txt'));
  await vi.waitFor(() => expect(started).toHaveLength(6));
  // Eleven is six busy files plus five distinct waiting ones. Each answer frees one place, and the
  // timeout lets the next download start before another answer is given.
  while (started.length < 11) {
    answers.shift()!();
    await new Promise((resolve) => setTimeout(resolve));
  }
  for (const answer of answers) answer();
  await Promise.all(loads);
  expect(started.slice(6)).toEqual(['first.txt', 'second.txt', 'third.txt', 'later.txt', 'postponed.txt']);
});

test('loads several files with one request, and a file that is missing there by itself', async () => {
  const fetched = serve({ 'all.json': '{"a.json":[1],"b.json":[2]}', 'c.json': '[3]' });
  const all = loadTogether('all.json', ['a.json', 'b.json', 'c.json']);
  // Works without awaiting `all`, because `loadTogether` registers its parts in `loading` before
  // its first `await`.
  expect(await loadFile('b.json')).toEqual([2]);
  await all;
  expect(['a.json', 'b.json', 'c.json'].map(getFile)).toEqual([[1], [2], [3]]);
  // One request for `all.json` and one for `c.json`, which it lacks.
  expect(fetched).toHaveBeenCalledTimes(2);
});

test('frees pictures that are not on the stage, and shows them again when their node returns', async () => {
  serve({ 'shown.png': 4, 'kept.png': 5 });
  await Promise.all(['shown.png', 'kept.png'].map((path) => loadTexture(path)));
  stage.addChild(new Image('shown.png'));
  // Never added to the stage before the cleanup, so its texture leaves both caches. The node
  // itself still holds the texture, which is why it can be drawn later.
  const kept = new Image('kept.png');
  freeUnusedTextures();
  expect([getTexture('shown.png')?.width, getTexture('kept.png'), getFile('kept.png')]).toEqual([
    4,
    null,
    null,
  ]);
  await stage.start(document.body);
  stage.addChild(kept);
  stage.renderer.render(stage.container);
  expect(kept.width).toBe(5);
});
