/*
 * Exercises the list classes on a real stage in a browser, with pointer input sent to the canvas.
 * Square cells of 120 pixels and items that equal their own index make the expected positions easy
 * to derive. Scrolling and animations take time, so results that depend on them are polled or
 * awaited. Lists added to the stage are disposed after each test.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { ListPanel } from './ListPanel';
import { VelaArc2 } from './VelaArc2';
import { VelaList } from './VelaList';
import { VelaList2 } from './VelaList2';

class Cell extends Sprite {
  constructor() {
    super();
    this.size(120, 120);
  }
}

beforeAll(async () => {
  await Promise.all([stage.start(document.body), loadFonts()]);
});
afterEach(() => {
  // Iterates over a copy, so the loop does not depend on how disposal changes `children`.
  for (const child of [...stage.children]) child.dispose();
});

const items = (length: number) => Array.from({ length }, (_, index) => index);
const drag = (from: [number, number], to: [number, number]) =>
  userEvent.dragAndDrop(stage.canvas, stage.canvas, {
    sourcePosition: stage.toPage(...from),
    targetPosition: stage.toPage(...to),
  });

function makeArc(length: number): { arc: VelaArc2<Cell>; shown: number[] } {
  const arc = new VelaArc2<Cell>(300, 575, 1, 0.6, 100);
  const shown: number[] = [];
  stage.addChild(arc.list);
  arc.vScrollBarSkin = '';
  // Has to follow the skin: without a scroll bar this call does nothing, and setting the skin puts
  // the ratio back to 0.8. With 0, the list does not glide on after a drag.
  arc.setRollRation(0);
  arc.itemRender = Cell;
  arc.showHandler = (index) => shown.push(index);
  arc.array = items(length);
  return { arc, shown };
}

test('the selected item of the carousel moves to the middle, where it is largest and shifted to the side', async () => {
  const { arc, shown } = makeArc(2);
  // With two items, -1 and 2 are out of range and ignored, while selecting 1 again still calls
  // `showHandler`.
  for (const index of [1, 1, -1, 2]) arc.showIndex = index;
  expect([arc.showIndex, shown]).toEqual([1, [1, 1]]);
  // The end space is floor(575 / 2 - 120 / 2) = 227, and item 1 starts at 120, so the bar stops at
  // 120 - 227 = -107.
  await expect.poll(() => arc.list.scrollBar!.value).toBe(-107);
  const [far, near] = arc.list.cells;
  expect(near.scaleX).toBeCloseTo(1, 2);
  expect(far.scaleX).toBeCloseTo(1 - (0.4 * 120) / 287.5, 2);
  expect(near.x - far.x).toBeCloseTo((100 * 120) / 287.5, 0);
});

test('a drag of the carousel selects the nearest item, and a tap selects the tapped one', async () => {
  const { arc, shown } = makeArc(20);
  arc.showIndex = 5;
  await expect.poll(() => arc.list.scrollBar!.value).toBe(373);
  // Dragging up by 170 moves the bar from 373 to about 543. The middle of the view is then near
  // 830, closer to the centre of item 6 (780) than to that of item 7 (900).
  await drag([200, 400], [200, 230]);
  await expect.poll(() => shown).toEqual([5, 6]);
  await expect.poll(() => arc.list.scrollBar!.value).toBe(493);
  // With the bar at 493, stage position 400 is 893 in the list, inside item 7 (840 to 960).
  await userEvent.click(stage.canvas, { position: stage.toPage(130, 400) });
  expect(shown).toEqual([5, 6, 7]);
});

// A page holds 3 × 3 cells, 124 pixels apart. For 20 items, the last index 19 is on page 2 at
// place 1, hence x = 948 + 124 and y = 0.
test.each([
  { length: 0, totalPage: 0, last: null },
  { length: 9, totalPage: 0, last: [248, 248] },
  { length: 10, totalPage: 1, last: [474, 0] },
  { length: 20, totalPage: 2, last: [474 * 2 + 124, 0] },
])('$length items fill pages row by row', ({ length, totalPage, last }) => {
  const panel = new ListPanel<Cell>(0, 0, 474, 400);
  panel.hScrollBarSkin = '';
  panel.itemRender = Cell;
  Object.assign(panel, { repeatX: 3, repeatY: 3, spaceX: 4, spaceY: 4 });
  panel.array = items(length);
  const cell = panel.getCell(length - 1);
  expect([panel.totalPage, panel.hScrollBar!.max, cell && [cell.x, cell.y]]).toEqual([
    totalPage,
    totalPage * 474,
    last,
  ]);
  expect(panel.getCell(length)).toBe(null);
});

test('a drag over more than half a page turns the page', async () => {
  const panel = stage.addChild(new ListPanel<Cell>(0, 0, 474, 400));
  const ends: number[] = [];
  panel.hScrollBarSkin = '';
  // Set after the skin, whose setter assigns 0.9 to a new bar.
  panel.hScrollBar!.rollRatio = 0;
  panel.itemRender = Cell;
  panel.repeatX = 3;
  panel.scrollEnd = (page) => ends.push(page);
  panel.array = items(30);
  // Half a page is 237 pixels, so a drag of 200 returns to page 0 and one of 240 turns the page.
  // `scrollEnd` is called in both cases.
  await drag([440, 60], [240, 60]);
  await expect.poll(() => ends).toEqual([0]);
  await drag([440, 60], [200, 60]);
  await expect.poll(() => ends).toEqual([0, 1]);
  expect([panel.hScrollBar!.value, panel.getCell(0)!.visible, panel.getCell(9)!.visible]).toEqual([
    474,
    false,
    true,
  ]);
});

test('deleting an item moves up the cells below it', async () => {
  const list = stage.addChild(new VelaList<Cell>());
  list.size(120, 360);
  list.vScrollBarSkin = '';
  list.itemRender = Cell;
  list.array = items(10);
  list.scrollTo(2);
  // Item 3 needs a cell in view: without one, `deleteItem` returns without calling `resolve`, and
  // the test would hang.
  await new Promise<void>((resolve) => list.deleteItem(3, resolve));
  expect([list.array.includes(3), list.length, list.startIndex]).toEqual([false, 9, 2]);
  expect(list.cells.map((cell) => [cell.y, cell.scaleX, cell.alpha])).toEqual([
    [240, 1, 1],
    [360, 1, 1],
    [480, 1, 1],
  ]);
});

test('a pull at the top of a list requests new items, and the gap closes when they are set', async () => {
  const list = stage.addChild(new VelaList2<Cell>(0, 0, 120, 360));
  let pulls = 0;
  list.dropHanlder = () => pulls++;
  list.setScrollBarSkin();
  list.itemRender = Cell;
  list.array = items(10);
  await drag([60, 100], [60, 200]);
  await expect.poll(() => pulls).toBe(1);
  expect(list.vScrollBar!.min).toBeLessThan(0);
  // New items close the gap at once, without waiting for the timeout.
  list.array = items(20);
  expect(list.vScrollBar!.min).toBeCloseTo(0);
});
