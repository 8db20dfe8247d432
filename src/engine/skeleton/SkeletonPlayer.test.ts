/*
 * Runs a `SkeletonPlayer` on a small figure and compares its events and the places of its
 * pictures. The shared ticker is stopped, so animation time advances only when `pass` updates it
 * by hand. All animations have 10 frames per second, so one step is one animation frame at normal
 * speed. The skeleton file is held back until a test calls `answer`, which makes it possible to
 * change settings before the file has arrived.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '../Events';
import { stage } from '../stage';
import type { SkeletonData } from './SkeletonData';
import { SkeletonPlayer } from './SkeletonPlayer';

/**
 * The expected places follow from these bones. The neck is at (100, -50) and turned by 90 degrees,
 * so an offset of (5, 0) points down and puts the head at (100, -45). The labels of `hit` are
 * deliberately out of order: frame 4 must still be reported before frame 9.
 */
const figure: SkeletonData = {
  atlas: { image: 'figure.png', frames: { 'head.png': [0, 0, 10, 10], 'blink.png': [10, 0, 10, 10] } },
  bones: [
    { name: 'body', x: 100 },
    { name: 'neck', parent: 'body', y: -50, rotation: 90 },
  ],
  slots: [
    { name: 'head', bone: 'neck' },
    { name: 'hat', bone: 'neck' },
  ],
  skins: {
    default: { head: { path: 'head.png', x: 5, y: 0 } },
    red: { hat: { path: 'hat.png', x: 0, y: 0, width: 40, height: 40 } },
  },
  animations: [
    { name: 'idle', frameRate: 10, duration: 10, bones: { body: [{ frame: 0 }, { frame: 10, x: 20 }] } },
    { name: 'rest', frameRate: 10, duration: 10, blend: 4 },
    {
      name: 'hit',
      frameRate: 10,
      duration: 10,
      slots: { head: [{ frame: 0 }, { frame: 5, path: 'blink.png' }] },
      labels: [
        { frame: 9, name: 'over' },
        { frame: 4, name: 'hit' },
      ],
    },
  ],
};

/** Lets the request for the skeleton file succeed. */
let answer: () => void;

beforeAll(async () => {
  await stage.start(document.body);
  // With `autoStart` on, adding a callback would start the ticker again, and real time would mix
  // with the steps of `pass`.
  Ticker.shared.autoStart = false;
  Ticker.shared.stop();
});

beforeEach(() => {
  const waiting = new Promise<void>((resolve) => {
    answer = resolve;
  });
  vi.spyOn(window, 'fetch').mockImplementation(async (url) => {
    if (String(url).endsWith('figure.sk')) {
      await waiting;
      return new Response(JSON.stringify(figure));
    }
    // Large enough for both atlas frames, which lie side by side and are 10 pixels wide each.
    const canvas = new OffscreenCanvas(20, 20);
    canvas.getContext('2d');
    return String(url).endsWith('.png')
      ? new Response(await canvas.convertToBlob())
      : new Response(null, { status: 404 });
  });
});

afterEach(() => {
  vi.restoreAllMocks();
  stage.removeChildren();
});

/** Plays a number of frames, which take a tenth of a second each. */
function pass(frames: number): void {
  // Starts at a whole millisecond. Otherwise an animation could miss its end because of rounding.
  for (let frame = 0; frame < frames; frame++) Ticker.shared.update(Math.ceil(Ticker.shared.lastTime) + 100);
}

/** Returns a list to which all events of a player are added. */
function record(player: SkeletonPlayer): string[] {
  const events: string[] = [];
  for (const type of [Events.LOADED, Events.COMPLETE, Events.STOPPED]) {
    player.on(type, events, () => events.push(type));
  }
  player.on(Events.LABEL, events, (name) => events.push(name));
  return events;
}

function shown(player: SkeletonPlayer, slot: number) {
  // Slots are indexed in the order of `slots`: 0 is the head and 1 is the hat.
  const view = player.container.children[0].children[slot];
  return { x: Math.round(view.x), y: Math.round(view.y), visible: view.visible };
}

test('keeps settings from before the file has loaded, and plays the last animation that was requested', async () => {
  const player = stage.addChild(new SkeletonPlayer());
  const events = record(player);
  const load = player.load('figure.sk');
  player.showSkin('red');
  player.play('idle');
  player.play('hit', false);
  player.playbackRate = 2;
  pass(3);
  expect(events).toEqual([]);
  answer();
  await load;
  expect([shown(player, 0), shown(player, 1)]).toEqual([
    { x: 100, y: -45, visible: true },
    { x: 100, y: -50, visible: true },
  ]);
  // At double speed, five steps cover all ten frames of `hit`, including both labels and the end.
  pass(5);
  expect(events).toEqual(['loaded', 'hit', 'over', 'complete', 'stopped']);
});

test('loops at any speed, and pauses while it is not on the stage', async () => {
  answer();
  const player = stage.addChild(new SkeletonPlayer());
  const events = record(player);
  await player.load('figure.sk');
  pass(5);
  // Nothing was requested, yet `idle` plays. Halfway through its ten frames, the body has moved by
  // half of 20.
  expect(shown(player, 0).x).toBe(110);
  player.playbackRate = 1e-9;
  pass(50);
  expect(shown(player, 0).x).toBe(110);
  player.playbackRate = 5;
  // Two steps at speed 5 are ten frames, so the loop goes from frame 5 past its end and back to
  // frame 5. That gives one `complete`, and no `stopped` because it repeats.
  pass(2);
  expect([events, shown(player, 0).x]).toEqual([['loaded', 'complete'], 110]);
  const idle = Ticker.shared.count;
  player.removeSelf();
  // A player that leaves the stage takes its callback off the ticker.
  expect(Ticker.shared.count).toBe(idle - 1);
  // Calling `play` makes it run even off the stage, where two steps at speed 5 again reach the
  // end.
  player.play('hit', false);
  pass(2);
  expect(events.slice(2)).toEqual(['hit', 'over', 'complete', 'stopped']);
});

test('moves gradually from the last pose into an animation with `blend`', async () => {
  answer();
  const player = stage.addChild(new SkeletonPlayer());
  await player.load('figure.sk');
  pass(5);
  player.play('rest');
  const places = [shown(player, 0).x];
  for (let frame = 0; frame < 5; frame++) {
    pass(1);
    places.push(shown(player, 0).x);
  }
  // The body starts 10 pixels from its place in `rest`, and the blend takes 4 frames. The
  // distances fit 10 × (1 − t/4)², which is 5.6, 2.5, 0.6 and 0 before rounding, so the movement
  // slows down towards the end.
  expect(places).toEqual([110, 106, 103, 101, 100, 100]);
});

test('can be paused at a label, and can start another animation there', async () => {
  answer();
  const player = stage.addChild(new SkeletonPlayer());
  await player.load('figure.sk');
  const events = record(player);
  player.once(Events.LABEL, null, () => player.pause());
  player.play('hit', false);
  pass(20);
  expect(events).toEqual(['hit']);
  player.resume();
  // Continues from frame 4 to frame 8, just before the label at frame 9.
  pass(4);
  expect(events).toEqual(['hit']);
  player.once(Events.LABEL, null, () => player.play('idle'));
  pass(20);
  // The label at frame 9 starts `idle` before `hit` can end, so the `complete` belongs to the
  // first round of `idle`. Its second round does not end within the 20 steps.
  expect(events).toEqual(['hit', 'over', 'complete']);
});

test('a picture that was set for a slot stays when the skin or the animation changes', async () => {
  answer();
  const player = new SkeletonPlayer();
  player.setPicture('hat', { path: 'crown.png', x: 0, y: 7 });
  player.setPicture('head', null);
  await player.load('figure.sk');
  expect(shown(player, 0).visible).toBe(false);
  // The offset (0, 7) points left after the turn of the neck, so x is 100 − 7. The crown is not in
  // the atlas and loads separately, hence the polling.
  await expect.poll(() => shown(player, 1)).toEqual({ x: 93, y: -50, visible: true });
  player.showSkin('red');
  player.resetPicture('head');
  // The skin `red` has no head, so the one from `default` returns, while the crown still hides the
  // hat of `red`.
  expect([shown(player, 0).visible, shown(player, 1).x]).toEqual([true, 93]);
  player.resetPicture('hat');
  expect(shown(player, 1).x).toBe(100);
});

test('a missing file or animation sends the same events as one that has ended', async () => {
  answer();
  const player = new SkeletonPlayer();
  const events = record(player);
  player.play('hit', false);
  await player.load('gone.sk');
  // No step of the ticker is made here, so these events must arrive without one. Code that waits
  // for the end of an animation would otherwise hang when a file is missing.
  await expect.poll(() => events).toEqual(['complete', 'stopped']);
  await player.load('figure.sk');
  player.play('gone', false);
  await expect.poll(() => events.slice(2)).toEqual(['loaded', 'complete', 'stopped']);

  const late = stage.addChild(new SkeletonPlayer());
  const load = late.load('figure.sk');
  // Disposes the player while its file is still loading. The test passes if neither the end of the
  // load nor a later `play` throws.
  late.dispose();
  await load;
  late.play('idle');
});
