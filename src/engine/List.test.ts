/*
 * Tests `List`, and at the end `Panel`, on a real stage in a browser. One group checks which rows
 * get cells and how the scroll position survives new items. The other changes the rows shortly
 * before or during a tap and checks which item the tap reaches. Those tests set `reaction.time`,
 * wait until the stage takes taps at a place, change the list and tap at once, so that the tap
 * falls within the reaction time. The stage is shared, so each test must leave it empty for the
 * next.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Button } from './Button';
import { Events } from './Events';
import { Label } from './Label';
import { List } from './List';
import { Panel } from './Panel';
import { asSmoothMove, reaction } from './reactionTime';
import { Sprite } from './Sprite';
import { stage } from './stage';
import { TapSeries } from './TapSeries';
import { loadFonts } from './text/fonts';

/**
 * All numbers below rest on this size: rows are 40 pixels high, so `y` 60 lies in row 1, and `x`
 * 180 lies on the button while `x` 20 lies beside it.
 */
class Row extends Sprite {
  readonly caption = this.addChild(new Label());
  readonly button = this.addChild(new Button());

  constructor() {
    super();
    this.size(200, 40);
    this.button.name = 'btnGo';
    this.button.size(40, 40);
    this.button.x = 160;
  }
}

beforeAll(async () => {
  await Promise.all([stage.start(document.body), loadFonts()]);
});
afterEach(() => {
  // Loops over a copy, because disposing of a child may change the list of children during the
  // loop.
  for (const child of [...stage.children]) child.dispose();
  // No elapsed time is shorter than this, so a reaction time set by one test does not carry over
  // to the next.
  reaction.time = Number.NEGATIVE_INFINITY;
});

function makeList(length: number): List<Row> {
  const list = stage.addChild(new List<Row>());
  list.size(200, 400);
  list.vScrollBarSkin = '';
  list.itemRender = Row;
  list.renderHandler = (row, index) => {
    row.caption.text = list.array[index];
  };
  list.array = Array.from({ length }, (_, index) => `row ${index}`);
  return list;
}

/**
 * Reads the captions of the existing cells, which shows the items that are drawn and not just
 * those in the array.
 */
const texts = (list: List<Row>) => list.cells.map((row) => row.caption.text);
const pointOf = (x: number, y: number) => ({ position: stage.toPage(x, y) });

/**
 * Adds up the effects of the node and of its whole subtree. PixiJS keeps masks among the effects
 * of a container, but a filter would count here too.
 */
function countMasks(node: Sprite): number {
  return (
    (node.container.effects?.length ?? 0) + node.children.reduce((sum, child) => sum + countMasks(child), 0)
  );
}

test('a list of a thousand rows has cells only for the visible ones, and one mask', () => {
  const list = makeList(1000);
  expect(list.cells.length).toBe(10);
  // The jumps go far down, back to the top, to the end (1000 * 40 - 400 = 39600) and down again,
  // so cells have to be reused in between. At 20010, row 500 is cut off by 10 pixels, so an
  // eleventh row shows at the bottom.
  for (const value of [20010, 5, 39600, 20010]) list.scrollBar!.value = value;
  expect(texts(list)).toEqual(Array.from({ length: 11 }, (_, index) => `row ${500 + index}`));
  expect(list.content.children.length).toBe(11);
  expect(countMasks(list)).toBe(1);
});

test('new items keep the scroll position, unless there are too few', () => {
  const list = makeList(100);
  const drawn = vi.fn();
  list.scrollTo(50);
  list.array = list.array.map((text) => `new ${text}`);
  expect([list.startIndex, texts(list)[0]]).toEqual([50, 'new row 50']);
  list.renderHandler = drawn;
  drawn.mockClear();
  list.repeatX = 2;
  // Two columns turn 100 items into 50 rows, 2000 pixels high. The scroll position of 2000 is cut
  // to 2000 - 400 = 1600, which is row 40 and thus item 80. Item 99 is in the second column, at
  // 200.
  expect([list.startIndex, list.cells.length, list.getCell(99)?.x]).toEqual([80, 20, 200]);
  list.array = list.array.slice(0, 4);
  // Four items fill two rows, 80 pixels in a list of 400, so nothing is left to scroll.
  expect([list.scrollBar!.value, list.scrollBar!.max, list.cells.length]).toEqual([0, 0, 4]);
});

test('reports the item and the part that were clicked, and no click after a drag', async () => {
  const list = makeList(100);
  const told: unknown[] = [];
  list.selectEnable = true;
  list.scrollBar!.rollRatio = 0;
  list.selectHandler = (index) => {
    told.push(`select ${index}`);
    // Clears the selection, so that the second click on the same row is a new selection and is
    // reported again.
    list.selectedIndex = -1;
  };
  list.mouseHandler = ({ type }, index, part) => type === Events.CLICK && told.push(`click ${index} ${part}`);
  for (const type of [Events.START, Events.END]) list.scrollBar!.on(type, told, () => told.push(type));
  await userEvent.click(stage.canvas, pointOf(180, 60));
  await userEvent.click(stage.canvas, pointOf(20, 60));
  // `splice(0)` also empties the record, so the check after the drag sees only what the drag has
  // caused. A click beside the button reports an empty part name.
  expect(told.splice(0)).toEqual(['select 1', 'click 1 btnGo', 'select 1', 'click 1 ']);
  await userEvent.dragAndDrop(stage.canvas, stage.canvas, {
    sourcePosition: stage.toPage(20, 300),
    targetPosition: stage.toPage(20, 100),
  });
  await expect.poll(() => told).toEqual([Events.START, Events.END]);
  // The drag covers 200 pixels, exactly 5 rows, so any further gliding would show up here.
  expect(list.startIndex).toBe(5);
  // The second of two quick steps starts where the first one will end.
  list.tweenTo(69, 50);
  await new Promise<void>((resolve) => list.tweenTo(list.startIndex + 1, 50, resolve));
  expect(texts(list)[0]).toBe('row 70');
});

interface Person {
  name: string;
  offer?: string;
}

// Each case gives the change made just before the taps, the names that the taps must reach in
// order, and whether the list has keys. The taps go to the places from top to bottom, and each is
// meant for the row that was there before the change.
test.each<[string, (people: Person[], list: List<Row, Person>) => Person[], string[], boolean?]>([
  ['hit the same rows after these have moved up', ([, ...rest]) => rest, ['b', 'c', 'd']],
  ['hit the same rows after the list was sorted', (people) => people.toReversed(), ['a', 'b', 'c', 'd']],
  ['do not hit a row that was just inserted', (people) => [{ name: 'new' }, ...people], ['a', 'b', 'c', 'd']],
  [
    'hit the rows at the same index if all items are new objects',
    (people) => people.map(({ name }) => ({ name })),
    ['a', 'b', 'c', 'd'],
  ],
  [
    'do not hit a button with a new text',
    ([one, ...rest]) => [Object.assign(one, { offer: 'sold' }), ...rest],
    ['b', 'c', 'd'],
  ],
  [
    'hit the right row even if another one got the same text',
    ([one, ...rest], list) => {
      // Row a now shows the text b, and then b itself moves to that place. The text there stays
      // the same, so a comparison of texts alone would let the first tap hit b.
      one.offer = rest[0].name;
      list.refresh();
      return rest;
    },
    ['b', 'c', 'd'],
  ],
  [
    'hit the same rows among new objects if the list has keys',
    ([, ...rest]) => rest.map(({ name }) => ({ name })),
    ['b', 'c', 'd'],
    true,
  ],
  [
    'do not hit other rows in their place if the list has keys',
    () => ['e', 'f', 'g', 'h'].map((name) => ({ name })),
    [],
    true,
  ],
])('taps on successive rows %s', async (_, change, expected, hasKeys) => {
  const list = stage.addChild(new List<Row, Person>());
  const tapped: string[] = [];
  list.itemRender = Row;
  list.renderHandler = ({ button }, index) => {
    const { name, offer = name } = list.array[index];
    button.label = offer;
  };
  if (hasKeys) list.keyOf = ({ name }) => name;
  list.mouseHandler = ({ type }, index) => type === Events.CLICK && tapped.push(list.array[index].name);
  list.array = ['a', 'b', 'c', 'd'].map((name) => ({ name }));
  reaction.time = 300;
  // The fifth place is below the four rows. Only the case with an inserted row fills it, and a tap
  // there must not count, because it was empty before.
  const places = [0, 1, 2, 3, 4].map((row) => ({ x: 180, y: row * 40 + 20 }));
  await vi.waitUntil(() => places.every((place) => stage.takesTap(place)));
  list.array = change(list.array, list);
  for (const place of places) tapAt(place);
  expect(tapped).toEqual(expected);
});

test.each([
  ['takes taps all the time if it was missing only for a moment', 60, true],
  ['ignores taps at first if it was missing for longer', 450, false],
])('a row %s', async (_, away, expected) => {
  const list = makeList(4);
  const place = { x: 20, y: 60 };
  const rows = list.array;
  const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
  reaction.time = 300;
  await vi.waitUntil(() => stage.takesTap(place));
  list.array = [];
  await pause(away);
  list.array = rows;
  const taken: boolean[] = [];
  // For an absence of 60 ms, the samples cover 280 ms, which is still within the reaction time of
  // 300, so a new wait would be noticed. For 450 ms they cover 475. One refused sample is enough
  // to make `every` false.
  for (const end = performance.now() + 250 + away / 2; performance.now() < end; await pause(10))
    taken.push(stage.takesTap(place));
  expect(taken.every(Boolean)).toBe(expected);
});

test('a tap hits only the row that was pressed, even if rows move or disappear during the press', async () => {
  const list = makeList(4);
  const tapped: string[] = [];
  const place = { x: 20, y: 60 };
  list.mouseHandler = ({ type }, index) => type === Events.CLICK && tapped.push(list.array[index]);
  reaction.time = 50;
  // In the first round, row 1 is pressed and moves up when row 0 leaves, so row 2 is under the
  // release, yet row 1 counts. In the second round, row 2 is pressed and removed, so nothing is
  // hit.
  for (const leaves of ['row 0', 'row 2']) {
    await vi.waitUntil(() => stage.takesTap(place));
    // Forgets the tap of the previous round, so that this one is not judged as the second half of
    // a double tap.
    stage.lastTap = undefined;
    touch('pointerdown', place);
    list.array = list.array.filter((row) => row !== leaves);
    touch('pointerup', place);
  }
  expect(tapped).toEqual(['row 1']);
});

test('a press stops a gliding list even if a row was just removed', async () => {
  const list = makeList(100);
  reaction.time = 300;
  await vi.waitUntil(() => stage.takesTap({ x: 20, y: 300 }));
  touch('pointerdown', { x: 20, y: 300 });
  for (const y of [260, 220, 180]) {
    await new Promise((resolve) => setTimeout(resolve, 10));
    touch('pointermove', { x: 20, y });
  }
  touch('pointerup', { x: 20, y: 180 });
  // The finger moved only 120 pixels, so a value above 130 proves that the list is gliding by
  // itself.
  await vi.waitUntil(() => list.scrollBar!.value > 130);
  list.array = list.array.slice(1);
  await vi.waitUntil(() => list.scrollBar!.value > 160);
  touch('pointerdown', { x: 20, y: 200 });
  const { value } = list.scrollBar!;
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(list.scrollBar!.value).toBe(value);
  touch('pointerup', { x: 20, y: 200 });
});

test('a tap on the empty place of a row that has moved hits that row, even after a long press', async () => {
  const list = stage.addChild(new List<Row>());
  const tapped: string[] = [];
  const place = { x: 20, y: 60 };
  list.itemRender = Row;
  list.array = ['row 0', 'row 1'];
  list.mouseHandler = ({ type }, index) => type === Events.CLICK && tapped.push(list.array[index]);
  reaction.time = 50;
  await vi.waitUntil(() => stage.takesTap(place));
  list.array = ['row 1'];
  touch('pointerdown', place);
  // Holds the press for longer than the reaction time of 50 ms. The row must therefore be chosen
  // by what was there at the press, not at the release.
  await new Promise((resolve) => setTimeout(resolve, 150));
  touch('pointerup', place);
  expect(tapped).toEqual(['row 1']);
});

test('a double tap hits only the row that was there, and a later tap can hit the next one', async () => {
  const list = makeList(4);
  const tapped: string[] = [];
  const place = { x: 20, y: 60 };
  list.mouseHandler = ({ type }, index) => {
    if (type !== Events.CLICK) return;
    tapped.push(list.array[index]);
    // Row 2 moves to the tapped place at once, so the second tap would hit it if it counted.
    list.array = list.array.toSpliced(index, 1);
  };
  reaction.time = 50;
  await vi.waitUntil(() => stage.takesTap(place));
  tapAt(place);
  tapAt(place);
  expect(tapped).toEqual(['row 1']);
  expect(stage.lastTap!.suppresses(performance.now(), place)).toBe(false);
});

test('two taps in one place hit the two rows that were there one after the other', async () => {
  const list = makeList(3);
  const tapped: string[] = [];
  const place = { x: 20, y: 60 };
  list.mouseHandler = ({ type }, index) => type === Events.CLICK && tapped.push(list.array[index]);
  reaction.time = 100;
  await vi.waitUntil(() => stage.takesTap(place));
  list.array = ['row 1', 'row 2'];
  tapAt(place);
  await new Promise(requestAnimationFrame);
  // Row 2 has now been at this place for longer than the reaction time of 100 ms. The next tap is
  // therefore meant for row 2, although that row has just moved away again.
  await new Promise((resolve) => setTimeout(resolve, 150));
  list.array = ['row 2'];
  tapAt(place);
  expect(tapped).toEqual(['row 1', 'row 2']);
});

test('quick taps on a row of a protected list do not hit the row that takes its place', () => {
  const list = makeList(2);
  // Read anew for each tap, since the cells may differ after the array has changed.
  const path = () => [list.cells[0], list];
  const series = new TapSeries(path);
  const place = { x: 20, y: 20 };
  list.isDeliberate = true;
  reaction.time = 300;
  const strays = (time: number) => series.addTap(path(), place, time);
  expect([0, 200].map(strays)).toEqual([false, false]);
  list.array = ['row 1'];
  // The times are plain numbers, so the test need not wait. The tap at 700 comes 500 ms after the
  // previous one and still counts as a stray of the quick series. The tap at 1400 comes after a
  // pause of 700 ms and is accepted.
  expect([700, 1400].map(strays)).toEqual([true, false]);
});

test('a tap hits the same line if the panel has just scrolled automatically', async () => {
  const panel = stage.addChild(new Panel().size(100, 100));
  const tapped: number[] = [];
  panel.vScrollBarSkin = '';
  for (let row = 0; row < 5; row++) {
    const line = panel.addChild(new Sprite().pos(0, row * 40).size(100, 40));
    line.on(Events.CLICK, null, () => tapped.push(row));
  }
  panel.content.size(100, 200);
  reaction.time = 50;
  await vi.waitUntil(() => stage.takesTap({ x: 20, y: 60 }));
  panel.autoScroll(() => (panel.vScrollBar!.value = 40));
  for (const y of [60, 20]) tapAt({ x: 20, y });
  expect(tapped.splice(0)).toEqual([1]);
  await vi.waitUntil(() => stage.takesTap({ x: 20, y: 60 }));
  panel.autoScroll(() => {});
  // Scrolls as if the player had dragged the panel.
  asSmoothMove(() => (panel.vScrollBar!.value = 0));
  tapAt({ x: 20, y: 60 });
  expect(tapped).toEqual([1]);
});

function tapAt(place: { x: number; y: number }): void {
  for (const type of ['pointerdown', 'pointerup']) touch(type, place);
}

/**
 * Takes stage coordinates and converts them to those of the page. The shared `pointerId` makes a
 * press, its moves and its release belong to one finger. `dispatchEvent` runs the listeners before
 * it returns, so no time passes for the page between the two halves of `tapAt`.
 */
function touch(type: string, { x, y }: { x: number; y: number }): void {
  const { x: clientX, y: clientY } = stage.toPage(x, y);
  const native = { clientX, clientY, pointerId: 1, pointerType: 'touch' };
  stage.canvas.dispatchEvent(new PointerEvent(type, native));
}
