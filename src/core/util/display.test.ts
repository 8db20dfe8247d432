/*
 * Tests the dark filter, masks, progress bars and picture texts on a started stage. Colours are
 * read back from rendered pixels, the other results from the nodes' positions and sizes.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import * as res from '../res/res';
import { DisplayUtil } from './DisplayUtil';
import { ProgressUtil } from './ProgressUtil';
import { showTexWord } from './showTexWord';

beforeAll(() => stage.start(document.body));

/**
 * Renders the node alone on the stage and returns red, green, blue and alpha of the first pixel.
 * The node is removed again so that it cannot show up in a later reading.
 */
const colorAt = (node: Sprite) => {
  stage.addChild(node);
  const { pixels } = stage.renderer.extract.pixels({ target: stage.container, resolution: 1 });
  node.removeSelf();
  return [...pixels.slice(0, 4)];
};

test('the dark filter keeps colours different, and nodes can share it', () => {
  const white = new Sprite();
  white.graphics.rect(0, 0, 20, 20).fill(0xff6400);
  white.filters = DisplayUtil.darkFilter;
  const other = new Sprite();
  other.filters = DisplayUtil.darkFilter;
  // Clearing the filters of one node must not take the shared filter away from the other.
  other.filters = [];
  const [red, green, blue, alpha] = colorAt(white);
  expect(Math.abs(red - 163)).toBeLessThan(2);
  expect(Math.abs(green - 54)).toBeLessThan(2);
  expect(Math.abs(blue - 19)).toBeLessThan(2);
  expect(alpha).toBe(255);
});

test('a mask that is removed and added again within a frame does not count as moved, also on a shifted layer', () => {
  const layer = stage.addChild(new Sprite());
  layer.x = 145;
  const sheet = layer.addChild(DisplayUtil.createMask());
  // The spy starts after the first `addChild`, so it records only what removing and adding again
  // cause.
  const markChanged = vi.spyOn(sheet, 'markChanged');
  sheet.removeSelf();
  layer.addChild(sheet);
  expect([sheet.x, markChanged.mock.calls]).toEqual([-145, []]);
  layer.removeSelf();
});

test('a progress bar can fill several times, and a new animation stops the earlier one', async () => {
  const mask = new Sprite();
  const bar = new ProgressUtil(mask, 200);
  bar.set(1.4);
  expect([bar.currPer, mask.x]).toEqual([1, 0]);
  // The mask's x is (share - 1) * width: 0.5 of 200 gives -100.
  await bar.increase(0.5);
  expect([bar.currPer, mask.x]).toEqual([0.5, -100]);
  const stopped = vi.fn();
  // Not awaited, because the next call replaces this animation and its promise then stays pending.
  void bar.increase(0.9, 0, 5).then(stopped);
  await bar.increase(0.25, 2, 0.1);
  expect([bar.currPer, mask.x]).toEqual([0.25, -150]);
  expect(stopped).not.toHaveBeenCalled();
  await bar.increase(0.1, 0, 0.1);
  expect(mask.x).toBe(-180);
  bar.set(0.9);
  void bar.increase(0.3, 1, 0.2);
  // Waits until the animation has visibly left its start at -20, so that the next call interrupts
  // it halfway.
  await expect.poll(() => mask.x).toBeLessThan(-100);
  await bar.increase(0.2);
  expect(mask.x).toBe(-160);
});

test('a text of pictures leaves out characters without a picture', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  await res.load(['achievement/1.png', 'achievement/2.png']);
  const word = new Sprite();
  showTexWord(word, 'achievement', '12', -7);
  const both = word.width;
  // "x" has no picture and must not advance the position, so the width stays that of "12".
  showTexWord(word, 'achievement', '1x2', -7);
  expect(both).toBeGreaterThan(10);
  expect(word.width).toBe(both);
  expect(told).toHaveBeenCalledWith('没有字体资源:', 'achievement/x.png');
});
