/*
 * Checks that gained experience turns into levels and stamina, and that a new player's role and
 * starting items follow the stored sex, even when the saved data is incomplete.
 */
import { expect, test } from 'vitest';
import { newcomer } from '../tests/inServer';
import { levelOf } from './account';
import { count, give } from './item';
import { leadOf, roleLevel } from './role';

const BEANS = 9900001;
const STAMINA = 9900006;
const EXPERIENCE = 9900007;

test('experience raises the level, and each new level gives stamina', () => {
  const { world, player } = newcomer();
  const levels: number[] = [];
  world.onPlayerAction(({ kind, target, count: risen }) => kind === 'level' && levels.push(target, risen));
  const before = count(player, STAMINA);
  give(world, player, [{ id: EXPERIENCE, cnt: 1000 }]);
  // A gain that passes several levels emits one action, with the new level and the number of
  // levels risen, so the flat list holds exactly two numbers.
  expect(levels).toEqual([levelOf(player), levelOf(player) - 1]);
  expect(count(player, STAMINA) - before).toBe(10 * (levelOf(player) - 1));
  expect(roleLevel(player, leadOf(player))).toBe(levelOf(player));
});

test('new players get the role of their sex, and players saved by an earlier version get missing data', () => {
  const { world } = newcomer();
  const man = world.playerOrNew(2, { profile: { sex: 2 }, bags: { items: { [BEANS]: 7 } } });
  expect(leadOf(man).id).toBe(1400002);
  expect(count(man, 115034)).toBe(1);
  expect(count(man, BEANS)).toBeGreaterThan(7);
});
