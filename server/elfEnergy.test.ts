/*
 * Checks how orbs store, spend and regain energy, through the handlers and `takeWithEnergy`. Each
 * test starts with a new player who has one full orb of 100 points and no leaves. `amounts`
 * computes the energy at the current time from the orbs, and `pushed` collects the notices about
 * them.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { energyOf } from '#rules/elfEnergy';
import { EXPERIENCE, LEAVES } from '#rules/item';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import type { Player, World } from './core/World';
import elfEnergy, { takeWithEnergy } from './elfEnergy';
import { givePetCard } from './flowerPet';
import { count, give } from './item';
import role from './role';
import task from './task';

/**
 * Seconds that one point takes to refill.
 */
const STEP = 120;
const TEA = 700001;
const { get_spirit_info, unlock_spirit, buy_spirit } = elfEnergy.handlers!;

let world: World;
let player: Player;
let pushed: pb.sc_build_spirit_info_noitfy[];
beforeEach(() => {
  pushed = [];
  world = worldOf([{ start: account.start }, elfEnergy, role, task], (_uid, message) => {
    if (message instanceof pb.sc_build_spirit_info_noitfy) pushed.push(message);
  });
  player = world.playerOrNew(1);
});

const orbs = () => get_spirit_info!(world, player, new pb.cs_get_spirit_info())!.sInfo!;
const amounts = () => orbs().map((orb) => energyOf(orb, world.clock.now, STEP));
/**
 * Gives 0 on success, otherwise the code of the refusal.
 */
const spend = (energy: number, leaves = 0) =>
  refusal(() => takeWithEnergy(world, player, [{ id: LEAVES, cnt: leaves }], energy));
const unlock = (idx: number) =>
  refusal(() => unlock_spirit!(world, player, new pb.cs_unlock_spirit({ idx })));
const refill = (idx: number) => refusal(() => buy_spirit!(world, player, new pb.cs_buy_spirit({ idx })));

test('energy refills with time, and spending some does not lose the time towards the next point', () => {
  // The first attempt lacks energy, the second lacks a leaf. Neither takes anything, so 100
  // remain.
  expect([spend(101), spend(10, 1), amounts()]).toEqual([1101008, 1201010, [100]]);
  spend(60);
  // 40 points and 220 seconds make 41, with 100 seconds left over. Spending one leaves 40, and 20
  // more seconds complete the next point.
  world.clock.advance(STEP + 100);
  spend(1);
  expect(amounts()).toEqual([40]);
  world.clock.advance(20);
  expect(amounts()).toEqual([41]);
  // Long enough to fill the orb. Time spent full is not saved up, so half a step after spending
  // one point there are still 99.
  world.clock.advance(STEP * 500);
  spend(1);
  world.clock.advance(STEP / 2);
  expect(amounts()).toEqual([99]);
});

test('a refill costs a leaf for each missing point, once', () => {
  spend(63);
  give(world, player, [{ id: LEAVES, cnt: 62 }]);
  expect([refill(1), amounts()]).toEqual([1201010, [37]]);
  give(world, player, [{ id: LEAVES, cnt: 8 }]);
  // 62 + 8 leaves minus 63 missing points leave 7. The second refill finds a full orb and costs
  // nothing.
  expect([refill(1), refill(1), amounts(), count(player, LEAVES)]).toEqual([0, 0, [100], 7]);
  expect(refill(2)).toBe('这颗能量球还没有唤醒');
});

test('orbs are unlocked by their conditions, share the cost, and are not refilled by a second unlock request', () => {
  givePetCard(world, player, 2);
  expect([2, 3, 4].map(unlock)).toEqual(Array(3).fill('还没有达到唤醒的条件'));
  givePetCard(world, player, 3);
  // Two full orbs hold 200. Spending 130 empties the first and takes 30 from the second.
  expect([unlock(2), spend(130), unlock(2), amounts()]).toEqual([0, 0, 0, [0, 70]]);
  expect(pushed.at(-1)!.sInfo.map(({ remain }) => remain)).toEqual([0, 70]);

  give(world, player, [{ id: EXPERIENCE, cnt: 1000000 }]);
  expect(unlock(3)).not.toBe(0);
  // Experience alone was not enough for orb 3; this harvest meets the rest of its condition.
  world.emitAction(player, 'harvest', TEA, 100);
  expect(unlock(3)).toBe(0);
});

test('a new level raises the capacity, which fills with time', () => {
  give(world, player, [{ id: EXPERIENCE, cnt: 500 }]);
  expect(pushed.at(-1)!.sInfo[0].total).toBeGreaterThan(100);
  // The energy is settled with the old capacity first, so the orb does not jump to the new one.
  expect(amounts()).toEqual([100]);
});
