/*
 * Drives a scroll bar with drags, flicks, taps and wheel turns, and checks its value, its events
 * and the clicks that still reach the content. The input is mostly dispatched at the canvas, while
 * the two-finger test sends events straight to the nodes. The tests share one stage and leave
 * their areas on it. The last child is hit first, so a new area covers the earlier ones at (200,
 * 50). A changed `reaction.time` also stays in force for the tests that follow.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Events } from './Events';
import { nextDrawTime, reaction } from './reactionTime';
import { ScrollBar } from './ScrollBar';
import { Sprite } from './Sprite';
import { stage } from './stage';

beforeAll(() => stage.start(document.body));

test('a scroll bar without a list keeps its value between the limits', async () => {
  const area = stage.addChild(new Sprite());
  const bar = new ScrollBar(false);
  const told: string[] = [];
  let furthest = 0;
  area.size(400, 100);
  bar.target = area;
  // With 0, the release adds no glide, so the values expected below come from the drag distance
  // alone.
  bar.rollRatio = 0;
  for (const type of [Events.START, Events.END]) bar.on(type, told, () => told.push(type));
  // Keeps the lowest value seen, because an elastic pull is already undone when the result is
  // checked.
  bar.on(Events.CHANGE, told, () => {
    furthest = Math.min(furthest, bar.value);
  });
  const drag = async (by: number) => {
    // Starts from an empty list, so that a length of 2 means that this drag has both started and
    // ended.
    told.length = 0;
    await userEvent.dragAndDrop(stage.canvas, stage.canvas, {
      sourcePosition: stage.toPage(200, 50),
      targetPosition: stage.toPage(200 + by, 50),
    });
  };

  // Dragging to the left raises the value, here from -100 to -50. The next drag, 200 to the right,
  // would lead to -250 and is held at -230.
  bar.setScroll(-230, -30, -100);
  await drag(-50);
  await expect.poll(() => told).toEqual([Events.START, Events.END]);
  expect(bar.value).toBeCloseTo(-50, 1);
  await drag(200);
  await expect.poll(() => told.length).toBe(2);
  expect([bar.value, furthest]).toEqual([-230, -230]);

  // Now the limit gives way: 80 to the right pulls the value to -310, and it is back at -230 once
  // the drag has ended.
  bar.elasticDistance = 100;
  await drag(80);
  await expect.poll(() => told.length).toBe(2);
  expect([bar.value, Math.round(furthest)]).toEqual([-230, -310]);

  bar.elasticDistance = 0;
  bar.setScroll(5, 5, 0);
  await drag(100);
  bar.setScroll(0, 100, 50);
  bar.touchScrollEnable = false;
  await drag(100);
  expect([bar.value, told]).toEqual([50, []]);
});

test('if the first finger does not move, the next one can drag', () => {
  const area = stage.addChild(new Sprite()).size(400, 100);
  const bar = new ScrollBar(false);
  bar.target = area;
  bar.setScroll(0, 100, 0);
  const tell = (node: Sprite, type: string, touchId: number, stageX: number) =>
    node.event(type, { touchId, stageX, stageY: 50, native: { timeStamp: 0 } });
  tell(area, Events.MOUSE_DOWN, 1, 10);
  tell(area, Events.MOUSE_DOWN, 2, 200);
  tell(stage, Events.MOUSE_MOVE, 2, 140);
  // By now the second finger has the drag. If this move counted too, it would change the 60 that
  // come from 200 - 140.
  tell(stage, Events.MOUSE_MOVE, 1, 40);
  expect(bar.value).toBe(60);
  // No release was sent, so the drag has to be ended here.
  bar.stopScroll();
});

/** Drags by a number of page pixels within 50 ms. Returns how far the value has moved when the pointer is released. */
function flick(bar: ScrollBar, pointerType: string, by: number): number {
  const start = bar.value;
  const tell = (type: string, way: number, timeStamp: number) => {
    const { x: left, y: clientY } = stage.toPage(200, 50);
    const native = new PointerEvent(type, { clientX: left + way, clientY, pointerId: 1, pointerType });
    // `timeStamp` has no setter and holds the time of creation. An own property hides it, so that
    // events dispatched at once appear 10 ms apart.
    Object.defineProperty(native, 'timeStamp', { value: timeStamp });
    stage.canvas.dispatchEvent(native);
  };
  const end = performance.now();
  tell('pointerdown', 0, end - 50);
  for (let step = 1; step <= 5; step++) tell('pointermove', (by * step) / 5, end - 50 + step * 10);
  tell('pointerup', by, end);
  return bar.value - start;
}

function tap(): void {
  const { x: clientX, y: clientY } = stage.toPage(200, 50);
  for (const type of ['pointerdown', 'pointerup'])
    stage.canvas.dispatchEvent(new PointerEvent(type, { clientX, clientY, pointerId: 1 }));
}

test('a flick goes as far with a finger as with a mouse, and a press that stops it sends no click', async () => {
  const area = stage.addChild(new Sprite()).size(400, 100);
  const child = area.addChild(new Sprite()).size(400, 100);
  const bar = new ScrollBar(false);
  const clicks = vi.fn();
  child.on(Events.CLICK, null, clicks);
  bar.target = area;
  const glides: number[] = [];
  // `placeOf` damps the first pixels of a finger: 9 count as 0, 18 as 12, and from 30 on the
  // position is exact. The glide must come out the same nevertheless.
  for (const pointerType of ['mouse', 'touch']) {
    // Starting in the middle leaves room, so that no limit cuts the glide short.
    bar.setScroll(0, 10000, 5000);
    const dragged = flick(bar, pointerType, -45);
    await vi.waitUntil(() => !bar.scrolling);
    glides.push(bar.value - 5000 - dragged);
  }
  expect(glides[1] / glides[0]).toBeCloseTo(1, 1);

  flick(bar, 'mouse', -45);
  tap();
  expect(clicks).not.toHaveBeenCalled();
  // Standing still is not enough, because taps on content that has just moved are ignored for a
  // moment.
  const rests = () => !bar.scrolling && stage.takesTap({ x: 200, y: 50 });
  await vi.waitUntil(rests);
  tap();
  expect(clicks).toHaveBeenCalledTimes(1);

  // The value reaches its limit before the player can stop it: with a length of 200 after the release, and with 20
  // already during the drag.
  reaction.time = 300;
  for (const length of [200, 20]) {
    clicks.mockClear();
    bar.setScroll(0, length, 0);
    let lastMove = nextDrawTime();
    bar.on(Events.CHANGE, clicks, () => (lastMove = nextDrawTime()));
    flick(bar, 'mouse', -45);
    await vi.waitUntil(() => !bar.scrolling);
    // A tap counts again one reaction time after the last visible movement.
    expect(area.hasJustChanged(lastMove.at + reaction.time)).toBe(false);
    tap();
    expect(clicks).not.toHaveBeenCalled();
    await vi.waitUntil(rests);
    tap();
    expect(clicks).toHaveBeenCalledTimes(1);
  }

  bar.elasticDistance = 100;
  // `bar.value` is read before the flick runs, so the sum is the value at the release. A lower
  // value shows that the return to the limit has begun, and the tap falls into it.
  const pulled = bar.value + flick(bar, 'mouse', -45);
  await vi.waitUntil(() => bar.value < pulled);
  tap();
  expect(clicks).toHaveBeenCalledTimes(1);
});

test('a protected node takes taps again soon after a press has stopped a glide', async () => {
  const area = stage.addChild(new Sprite()).size(400, 100);
  const bar = new ScrollBar(false);
  const clicks = vi.fn();
  area.isDeliberate = true;
  area.addChild(new Sprite()).size(400, 100).on(Events.CLICK, null, clicks);
  bar.target = area;
  reaction.time = 300;
  bar.setScroll(0, 10000, 0);
  await vi.waitUntil(() => stage.takesTap({ x: 200, y: 50 }));
  flick(bar, 'mouse', -45);
  tap();
  const { value } = bar;
  // Waits 50 ms longer than the reaction time. The unchanged value then shows that the press
  // really ended the glide.
  await new Promise((resolve) => setTimeout(resolve, 350));
  expect([bar.value, clicks.mock.calls.length]).toEqual([value, 0]);
  tap();
  expect(clicks).toHaveBeenCalledTimes(1);

  // A flick against the limit moves nothing, so the next tap counts.
  bar.setScroll(0, 100, 0);
  // Waits until the change made by `setScroll` no longer blocks taps, so that only the flick could
  // spoil the next one.
  await vi.waitUntil(() => stage.takesTap({ x: 200, y: 50 }));
  flick(bar, 'mouse', 45);
  await vi.waitUntil(() => !bar.scrolling);
  tap();
  expect(clicks).toHaveBeenCalledTimes(2);
});

test('a click just after a turn of the mouse wheel does not hit the new content, but a later one does', async () => {
  const area = stage.addChild(new Sprite()).size(400, 100);
  const bar = new ScrollBar();
  const clicks = vi.fn();
  const place = { x: 200, y: 50 };
  area.addChild(new Sprite()).size(400, 100).on(Events.CLICK, null, clicks);
  bar.target = area;
  bar.setScroll(0, 100, 0);
  reaction.time = 300;
  await vi.waitUntil(() => stage.takesTap(place));
  const { x: clientX, y: clientY } = stage.toPage(place.x, place.y);
  stage.canvas.dispatchEvent(new WheelEvent('wheel', { clientX, clientY, deltaY: 100 }));
  tap();
  // A `deltaY` of 100 moves the value by 60.
  expect([bar.value, clicks.mock.calls.length]).toEqual([60, 0]);
  await vi.waitUntil(() => stage.takesTap(place));
  tap();
  expect(clicks).toHaveBeenCalledTimes(1);
});
