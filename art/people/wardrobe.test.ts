/*
 * Checks the whole catalogue against the code that draws it: names must lead to cuts, suits to
 * themes, and drawings must show the named colour, differ from each other and keep to the slots of
 * their kind. Drawings are compared as JSON text. Soft expectations let one run report several
 * failing pieces.
 */
import { expect, test } from 'vitest';
import { allRows } from '../tables';
import { DYES } from './dyes';
import { SUIT_THEMES } from './themes';
import { CUTS, clothes, cutOf, dyeNamedBy, KIND } from './wardrobe';

const pieces = allRows('itemCloth');

test('every piece has a cut and every suit has a theme, so that none is selected at random', () => {
  expect(pieces.filter((piece) => CUTS[piece.kind] && !cutOf(piece))).toEqual([]);
  expect(pieces.filter(({ suitId }) => suitId && !SUIT_THEMES[suitId])).toEqual([]);
});

test('a piece has the colour that its name mentions', () => {
  for (const { clothesId, name, kind } of pieces) {
    const dye = kind !== KIND.hair && CUTS[kind] && dyeNamedBy(name);
    if (!dye) continue;
    const { base, line } = DYES[dye];
    const drawing = JSON.stringify(clothes(clothesId));
    // Glasses have the colour only in their frame.
    expect.soft(drawing.includes(base) || drawing.includes(line), name).toBe(true);
  }
});

test('no two pieces that one player can own look the same', () => {
  // A piece whose sex is neither 1 nor 2 takes part in both rounds.
  for (const other of [1, 2]) {
    const names = new Map<string, string>();
    for (const { clothesId, name } of pieces.filter(({ sex }) => sex !== other)) {
      const drawing = JSON.stringify(clothes(clothesId));
      expect.soft(names.get(drawing), name).toBeUndefined();
      names.set(drawing, name);
    }
  }
});

test('pieces of different kinds use different slots, except that hats hide tall hair', () => {
  const kinds = new Map<string, number>();
  for (const { clothesId, name, kind } of pieces)
    for (const slot of Object.keys(clothes(clothesId))) {
      if (kind === KIND.hat && ['knot', 'tuft'].includes(slot)) continue;
      // The first piece in a slot claims it for its kind; until then `??` compares the kind with
      // itself.
      expect(kinds.get(slot) ?? kind, `${name} in ${slot}`).toBe(kind);
      kinds.set(slot, kind);
    }
});
