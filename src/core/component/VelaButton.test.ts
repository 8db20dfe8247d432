/*
 * Checks how `VelaButton` reacts to red dots, locked features and presses. The test plays the
 * system that knows which features are open: `open` holds their ids, and `answer` reports one of
 * them through the global event, either on request or when a test calls it. Presses are sent
 * straight to a node, mostly one found with `hitTest`. Each test gets a new button on the shared
 * stage.
 */
import { Point } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { hitTest, SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { SoundManager } from '../sound/SoundManager';
import { RedPoint } from '../util/RedPoint';
import * as xls from '../xls/xls';
import { VelaButton } from './VelaButton';

/**
 * The two features differ while locked: the first leaves the button visible, the second hides it.
 */
const [WORLD_MAP, WARDROBE] = [1, 2];
const manager = {};
const open = new Set<number>();
const answer = (id: number) => EventManager.event(globalEvent.SYSTEM_OPEN_CHANGED, [id, open.has(id)]);
const press = (node: Sprite, type: string) => {
  const event = new SpriteEvent(type, node, 0, 0, new PointerEvent(type));
  // Passes the event from the node up through its parents until a handler stops it, so a lock that
  // let a tap through would also trigger the button.
  for (let each: Sprite | null = node; each && !event.stopped; each = each.parent) each.event(type, event);
};
let button: VelaButton;

beforeAll(async () => {
  await stage.start(document.body);
  await xls.load('littleRed');
  await xls.load('systemTable');
});
beforeEach(() => {
  open.clear();
  RedPoint.setup();
  EventManager.on(globalEvent.CHECK_SYSTEM_OPEN, manager, answer);
  button = new VelaButton();
  button.size(100, 60).pos(300, 300);
  stage.addChild(button);
});
afterEach(() => {
  button.destory();
  EventManager.offAllCaller(manager);
});

test('the red dot is updated while the button is on the stage', () => {
  button.redPoint = '801,802,x';
  expect(button.isRed).toBe(false);
  RedPoint.updateAdd([802]);
  expect(button.isRed).toBe(true);
  button.removeSelf();
  RedPoint.updateSub([802]);
  // Off the stage, the button misses the change and keeps its old state until it returns.
  expect(button.isRed).toBe(true);
  stage.addChild(button);
  expect(button.isRed).toBe(false);
  RedPoint.updateAdd([801]);
  button.redPointArr = [];
  expect(button.isRed).toBe(false);
});

test('a locked feature shows its lock, hides the red dot, and may hide the button', () => {
  RedPoint.updateAdd([801]);
  button.redPointArr = [801];
  button.sysOpen = String(WORLD_MAP);
  expect([button.isRed, button.visible]).toEqual([false, true]);
  open.add(WORLD_MAP);
  // An answer about another feature must not make the button look up or change its own state.
  answer(WARDROBE);
  expect(button.isRed).toBe(false);
  answer(WORLD_MAP);
  expect(button.isRed).toBe(true);
  button.sysOpen = WARDROBE;
  expect(button.visible).toBe(false);
  button.removeSelf();
  open.add(WARDROBE);
  answer(WARDROBE);
  stage.addChild(button);
  expect([button.isRed, button.visible]).toEqual([true, true]);
});

test('a hidden button stays hidden when it returns to the stage', () => {
  open.add(WARDROBE);
  button.sysOpen = WARDROBE;
  // The feature is open, so this hiding comes from outside the lock, and the check on the return
  // must not undo it.
  button.visible = false;
  button.removeSelf();
  stage.addChild(button);
  expect(button.visible).toBe(false);
});

test.each([100, 200])(
  'the lock takes taps on the whole button with width %i, and a little outside it',
  (width) => {
    button.width = width;
    // The lock reaches 10 beyond the button on each side. With width 100 the reach is 60 from the
    // centre at 300, so the taps at 241 and 359 are just inside, and 239 is outside.
    const reach = width / 2 + 10;
    const taps: string[] = [];
    button.on(Events.CLICK, manager, () => taps.push('button'));
    EventManager.on(globalEvent.SHOW_SYSTEM_LOCK_INFO, manager, (id: number) => taps.push(`locked ${id}`));
    button.sysOpen = WORLD_MAP;
    const edges = [
      [301 - reach, 300],
      [299 + reach, 300],
      [300, 261],
      [300, 339],
    ];
    for (const [x, y] of edges) press(hitTest(stage, new Point(x, y))!, Events.CLICK);
    expect(taps).toEqual(Array(4).fill(`locked ${WORLD_MAP}`));
    expect(hitTest(stage, new Point(299 - reach, 300))).not.toBe(button);
    open.add(WORLD_MAP);
    answer(WORLD_MAP);
    // Lies within the button at both widths, so it reaches the button once the lock is gone.
    press(hitTest(stage, new Point(255, 300))!, Events.CLICK);
    expect(taps.at(-1)).toBe('button');
  },
);

test('a press plays a sound, and shrinks the button until the release', async () => {
  const sound = vi.spyOn(SoundManager.instance, 'playBtnSound');
  button.sound = 'sure';
  button.isScale = true;
  // A mirrored button must keep its sign while it shrinks, so -1 becomes -0.8.
  button.scaleX = -1;
  // Ties the button to the lower edge, to show that shrinking does not shift it.
  button.bottom = 20;
  const { y } = button;
  press(button, Events.MOUSE_DOWN);
  await vi.waitFor(() => expect(button.scaleX).toBeCloseTo(-0.8));
  expect(button.y).toBe(y);
  // At scale 0.8 the button is drawn only 40 to the side and 24 down from its centre. The point at
  // 48 and 28 is outside that, but inside the full size, which still takes taps.
  expect(hitTest(stage, new Point(button.x - 48, y + 28))).toBe(button);
  press(button, Events.MOUSE_OUT);
  press(button, Events.MOUSE_DOWN);
  expect(sound.mock.calls).toEqual([['sure'], ['sure']]);
  await vi.waitFor(() => expect([button.scaleX, button.scaleY]).toEqual([-1, 1]));
  press(button, Events.MOUSE_DOWN);
  await vi.waitFor(() => expect(button.scaleX).toBeGreaterThan(-1));
  // At every size during the press, the button's first row of pixels still takes the tap.
  for (let share = 0.8; share < 1; share += 0.01) {
    button.scale(-share, share);
    expect(hitTest(stage, new Point(button.x, y - 30))).toBe(button);
  }
  button.removeSelf();
  // Checked without waiting: leaving the stage during a press restores the size at once.
  expect([button.scaleX, button.scaleY]).toEqual([-1, 1]);
});
