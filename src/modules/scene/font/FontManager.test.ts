/*
 * Checks in a real page, with the atlases loaded, that `FontManager` spreads simultaneous numbers
 * far enough apart, since their widths come from the pictures.
 */
import { beforeAll, expect, test } from 'vitest';
import * as res from '#core/res/res';
import { stage } from '#engine/stage';
import { AttackType, BattleConstant } from '../battle/BattleConstant';
import { layers } from '../map/layers';
import type { Font } from './Font';
import { FontManager } from './FontManager';
import type { FontTex } from './FontTex';

const HEAD = 180;
/** The height of a digit, which is less than that of its line. */
const HEIGHT = 30;
const HITS = 2;

beforeAll(async () => {
  await stage.start(document.body);
  await res.load(['atlas/fight.atlas', 'atlas/font.atlas']);
});

test('numbers do not overlap when a whole side is hit several times', () => {
  for (let hit = 0; hit < HITS; hit++) {
    for (const [at, { x, y }] of BattleConstant.otherPoints.entries()) {
      // A different fighter takes the critical hit in each round, so texts from both layers,
      // `flyWord` and `flyTexture`, have to avoid each other.
      const type = at === hit ? AttackType.CRIT : AttackType.DAMAGE;
      FontManager.showFont(type, 23456, { x, top: y - HEAD });
    }
  }
  const lines = [...layers.flyWord.children, ...layers.flyTexture.children] as (Font | FontTex)[];
  const flights = lines.map(({ flight }) => flight);
  // Pairs each text only with later ones, so no pair is counted twice and none is compared with
  // itself.
  const pairs = flights.flatMap((one, at) => flights.slice(at + 1).map((other) => [one, other]));
  const hidden = pairs.filter(
    ([one, other]) =>
      Math.abs(one.x - other.x) < (one.width + other.width) / 2 &&
      Math.abs(one.baseline - other.baseline) < HEIGHT,
  );
  // Also proves that no text was reused while still visible.
  expect(flights).toHaveLength(HITS * BattleConstant.otherPoints.length);
  expect(hidden).toEqual([]);
});
