/*
 * Tests the growing, watering and picking of crystals on a level 1 tree. `gardener` calls the
 * handlers directly on a world without features and records the red points that are pushed. The
 * tests move the world's clock forward and then read the crystal mask, in which bit 0 is the first
 * slot.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { CRYSTAL_POINT, crystalsOf, DEW } from '#rules/spirittree';
import { refusal, worldOf } from '../tests/inServer';
import { count, give } from './item';
import spiritTree from './spirittree';

const PERIOD = 151200;

function gardener() {
  const lit: number[] = [];
  const hear = (_uid: number, news: object) => {
    if (news instanceof pb.sc_system_red_point_notify) lit.push(news.point);
  };
  const world = worldOf([], hear);
  const player = world.playerOrNew(1, { home: {} });
  const on = spiritTree.handlers!;
  return {
    world,
    player,
    lit,
    // The new world takes over the state of the old one and runs the feature's `start`, which must
    // set the crystal timer again.
    restart: () => worldOf([spiritTree], hear, world),
    look: () => on.get_spirit_tree_info!(world, player, new pb.cs_get_spirit_tree_info())!,
    water: (flag: number) =>
      refusal(() => on.water_spirit_tree!(world, player, new pb.cs_water_spirit_tree({ flag }))),
    pick: (crystalpos: number) =>
      refusal(() =>
        on.collect_flower_god_crystal!(world, player, new pb.cs_collect_flower_god_crystal({ crystalpos })),
      ),
  };
}

test('crystals grow with time, pause on a full tree, and each is picked once', () => {
  const { world, lit, look, pick, restart } = gardener();
  look();
  restart().clock.advance(PERIOD);
  expect(lit.splice(0)).toEqual([CRYSTAL_POINT]);
  world.clock.advance(PERIOD - 1);
  expect(lit).toEqual([]);
  world.clock.advance(PERIOD + 1);
  expect(lit).toEqual([CRYSTAL_POINT]);
  expect(look().crystalpos).toBe(0b11);
  world.clock.advance(30 * PERIOD);
  expect(look()).toMatchObject({ crystalpos: 0x7fff, excesstime: 0 });
  // Positions start at 1, so 0 and 34 become slots -1 and 33. A shift by 33 wraps round to bit 1,
  // which has a crystal, so a plain bit test would wrongly accept 34.
  expect([pick(1), pick(1), pick(0), pick(34)].map((error) => error === 0)).toEqual([
    true,
    false,
    false,
    false,
  ]);
  expect(look().crystalpos).toBe(0x7ffe);
  expect(look().excesstime).toBeGreaterThan(PERIOD - 5);
});

test('the first watering is free, ten waterings give twelve crystals, and a full tree takes no dew', () => {
  const { world, player, look, water } = gardener();
  expect([water(0), water(0)].map((error) => error === 0)).toEqual([true, false]);
  give(world, player, [{ id: DEW, cnt: 20 }]);
  expect([water(1), water(1)].map((error) => error === 0)).toEqual([true, false]);
  // The free watering gave 1 crystal and the paid one 12. The last one found 2 empty slots and was
  // refused before any dew was taken.
  expect([crystalsOf(look().crystalpos!).length, count(player, DEW)]).toEqual([13, 10]);
});
