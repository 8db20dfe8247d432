/*
 * Drives `BoneMgr` and its `Bone` handles with a tiny skeleton file from a fake `fetch` and with a
 * ticker that moves only when `pass` is called. `fetched` lists the requested files, which shows
 * when the cache was used. Before each test the file leaves the cache and the list is emptied, so
 * no test depends on what another has loaded.
 */
import { Ticker } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import type { Bone } from './Bone';
import { BoneMgr } from './BoneMgr';

/**
 * Durations count frames: at a `frameRate` of 10 a frame takes 100 ms, which is one step of
 * `pass`, so `grow` ends well within `pass(9)`.
 */
const flower = {
  bones: [{ name: 'root' }],
  slots: [],
  skins: {},
  animations: [
    { name: 'grow', frameRate: 10, duration: 2, labels: [{ frame: 1, name: 'pop' }] },
    { name: 'idle', frameRate: 10, duration: 2 },
  ],
};
const fetched: string[] = [];

vi.spyOn(window, 'fetch').mockImplementation(async (url) => {
  fetched.push(String(url).replace('/files/', ''));
  return String(url).endsWith('flower.sk')
    ? new Response(JSON.stringify(flower))
    : new Response(null, { status: 404 });
});
// Without this, adding a listener would start the shared ticker again, and clips would advance in
// real time.
Ticker.shared.autoStart = false;
Ticker.shared.stop();

beforeEach(() => {
  BoneMgr.ins.cleanTempLet('flower.sk');
  fetched.length = 0;
});

const pass = (frames: number) => {
  for (let frame = 0; frame < frames; frame++) Ticker.shared.update(Ticker.shared.lastTime + 100);
};
const built = (bone: Bone) => vi.waitFor(() => expect(bone.skeleton).not.toBe(null));

function record(bone: Bone): string[] {
  const events: string[] = [];
  bone.on(Events.COMPLETE, events, () => events.push('complete'));
  bone.on(Events.STOPPED, events, () => events.push('stopped'));
  bone.on(Events.LABEL, events, (name) => events.push(name));
  return events;
}

test('a bone keeps values that were set before its file has loaded, and a cached file shows at once', async () => {
  const parent = new Sprite();
  const bone = BoneMgr.ins.play('flower.sk', 'idle', true, parent);
  const gone = BoneMgr.ins.play('flower.sk', 0, false, parent);
  // Disposed while the file is still loading, so this handle must never get a skeleton or add a
  // child to `parent`.
  gone.dispose();
  bone.pos(30, 40);
  bone.scaleX = -1;
  bone.visible = false;
  const never = vi.fn();
  // Has no effect, because there is no skeleton yet: `build` later plays `idle`, and `never` isn't
  // kept.
  bone.play('grow', false, never);
  expect(bone.skeleton).toBe(null);
  await built(bone);
  expect(bone.skeleton).toMatchObject({ x: 30, y: 40, scaleX: -1, scaleY: 1, visible: false, parent });
  expect([gone.skeleton, parent.children.length]).toEqual([null, 1]);

  const next = BoneMgr.ins.play('flower.sk', 0, true, parent);
  expect(next.skeleton?.parent).toBe(parent);
  next.dispose(true);
  // The first call has cleared `templet`, so this one leaves the cache alone.
  next.dispose(true);
  await built(BoneMgr.ins.play('flower.sk', 0, true, parent));
  pass(5);
  // The first two bones share one request and `next` needs none. The second request follows from
  // the forced disposal.
  expect(fetched).toEqual(['flower.sk', 'flower.sk']);
  expect(never).not.toHaveBeenCalled();
});

test('a bone that plays once fires its end once, and disappears after the listeners have run', async () => {
  const parent = new Sprite();
  const bone = BoneMgr.ins.play('flower.sk', 'grow', false, parent);
  const events = record(bone);
  await built(bone);
  pass(9);
  expect(events).toEqual(['pop', 'stopped', 'complete']);
  // The skeleton is still shown, because `Bone` puts its disposal into a microtask, which runs at
  // the `await` below.
  expect(parent.children).toEqual([bone.skeleton]);
  await Promise.resolve();
  expect([bone.disposed, parent.children.length]).toEqual([true, 0]);
});

test('a looping bone does not dispose itself when another clip stops', async () => {
  const bone = BoneMgr.ins.play('flower.sk', 'idle', true, new Sprite());
  const events = record(bone);
  await built(bone);
  bone.play('grow', false, () => events.push('replaced'));
  // Replaces the clip above before it ends, and its callback with it, so `replaced` is never
  // recorded. `play` doesn't change `isLoop`, so the end of `grow` fires no `COMPLETE`.
  bone.play('grow', false, () => bone.play('idle', true));
  pass(9);
  expect(events).toEqual(['pop', 'stopped']);
  expect(bone.disposed).toBe(false);
});

test('if a file cannot be loaded, its clips end at once', async () => {
  const once = record(BoneMgr.ins.play('gone.sk', 0, false, new Sprite()));
  const looping = BoneMgr.ins.play('gone.sk', 0, true, new Sprite());
  await built(looping);
  const end = vi.fn();
  looping.play('talk', false, end);
  // No `pass` is needed: without a template the clip ends although the ticker stands still.
  await vi.waitFor(() => expect(end).toHaveBeenCalledOnce());
  expect(once).toEqual(['stopped', 'complete']);
});
