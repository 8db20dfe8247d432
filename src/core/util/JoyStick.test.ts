/*
 * Drives one joystick with made-up pointer events and checks its angle, knob offset, position and
 * events. The base's centre lies at (37 + 109, 41 + 109) = (146, 150) in the view, so at rest it
 * is at (266, 586) on the stage. The tests share this joystick, so each has to end with the finger
 * released.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { SpriteEvent } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { JoyStick, type JoyStickView } from './JoyStick';

class View extends Sprite implements JoyStickView {
  bottomImg = this.addChild(new Sprite());
  knob = this.addChild(new Sprite());
}

const heard: string[] = [];
const changes: { x: number; y: number }[] = [];
let stick: JoyStick;

const send = (type: string, x: number, y: number, pointerId = 1) => {
  const native = new PointerEvent(type, { pointerId, clientX: x, clientY: y });
  // The joystick listens for presses on its view, but for moves and releases on the stage.
  const target = type === Events.MOUSE_DOWN ? stick.ui : stage;
  target.event(type, new SpriteEvent(type, target, x, y, native));
};

beforeAll(async () => {
  await stage.start(document.body);
  const ui = new View();
  ui.bottomImg.size(218, 218).pos(37, 41);
  ui.knob.size(80, 80);
  const layer = stage.addChild(new Sprite());
  stick = new JoyStick({ x: 120, y: 436 }, ui, layer);
  for (const type of [Events.START, Events.END]) stick.on(type, heard, () => heard.push(type));
  stick.on(Events.CHANGE, heard, (change) => changes.push(change));
});
beforeEach(() => {
  heard.length = 0;
  changes.length = 0;
});
afterAll(() => stick.destroy());

// The knob's reach is 109, half the base's width. For (-150, -150), `atan2` gives -135°, which
// becomes 225°. The rim is then at 146 - 77.07 = 68.93, rounded down to 68, so the offset is -78.
// Exactly -90° is not converted.
test.each([
  [30, 40, 53, { x: 30, y: 40 }],
  [200, 0, 0, { x: 109, y: 0 }],
  [-150, -150, 225, { x: -78, y: -78 }],
  [0, -10, -90, { x: 0, y: -10 }],
])('a finger at %i, %i from the centre points to %i°', async (x, y, angle, change) => {
  send(Events.MOUSE_DOWN, 266, 586);
  send(Events.MOUSE_MOVE, 266 + x, 586 + y);
  expect(stick.angle).toBe(angle);
  await vi.waitFor(() => expect(changes).toContainEqual(change));
  send(Events.MOUSE_UP, 0, 0);
  expect(heard).toEqual([Events.START, Events.END]);
});

test('the joystick follows only one finger, from a press near its place until the release', () => {
  // This press is 116 from the centre, beyond the reach of 109, so it is ignored.
  send(Events.MOUSE_DOWN, 266, 470);
  expect(stick.ui.alpha).toBe(0.7);
  send(Events.MOUSE_DOWN, 300, 600);
  expect([stick.ui.x, stick.ui.y, stick.ui.alpha]).toEqual([154, 450, 1]);
  send(Events.MOUSE_MOVE, 900, 100, 2);
  send(Events.MOUSE_UP, 900, 100, 2);
  expect(heard).toEqual([]);
  send(Events.MOUSE_UP, 300, 600);
  send(Events.MOUSE_DOWN, 266, 586);
  // A negative x is outside the window and counts as a release, before START can fire.
  send(Events.MOUSE_MOVE, -1, 586);
  expect(heard).toEqual([Events.END, Events.END]);
  expect([stick.ui.x, stick.ui.y]).toEqual([120, 436]);
  send(Events.MOUSE_DOWN, 266, 586);
  stick.enable = false;
  expect([heard.length, stick.ui.visible]).toEqual([3, false]);
});
