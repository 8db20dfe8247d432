/*
 * Develops the player's team: chooses its members by power, puts them into the lineup and spends
 * potions, star materials, blessings and gifts on them. `teamOf` is the common base. It returns
 * the player's own figure first and then the partners by falling power, and `lineUp` and
 * `feedPotions` rely on that first place. What is spent is checked against the bag right before
 * each request, because earlier roles may have used it up.
 */
import type { pb } from '#pb';
import { EMPTY, FIRST_POSITION, SEATS } from '#rules/formation';
import { lastExpOfLevel } from '#rules/level';
import { strength } from '#rules/role';
import { type Pair, row } from '../core/tables';
import { roleFighter } from '../scene/fighter';
import { FEATURE, levelAt, rowsOf, type ScriptedPlayer } from './ScriptedPlayer';
import { acceptedTasks, CONDITION } from './tasks';

/**
 * Value of `event` in the `itemBag` rows that `toolsOf` selects as potions. `GIFT` works the same
 * way.
 */
const POTION = 1;
const GIFT = 11;

/**
 * The player's own figure has the level of the player, whereas a partner's level follows from its
 * experience.
 */
const levelOf = (me: ScriptedPlayer, role: pb.Role) => (role.isLead ? me.level : levelAt(role.exp));
const toolsOf = (event: number) => rowsOf('itemBag').filter((tool) => tool.event === event);

export const elementOf = (role: pb.Role): number => row('characterId', role.id)!.Identity;

/**
 * Builds the role as a fighter at its current level and rates the resulting attributes with the
 * first row of `global`.
 */
export function powerOf(me: ScriptedPlayer, role: pb.Role): number {
  const { attributes } = roleFighter(role, levelOf(me, role), 0);
  return strength(row('global', 1)!, (attribute) => attributes[attribute]);
}

/** Returns the player's own figure and the strongest partners, one for each open slot of the team. */
export async function teamOf(me: ScriptedPlayer): Promise<pb.Role[]> {
  const { roles } = await me.ask('get_all_role_info');
  // Ids below `EMPTY` mark slots that are not open. Empty and occupied slots both count.
  const slots = (await me.ask('get_lineup_panel')).roleId.filter((id) => id >= EMPTY).length;
  const partners = roles.filter(({ isLead }) => !isLead).sort((a, b) => powerOf(me, b) - powerOf(me, a));
  return [roles.find(({ isLead }) => isLead)!, ...partners.slice(0, slots)];
}

export async function lineUp(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.LINEUP)) return;
  const team = (await teamOf(me)).map(({ id }) => id);
  const { roleId: slots } = await me.ask('get_lineup_panel');
  for (const roleId of team.slice(1).filter((id) => !slots.includes(id))) {
    // Takes the first slot whose occupant is not in the team, which may be an empty one. With
    // slots 4 and 7 and partners 7 and 9, partner 9 replaces 4 and 7 stays.
    const slot = slots.findIndex((id) => !team.includes(id));
    // Without this update the next newcomer would get the same slot.
    slots[slot] = roleId;
    await me.ask('set_lineup_panel', { pos: FIRST_POSITION + slot, roleId });
  }
  // The seats are sent as a full list, with the player's figure in front and `EMPTY` in seats that
  // nobody takes.
  const roleId = Array.from({ length: SEATS }, (_, seat) => team[seat] ?? EMPTY);
  await me.ask('set_battle_array_seat', { roleId });
}

/** Gives potions to the partner with the least experience, one level at a time, so that the team grows evenly. */
export async function feedPotions(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.TRAINING)) return;
  const [, ...partners] = await teamOf(me);
  const levels = rowsOf('characterLevel');
  for (const { itemId, value } of toolsOf(POTION).toReversed()) {
    while (me.count(itemId) > 0) {
      // Sorted again after each feeding, since the partner who was last may have overtaken others.
      const [role] = partners.sort((a, b) => a.exp - b.exp);
      const level = levelOf(me, role);
      // Stops with this potion when even the weakest partner has the player's level, or when one
      // more potion would lift it above that level. The next kind may have a smaller value and
      // still fit.
      if (level >= me.level || role.exp + value > lastExpOfLevel(levels, me.level)) break;
      // If the level ends at 99 experience, the role has 40 and a potion gives 25, then 60 are
      // lacking and 3 potions are needed.
      const toNextLevel = Math.ceil((lastExpOfLevel(levels, level) + 1 - role.exp) / value);
      const itemNum = Math.min(me.count(itemId), toNextLevel);
      role.exp = (await me.ask('role_update_lvl', { roleId: role.id, itemId, itemNum })).exp;
    }
  }
}

/** Cost of the role's next star, or undefined if the role's level is too low for it. */
export function starCostOf(me: ScriptedPlayer, role: pb.Role): Pair | undefined {
  // Finds no row when the role has the highest star, so the result is undefined then too.
  const next = rowsOf('characterStarNeed').find(
    ({ countryId, star }) => countryId === elementOf(role) && star === role.star + 1,
  );
  return next && next.levelLimit <= levelOf(me, role) ? next.starNeed : undefined;
}

/**
 * Roles with the fewest stars come first when materials are short. Each role gains at most one
 * star per call.
 */
export async function raiseStars(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.STARS)) return;
  for (const role of (await teamOf(me)).sort((a, b) => a.star - b.star)) {
    const cost = starCostOf(me, role);
    if (cost && me.has([cost])) await me.ask('role_update_star', { roleId: role.id });
  }
}

/**
 * Tries the upgrade only for a role whose update did not succeed, so a role advances by at most
 * one step per call.
 */
export async function bless(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.BLESSING)) return;
  for (const { id: roleId } of await teamOf(me))
    if (!(await me.attempt('role_bless_update', { roleId })))
      await me.attempt('role_bless_upgrade', { roleId });
}

export async function giveGifts(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.BONDS)) return;
  // Uses the largest remainder and not the sum, so a gift counts for all these tasks at once: with
  // 3 and 5 left, 5 gifts are given. Without such tasks it is 0 and gifts stay in the bag.
  let owed = Math.max(0, ...(await acceptedTasks(me, CONDITION.GIVE_GIFT)).map(({ left }) => left));
  for (const { id: roleId } of (await me.ask('get_all_role_info')).roles.filter(({ isLead }) => !isLead))
    for (const { itemId: giftId } of toolsOf(GIFT))
      while (owed > 0 && me.count(giftId) > 0 && (await me.attempt('role_give_gift', { roleId, giftId })))
        owed--;
}
