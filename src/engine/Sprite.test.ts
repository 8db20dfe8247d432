/*
 * Tests layout, timers and masks of nodes through what is finally visible, not through their
 * properties. `sized` builds nodes with a known size, and `shown` converts their transform into a
 * rectangle in the parent, so scaled, mirrored and anchored nodes can be compared with plain
 * numbers. The tests of loading and timers wait for real events and frames, while the mask test
 * renders to a canvas and reads its pixels.
 */
import { CanvasRenderer } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Events } from './Events';
import { HBox } from './HBox';
import { Image } from './Image';
import { Rect } from './Rect';
import { Sprite } from './Sprite';
import { Tween } from './Tween';
import { timer } from './timer';
import { VBox } from './VBox';

function sized(width: number, height: number, properties: Partial<Sprite> = {}): Sprite {
  return Object.assign(new Sprite().size(width, height), properties);
}

/** Returns where a node is visible in its parent: left, top, width and height. */
function shown(node: Sprite): number[] {
  const { container, width, height } = node;
  // Nothing is rendered here, so the transform has to be brought up to date by hand.
  container.updateLocalTransform();
  const [one, other] = [
    container.localTransform.apply({ x: 0, y: 0 }),
    container.localTransform.apply({ x: width, y: height }),
  ];
  // Mirroring swaps the corners. A node 40 wide with `left: 10` and `scaleX: -1` has them at 50
  // and 10, which still gives left 10 and width 40.
  return [
    Math.min(one.x, other.x),
    Math.min(one.y, other.y),
    Math.abs(other.x - one.x),
    Math.abs(other.y - one.y),
  ];
}

// The parent is 200 by 100 and the node 40 by 20. With `right: 10`, the left edge is 200 - 10 - 40
// = 150. Scaled by 2, the node covers 80 pixels, so `right: 0` puts it at 120.
test.each([
  ['at the left and top', { left: 10, top: 5 }, [10, 5, 40, 20]],
  ['at the right and bottom', { right: 10, bottom: 5 }, [150, 75, 40, 20]],
  ['relative to the center', { centerX: 0, centerY: 10 }, [80, 50, 40, 20]],
  ['between the edges', { left: 10, right: 20, top: 0, bottom: 0 }, [10, 0, 170, 100]],
  ['scaled', { right: 0, bottom: 0, scaleX: 2, scaleY: 0.5 }, [120, 90, 80, 10]],
  ['stretched while scaled', { left: 0, right: 0, scaleX: 2 }, [0, 0, 200, 20]],
  ['mirrored', { left: 10, scaleX: -1 }, [10, 0, 40, 20]],
  ['with its origin in the center', { right: 10, top: 5, anchorX: 0.5, anchorY: 0.5 }, [150, 5, 40, 20]],
  ['mirrored, with a pivot', { centerX: 0, pivotX: 10, scaleX: -1 }, [80, 0, 40, 20]],
])('a node is placed %s, even if the sizes are set later', (_, properties, expected) => {
  const early = sized(200, 100);
  const inEarly = early.addChild(sized(40, 20, properties));
  expect(shown(inEarly)).toEqual(expected);

  // Here the edges are set while both sizes are still unknown, so each later size change has to
  // place the node again.
  const late = new Sprite();
  const inLate = late.addChild(Object.assign(new Sprite(), properties));
  inLate.size(40, 20);
  late.size(200, 100);
  expect(shown(inLate)).toEqual(expected);
});

test('a picture keeps anchor and edges when it has loaded, and sends LOADED', async () => {
  const parent = sized(500, 500);
  const image = parent.addChild(new Image());
  Object.assign(image, { anchorX: 0.5, anchorY: 1, x: 100, y: 100 });
  const corner = parent.addChild(new Image());
  Object.assign(corner, { right: 0, bottom: 0 });
  const loaded = vi.fn();
  image.on(Events.LOADED, null, loaded);
  image.skin = corner.skin = 'res/itemIcon/seed/3.png';
  await vi.waitFor(() => expect(loaded).toHaveBeenCalledOnce());
  const { width, height } = image;
  expect(width).toBeGreaterThan(0);
  // The anchor puts the middle of the bottom edge at 100, 100, whatever size the file has.
  expect(shown(image)).toEqual([100 - width / 2, 100 - height, width, height]);
  expect(shown(corner)).toEqual([500 - width, 500 - height, width, height]);
});

test('boxes place their visible children side by side, and adapt their size', () => {
  const row = Object.assign(new HBox(), { space: 10, align: 'middle' });
  const column = Object.assign(new VBox(), { space: 5, align: 'right' });
  const [small, large, hidden] = [
    sized(20, 10),
    sized(40, 30, { anchorX: 0.5 }),
    sized(50, 50, { visible: false }),
  ];
  for (const child of [small, hidden, large]) row.addChild(child);
  const free = column.addChild(sized(5, 5, { x: 7, y: 9, layoutEnabled: false }));
  column.addChild(row);
  const last = column.addChild(sized(10, 10));
  // The hidden child takes no room, so the large one starts at 20 + 10 = 30 and the row is 70
  // wide. The free child is ignored by the column, which puts the last one at 30 + 5 = 35.
  expect([small, large, row, last, free].map(shown)).toEqual([
    [0, 10, 20, 10],
    [30, 0, 40, 30],
    [0, 0, 70, 30],
    [60, 35, 10, 10],
    [7, 9, 5, 5],
  ]);

  // The row now grows to 20 + 10 + 50 + 10 + 40 = 130, and the column has to follow with its right
  // edge.
  hidden.visible = true;
  expect([large, row, last].map(shown)).toEqual([
    [90, 10, 40, 30],
    [0, 0, 130, 50],
    [120, 55, 10, 10],
  ]);
});

test('neither a destroyed node nor an error in a timer stops the other timers', async () => {
  // The error thrown below is intended, so its report is silenced.
  vi.spyOn(window, 'reportError').mockReturnValue();
  const node = new Sprite();
  const [ended, goesOn] = [vi.fn(), vi.fn()];
  Tween.to<Sprite>(node, { x: 100 }, 50, undefined, ended);
  timer.frameOnce(1, node, ended);
  // Has to cancel both the tween and the timer that were registered for the node.
  node.dispose();
  timer.frameOnce(1, goesOn, () => {
    throw new Error('step');
  });
  // Registered after the failing callback, so it runs only if that error does not end the loop.
  timer.frameLoop(1, goesOn, goesOn);
  // More than ten frames at 60 per second take longer than the 50 milliseconds of the tween, so
  // `ended` would have been called by now.
  await vi.waitFor(() => expect(goesOn.mock.calls.length).toBeGreaterThan(10));
  timer.clearAll(goesOn);
  expect(ended).not.toHaveBeenCalled();
});

test('a shape works as a mask even without WebGL', async () => {
  const rect = (width: number) => Object.assign(new Rect(), { width, height: 1, fillColor: '#ffffff' });
  const bar = rect(4);
  bar.mask = rect(2);
  const renderer = new CanvasRenderer();
  await renderer.init({ width: 4, height: 1, backgroundAlpha: 0 });
  renderer.render(bar.container);
  const { data } = renderer.canvas.getContext('2d')!.getImageData(0, 0, 4, 1);
  // Keeps the alpha of each pixel. The mask is 2 wide, so only the first half of the bar is
  // opaque.
  expect([...data].filter((_, index) => index % 4 === 3)).toEqual([255, 255, 0, 0]);
  renderer.destroy();
});
