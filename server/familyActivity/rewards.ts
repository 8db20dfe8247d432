import { pb } from '#pb';
import { BaseBuild, CONTRIBUTION } from '#rules/family';
import { inTier } from '#rules/familyActivity';
import { happens } from '#rules/random';
import { profile } from '../account';
import { row } from '../core/tables';
import type { Player, World } from '../core/World';
import { type Family, levelOfBuilding, membersOf } from '../family/register';
import { give, type Item, toItems } from '../item';
import { terms } from './timetable';

/** Rows of `familyAlert`. */
export const NOTICE = {
  ALL_RIGHT: 1,
  QUIZ_FIND: 2,
  RAID_BEATEN: 4,
  RAID_LOST: 5,
  RAID_FIND: 6,
  ALL_PICKED: 7,
  FRUITS_BURIED: 8,
  PICKING_FIND: 9,
} as const;

/** Posts a line in the family's channel. */
export function announce(world: World, family: Family, id: number, ...params: string[]): void {
  const notice = new pb.sc_family_channel_sys_notify({ id, params });
  world.pushTo(membersOf(world, family), notice);
}

/** Contribution counts in the family's books as well. */
export function reward(world: World, family: Family, player: Player, items: Item[]): Item[] {
  const member = family.members[player.uid];
  if (member) member.ctrbTotal += items.find(({ id }) => id === CONTRIBUTION)?.cnt ?? 0;
  return give(world, player, items);
}

/** What the garden's level makes of a reward. */
export function pay(world: World, family: Family, player: Player, items: Item[]): Item[] {
  const level = levelOfBuilding(family, BaseBuild.GARDEN);
  return reward(
    world,
    family,
    player,
    items.map(({ id, cnt }) => ({ id, cnt: inTier(cnt, level) })),
  );
}

/** By that chance the player finds something, and the family hears of it in that notice. */
export function tryLuck(
  world: World,
  family: Family,
  player: Player,
  perCent: number,
  notice: number,
): Item[] {
  if (!happens(perCent)) return [];
  const { luckyFind } = terms();
  announce(
    world,
    family,
    notice,
    profile(player).nick,
    `${row('itemBag', luckyFind.v1)!.name}x${luckyFind.v2}`,
  );
  return reward(world, family, player, toItems([luckyFind]));
}
