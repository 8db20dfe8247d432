/*
 * Drives one `MobileImp` with a stub player, by joystick and by touches, and checks positions, map
 * scale and what reaches the mocked `send`. Frames are run by calling `update` directly. The map
 * and player are reset before each test, but the instance is shared, so a test has to end the
 * walks and gestures it starts.
 */
import { Ticker } from 'pixi.js';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { UIManager } from '#clientCore/main/UIManager';
import type { PersonUnit } from '#clientCore/person/PersonUnit';
import type * as net from '#core/net/net';
import type { SpriteEvent, Touch } from '#engine/PointerInput';
import { stage } from '#engine/stage';
import { MapInfo } from './MapInfo';
import { MobileImp } from './MobileImp';

/**
 * Vitest moves `vi.mock` above the imports, so the mock function must be created in `vi.hoisted`
 * to exist by then.
 */
const { send } = vi.hoisted(() => ({ send: vi.fn() }));
vi.mock('#core/net/net', async (original) => ({ ...(await original<typeof net>()), send }));

/**
 * The lengths 109 and 3 differ on purpose of the check: `onJoyChange` normalizes the offset, so
 * both give the same speed.
 */
const RIGHT = { x: 109, y: 0 };
const LEFT = { x: -3, y: 0 };

const player = {
  x: 0,
  y: 0,
  facesRight: false,
  pos(x: number, y: number) {
    Object.assign(player, { x, y });
  },
  reversal(facesRight: boolean) {
    player.facesRight = facesRight;
  },
  flyAcceleration() {},
  flySlowDown() {},
};
let moving: MobileImp;

beforeAll(async () => {
  console.log = () => {};
  // Set before the stage starts, because a Pixi ticker with `autoStart` begins to run once it gets
  // a listener.
  Ticker.shared.autoStart = false;
  await stage.start(document.body);
  LayerManager.setup();
  moving = new MobileImp(player as Partial<PersonUnit> as PersonUnit);
});

beforeEach(() => {
  Object.assign(MapInfo, { mapWidth: 4000, mapHeight: 2000, mapScale: 1 });
  LayerManager.mapLayer.scale(1).pos(-1000, -500);
  player.pos(1700, 875);
  send.mockClear();
});

const walk = (offset: { x: number; y: number }, frames: number) => {
  moving.onJoyStart();
  moving.onJoyChange(offset);
  for (let frame = 0; frame < frames; frame++) moving.update();
};

test('the player moves 14 stage pixels per frame at any zoom, and the server gets the final position', () => {
  walk(RIGHT, 10);
  expect(player).toMatchObject({ x: 1840, y: 875, facesRight: true });
  expect(UIManager.enabledBtns).toBe(false);
  expect(send).not.toHaveBeenCalled();
  moving.onJoyEnd();
  expect(send.mock.calls).toMatchObject([[{ pos: { x: 1840, y: 875 } }]]);
  expect(UIManager.enabledBtns).toBe(true);

  MapInfo.mapScale = 2;
  LayerManager.mapLayer.scale(2);
  // At scale 2, a step is 14 / 2 = 7 map units, so ten frames lead from 1840 to 1770.
  walk(LEFT, 10);
  expect(player).toMatchObject({ x: 1770, facesRight: false });
  moving.onJoyEnd();
});

test('the player cannot walk off the map, and a walk that moves nobody is not sent', () => {
  player.pos(0, 875);
  // Each step to -14 is clamped to 0. The walk ends where it began, so `onJoyEnd` sends nothing.
  walk(LEFT, 3);
  moving.onJoyEnd();
  expect([player.x, send.mock.calls]).toEqual([0, []]);
});

test('the camera covers a share of its distance to the player in each frame', () => {
  const { mapLayer } = LayerManager;
  // Places the player 100 stage pixels right of the middle. The camera covers a tenth of that, so
  // the map moves from -1000 to -1010.
  player.pos(mapLayer.x * -1 + stage.width / 2 + 100, 875);
  moving.update();
  expect(mapLayer.x).toBeCloseTo(-1010, 6);
  mapLayer.x = -1000;
  MapInfo.mapScale = 2;
  // Dividing by the scale keeps the distance at 100 stage pixels. The share is now 0.1 / 2, so the
  // map moves by 5.
  player.pos((1000 + stage.width / 2 + 100) / 2, 875);
  moving.update();
  expect(mapLayer.x).toBeCloseTo(-1005, 6);
});

test('one finger drags the map, two zoom it, a third is ignored, and all are ignored during a walk', () => {
  const { mapLayer } = LayerManager;
  const touches = new Map<number, Touch>();
  stage.touches = touches;
  const touch = (touchId: number, stageX: number, stageY: number) => {
    // Reuses the finger's object, because a running pinch keeps the two `Touch` objects and reads
    // their current places on each move.
    const finger = touches.get(touchId) ?? { id: touchId, path: [mapLayer], place: { x: 0, y: 0 } };
    touches.set(touchId, Object.assign(finger, { place: { x: stageX, y: stageY } }));
    return { touchId, stageX, stageY } as SpriteEvent;
  };
  moving.mouseDown(touch(1, 500, 300));
  moving.mouseMove(touch(1, 440, 320));
  expect([mapLayer.x, mapLayer.y]).toEqual([-1060, -480]);
  moving.mouseDown(touch(2, 640, 320));
  moving.mouseMove(touch(2, 700, 320));
  moving.mouseMove(touch(2, 701, 320));
  expect(MapInfo.mapScale).toBeCloseTo(1.06, 6);
  // The change is measured from the start of the pinch, not from the last move: 60 - 200 = -140,
  // so the map zooms out.
  moving.mouseMove(touch(2, 500, 320));
  expect(MapInfo.mapScale).toBeCloseTo(1.03, 6);
  const before = [mapLayer.x, mapLayer.y];
  moving.mouseDown(touch(3, 900, 300));
  moving.mouseMove(touch(3, 100, 300));
  expect([mapLayer.x, mapLayer.y]).toEqual(before);
  for (const finger of [1, 2, 3]) moving.mouseUpOrOut(touch(finger, 0, 0));

  // Both fingers are on bubbles (icons above items), which stop the press event.
  touches.clear();
  touch(1, 440, 320);
  // The first move only starts the pinch. The other two zoom, from 1.03 to 1.09.
  for (const x of [640, 700, 701]) moving.mouseMove(touch(2, x, 320));
  expect(MapInfo.mapScale).toBeCloseTo(1.09, 6);
  for (const finger of [1, 2]) moving.mouseUpOrOut(touch(finger, 0, 0));

  moving.onJoyStart();
  const { x } = mapLayer;
  moving.mouseDown(touch(1, 500, 300));
  moving.mouseMove(touch(1, 300, 300));
  expect(mapLayer.x).toBe(x);
  moving.onJoyEnd();
});
