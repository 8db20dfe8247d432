/*
 * Checks that packing does not change how a picture looks. Two cards are painted alone and on the
 * sheet from pack, then compared value by value at the position that their frame gives.
 */
import { Resvg } from '@resvg/resvg-js';
import { expect, test } from 'vitest';
import { pack } from './atlas';
import { lit, thing } from './offers';
import { type Drawing, toSvg } from './svg';

const PIXEL = 4;
const MOST_DIFFERENCE = 60;
const ONE_CELL = { corner: 0, cell: 0, cells: 1 };

function paint(drawing: Drawing) {
  const { width, pixels } = new Resvg(toSvg(drawing)).render();
  return { rowLength: width * PIXEL, pixels };
}

test('cards of several sizes look the same on a common sheet as alone', () => {
  const cards: Record<string, Drawing> = {
    wide: lit('purple', [0.5, 0.5], thing('crown', 30, 60, 74))({ ...ONE_CELL, width: 584, height: 150 }),
    small: lit('pink', [0.5, 0.5], thing('crown', 8, 8, 40))({ ...ONE_CELL, width: 90, height: 60 }),
  };
  const { frames, sheet } = pack(cards);
  const onSheet = paint(sheet);
  for (const [name, card] of Object.entries(cards)) {
    const alone = paint(card);
    const [left, top] = frames[name];
    // Index of the card's first value on the sheet. The wide card is at 8, 8 and the small one at
    // 600, 8 on a sheet 698 wide, so the small one starts at 8 * 2792 + 2400 = 24736.
    const offset = top * onSheet.rowLength + left * PIXEL;
    const differing = alone.pixels.filter((value, index) => {
      const row = Math.floor(index / alone.rowLength);
      const there = onSheet.pixels[offset + row * onSheet.rowLength + (index % alone.rowLength)];
      return Math.abs(value - there) > MOST_DIFFERENCE;
    });
    expect(differing.length, name).toBe(0);
  }
});
