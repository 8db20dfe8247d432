import { pb } from '#pb';
import { BaseBuild, CONTRIBUTION } from '#rules/family';
import { inTier } from '#rules/familyActivity';
import { happens } from '#rules/random';
import { profile } from '../account';
import { row } from '../core/tables';
import type { Player, World } from '../core/World';
import { type Family, levelOfBuilding, membersOf } from '../family/register';
import { give, type Item, toItems } from '../item';
import { familySettings } from './timetable';

/** Ids of notices in the table `familyAlert`. The client shows the text of a notice in the family's chat channel. */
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

/** Posts a notice (see `NOTICE`) in the family's chat channel. */
export function announce(world: World, family: Family, id: number, ...params: string[]): void {
  const notice = new pb.sc_family_channel_sys_notify({ id, params });
  world.pushTo(membersOf(world, family), notice);
}

/** Gives items to a member. Contribution points also count towards the member's total in the family. */
export function reward(world: World, family: Family, player: Player, items: Item[]): Item[] {
  const member = family.members[player.uid];
  if (member) member.ctrbTotal += items.find(({ id }) => id === CONTRIBUTION)?.cnt ?? 0;
  return give(world, player, items);
}

/** Gives a reward to a member. The higher the level of the family's garden, the larger the amounts. */
export function giveByGardenLevel(world: World, family: Family, player: Player, items: Item[]): Item[] {
  const level = levelOfBuilding(family, BaseBuild.GARDEN);
  return reward(
    world,
    family,
    player,
    items.map(({ id, cnt }) => ({ id, cnt: inTier(cnt, level) })),
  );
}

/** Gives the player an extra item with a chance of `perCent`, and posts `notice` in the family's channel. */
export function giveByChance(
  world: World,
  family: Family,
  player: Player,
  perCent: number,
  notice: number,
): Item[] {
  if (!happens(perCent)) return [];
  const { luckyFind } = familySettings();
  announce(
    world,
    family,
    notice,
    profile(player).nick,
    `${row('itemBag', luckyFind.v1)!.name}x${luckyFind.v2}`,
  );
  return reward(world, family, player, toItems([luckyFind]));
}
