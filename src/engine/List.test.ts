import { beforeAll, expect, test } from 'vitest';
import { Label } from './Label';
import { List } from './List';
import { Sprite } from './Sprite';
import { stage } from './stage';
import { loadFonts } from './text/fonts';

beforeAll(async () => {
  await loadFonts();
  await stage.start(document.body);
});

class Row extends Sprite {
  readonly text = this.addChild(new Label());
  constructor() {
    super();
    this.size(200, 40);
  }
}

test('a long list has cells for what it shows, and one mask', async () => {
  const list = stage.addChild(new List<Row>());
  list.size(200, 400);
  list.vScrollBarSkin = '';
  list.itemRender = Row;
  list.renderHandler = (row, index) => {
    row.text.text = list.array[index];
  };
  list.array = Array.from({ length: 1000 }, (_, index) => `row ${index}`);
  expect(list.cells.length).toBe(10);
  list.scrollBar!.value = 20010;
  expect(list.cells.map((row) => row.text.text)).toEqual(
    Array.from({ length: 11 }, (_, i) => `row ${500 + i}`),
  );
  expect(list.content.children.length).toBe(11);
});
