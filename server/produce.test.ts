/*
 * Calls the handlers for workshop upgrades and for quick finishing directly, on a player who has a
 * tea house on the map. Each call goes through refusal, which yields 0 on success and otherwise
 * the code or text of the error, so several outcomes can be compared in one list.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { FAIRY_BEANS } from '#rules/item';
import { ON_MAP } from '#rules/map';
import { refusal, worldOf } from '../tests/inServer';
import { takeWithEnergy } from './elfEnergy';
import { addItem, type HomeItem } from './gardens/homeData';
import { count, give } from './item';
import mapItem from './mapItem';
import produce from './produce';

const TEA_HOUSE = 400001;
const LILY = 900001;
const PLANK = 800001;

function gardener(data: Record<string, unknown>) {
  const world = worldOf([]);
  const player = world.playerOrNew(1, { home: {}, ...data });
  const upgrade = ({ getTime }: HomeItem) =>
    refusal(() =>
      produce.handlers!.build_upgrade_level!(world, player, new pb.cs_build_upgrade_level({ getTime })),
    );
  return { world, player, upgrade, house: addItem(player, TEA_HOUSE, { whereIs: ON_MAP }) };
}

test('an upgrade needs a tree level, items and energy, and a refused one costs nothing', () => {
  const { world, player, house, upgrade } = gardener({ spiritTree: { level: 2 } });
  give(world, player, [{ id: FAIRY_BEANS, cnt: 1000 }]);
  // One upgrade costs 200 beans and one plank, so beans alone are not enough.
  expect(upgrade(house)).toBe(1201010);
  give(world, player, [{ id: PLANK, cnt: 3 }]);
  // Uses up 91 energy and no items, so that energy is the only thing the next attempt lacks.
  takeWithEnergy(world, player, [], 91);
  expect([upgrade(house), count(player, FAIRY_BEANS)]).toEqual([1101008, 1000]);
  // After 120 seconds enough energy is back for one upgrade. The second attempt asks for level 3
  // and is refused, and the counts below show a single payment: 1000 - 200 = 800 beans and 3 - 1 =
  // 2 planks.
  world.clock.advance(120);
  expect([upgrade(house), upgrade(house)]).toEqual([0, 1101010]);
  expect([house.workshop!.level, count(player, FAIRY_BEANS), count(player, PLANK)]).toEqual([2, 800, 2]);

  // There is no level after 20 and a lily has no workshop, so both calls end before the costs are
  // looked at.
  house.workshop!.level = 20;
  expect([upgrade(house), upgrade(addItem(player, LILY))]).toEqual(['小屋已经满级了', 1101005]);
});

test.each([
  ['is refused outside of the guide', 99, [1201010, 1201010]],
  ['works for one product in the guide', 3, [0, 0]],
])('speeding up a product without star dust %s', (_when, main, refusals) => {
  const { world, player, house } = gardener({ guide: { main, step: 1 } });
  // The product begins at the current time, so it is still unfinished when it is hurried.
  update(house.workshop!, { total: 1, oneTime: 120, beginTime: world.clock.now });
  const request = new pb.cs_some_product_quick_finish({ getTime: house.getTime });
  const hurry = () => refusal(() => mapItem.handlers!.some_product_quick_finish!(world, player, request));
  expect([hurry(), hurry()]).toEqual(refusals);
  // In the guide, only the first product is free.
  update(house.workshop!, { total: 1, beginTime: world.clock.now });
  expect(hurry()).toBe(1201010);
});
