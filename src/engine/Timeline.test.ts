/*
 * Drives the shared ticker by hand and checks which events a timeline sends, in which order, and
 * which values it leaves on a node. Each test gets a new view, node and timeline, and `heard`
 * collects label names and COMPLETE. The ticker and `now` carry over between tests, so a timeline
 * left running would still be called in the next one.
 */
import { Ticker } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { Events } from './Events';
import { Sprite } from './Sprite';
import { Timeline } from './Timeline';

/** An animation with ten frames of 100 ms. The labels `start`, `middle` and `end` are on frames 0, 5 and 10. */
const description = {
  name: 'move',
  frameRate: 10,
  nodes: [
    {
      target: 1,
      keyframes: {
        x: [
          { index: 0, value: 0, tween: true, label: 'start' },
          { index: 5, value: 50, tween: true, label: 'middle' },
          { index: 10, value: 100, label: 'end' },
        ],
        visible: [
          { index: 0, value: true },
          { index: 8, value: false },
        ],
      },
    },
  ],
};

const { shared } = Ticker;
/**
 * Taken before a timeline plays, so it covers the listeners that imports add, such as the one in
 * Tween.ts.
 */
const idle = shared.count;
let now = 0;
/** Advances the time of the ticker, in steps as long as a frame of the animation. */
function pass(milliseconds: number): void {
  // By default the ticker cuts `deltaMS` to 100 ms, so one long step would lose time.
  for (const end = now + milliseconds; now < end; ) {
    now += 100;
    shared.update(now);
  }
}

let view: Sprite;
let node: Sprite;
let timeline: Timeline;
let heard: string[];

beforeAll(() => {
  // With `autoStart` on, adding a listener would start the ticker in real time.
  shared.autoStart = false;
  shared.stop();
  now = performance.now();
  // The first step in `pass` is measured from here.
  shared.update(now);
});
afterAll(() => {
  shared.autoStart = true;
});
beforeEach(() => {
  view = new Sprite();
  node = view.addChild(new Sprite());
  timeline = new Timeline(description, view, new Map([[1, node]]));
  heard = [];
  timeline.on(Events.LABEL, null, (name) => heard.push(name));
  timeline.on(Events.COMPLETE, null, () => heard.push('COMPLETE'));
});

test.each([
  ['forwards', () => timeline.play(), ['start', 'middle', 'end', 'COMPLETE'], 100],
  ['backwards', () => play({ reversed: true }), ['end', 'middle', 'start', 'COMPLETE'], 0],
  ['backwards from 0', () => play({ reversed: true }, 0), ['end', 'middle', 'start', 'COMPLETE'], 0],
  ['from a frame', () => timeline.play(7), ['end', 'COMPLETE'], 100],
  ['between labels', () => timeline.play('start', false, 'middle'), ['start', 'middle', 'COMPLETE'], 50],
  ['at twice the speed', () => play({ interval: 50 }), ['start', 'middle', 'end', 'COMPLETE'], 100],
])('plays %s and ends once, although the view is not on the stage', (_, start, expected, x) => {
  start();
  pass(2500);
  expect(heard).toEqual(expected);
  expect(node.x).toBe(x);
  expect(timeline.playing).toBe(false);
});

function play(settings: Partial<Pick<Timeline, 'reversed' | 'interval'>>, from?: number): void {
  // `play` reads `reversed` to choose its range, so the settings must come first.
  Object.assign(timeline, settings).play(from);
}

test('ends even if its nodes were destroyed, and sends no COMPLETE when it is stopped', () => {
  timeline.play();
  view.dispose();
  pass(1500);
  expect(heard.filter((each) => each === 'COMPLETE')).toHaveLength(1);

  timeline.play();
  pass(300);
  timeline.stop();
  pass(1500);
  expect(heard.filter((each) => each === 'COMPLETE')).toHaveLength(1);
});

test('numbers change gradually between keyframes, and other values only at a keyframe', () => {
  timeline.gotoAndStop(7.5);
  // Frame 7.5 is halfway from 5 to 10: 50 + 50 * 2.5 / 5 = 75. `visible` changes only at frame 8.
  expect([node.x, node.visible, timeline.frame]).toEqual([75, true, 7]);
  timeline.gotoAndStop('end');
  expect([node.x, node.visible]).toEqual([100, false]);
});

test('a loop pauses while its view is not on the stage', () => {
  const setDisplayed = (displayed: boolean) => {
    view.displayed = displayed;
    if (displayed) view.event(Events.DISPLAY);
  };
  setDisplayed(true);
  timeline.play(undefined, true);
  pass(1300);
  // One round takes 1000 ms. After 300 ms more, the second has sent `start` but not reached frame
  // 5.
  expect(heard).toEqual(['start', 'middle', 'end', 'start']);
  setDisplayed(false);
  pass(2000);
  const resting = node.x;
  // The first tick off the stage removes the listener, and DISPLAY adds it again.
  expect(shared.count).toBe(idle);
  setDisplayed(true);
  pass(100);
  expect(node.x).toBeCloseTo(resting + 10);
  timeline.stop();
});
