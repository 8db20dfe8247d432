/*
 * Follows one blueprint from being unknown to being learned, used for crafting and received again.
 * The calls share one player and run in order, because each expected result depends on the bag and
 * the learned list left by the calls before it.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { refusal, worldOf } from '../tests/inServer';
import { home } from './gardens/homeData';
import './home';
import { count, give } from './item';
import workShop from './workShop';

const BLUEPRINT = 1800001;
const LETTER_BOX = 301001;
const DRIFTWOOD = 710001;
const PETAL = 1300001;
const { open_product_cast, cast_product_build } = workShop.handlers!;

test('a blueprint is learned once, and each craft uses its materials', () => {
  const world = worldOf([]);
  const player = world.playerOrNew(1);
  const learn = (castId: number) =>
    refusal(() => open_product_cast!(world, player, new pb.cs_open_product_cast({ castId })));
  const craft = (num: number) =>
    refusal(() =>
      cast_product_build!(world, player, new pb.cs_cast_product_build({ castId: BLUEPRINT, num })),
    );
  give(world, player, [
    { id: DRIFTWOOD, cnt: 2 },
    { id: PETAL, cnt: 3 },
  ]);
  // Three different checks refuse here: a petal is no blueprint, the blueprint is not in the bag,
  // and crafting needs a learned one.
  expect([learn(PETAL), learn(BLUEPRINT), craft(1)]).toEqual([1201000, 1201010, '还没有学会这张图纸']);
  give(world, player, [{ id: BLUEPRINT, cnt: 1 }]);
  // The second request returns early. Taking a blueprint again would be refused with 1201010, as
  // the bag is empty.
  expect([learn(BLUEPRINT), learn(BLUEPRINT), count(player, BLUEPRINT)]).toEqual([0, 0, 0]);
  // One piece uses 1 driftwood and 1 petal. Three are too many, two use up the driftwood, and then
  // not even one is possible.
  expect([craft(3), craft(2), craft(1)]).toEqual([1201010, 0, 1201010]);
  expect([home(player).decorations[LETTER_BOX], count(player, PETAL)]).toEqual([2, 1]);
  // A learned blueprint counts as owned although the bag holds none, so the decoration comes
  // instead.
  expect(give(world, player, [{ id: BLUEPRINT, cnt: 1 }])).toMatchObject([{ id: LETTER_BOX, cnt: 1 }]);
});
