import { pb } from '#pb';
import { update } from '#proto/fields';
import { KIND, kindOf } from '#rules/item';
import { ITEM_USE } from '#rules/itemUse';
import { lastExpOfLevel, levelByExp } from '#rules/level';
import { between } from '#rules/random';
import { AWAKENED_BY, AWAKENING_POINT } from '#rules/role';
import type { Row } from '#rules/tables';
import { levelOf, newcomerRow } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, type Triple, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { beginFavourTask, favourTaskOf, tellFavourTask } from './favorTask/open';
import { count, itemBag, registerKeeper, take, toItems, tooFew } from './item';
import { pushRedPoint, redPoint } from './redPoint';

const NOT_OWNED = 1103003;
const FAVOUR_FULL = 1103004;
const CANNOT_LEVEL = 1103005;
const CANNOT_RAISE_STAGE = 1103007;
const CANNOT_BLESS = 1103008;
const TOP_STAR = 1103009;
const CANNOT_STAR = 1103010;
const CANNOT_AWAKEN = 1103012;

const FIRST_FAIRY = 1410001;
const ADVANCED_ROLES = 12;

/** A role as it is saved. */
export interface SavedRole {
  id: number;
  isLead: number;
  exp: number;
  star: number;
  blessLvl: number;
  attrs: { attr: number; value: number }[];
  curPray: number;
  allPray: number[];
  curAwake: number;
  favorLvl: number;
  favor: number;
  achvAttrs: { attr: number; value: number }[];
}

/** The player's roles, in the order in which the player got them. */
const roles = playerData('roles', () => ({ list: [] as SavedRole[] }));

/** Read-only list of the player's roles. New ones are added with `addRoles`, which notifies the client. */
export const allRoles = (player: Player): readonly SavedRole[] => roles(player).list;

export function findRole(player: Player, id: number): SavedRole | undefined {
  return allRoles(player).find((role) => role.id === id);
}

export function roleOf(player: Player, id: number): SavedRole {
  const role = findRole(player, id);
  if (!role) throw new GameError(NOT_OWNED);
  return role;
}

export function leadOf(player: Player): SavedRole {
  return allRoles(player).find((role) => role.isLead)!;
}

const levels = () => [...table('characterLevel').values()];

/** Level of a role. The player's own figure always has the player's level. */
export function roleLevel(player: Player, role: SavedRole): number {
  return role.isLead ? levelOf(player) : levelByExp(levels(), role.exp).lv;
}

function newRole(id: number): SavedRole {
  return {
    id,
    isLead: 0,
    exp: 0,
    star: 0,
    blessLvl: 1,
    attrs: [],
    curPray: 0,
    allPray: [],
    curAwake: id,
    favorLvl: 1,
    favor: 0,
    achvAttrs: [],
  };
}

function toMessage(player: Player, role: SavedRole): pb.Role {
  return new pb.Role({
    ...role,
    favorTask: favourTaskOf(player, role.id),
    attrs: role.attrs.map((each) => new pb.ExtAttr(each)),
    achvAttrs: role.achvAttrs.map((each) => new pb.ExtAttr(each)),
  });
}

function addRoles(world: World, player: Player, ids: number[]): void {
  const gained = ids.filter((id) => !findRole(player, id)).map(newRole);
  if (gained.length === 0) return;
  roles(player).list.push(...gained);
  const notice = new pb.sc_role_add_notify({ roles: gained.map((role) => toMessage(player, role)) });
  world.push(player, notice);
}

/** Lets roles be given like items. They cannot be taken away, and a player has each one only once. */
registerKeeper([14], {
  count: (player, id) => (findRole(player, id) ? 1 : 0),
  change(world, player, items) {
    addRoles(
      world,
      player,
      items.filter(({ cnt }) => cnt > 0).map(({ id }) => id),
    );
  },
});

/** Whether the role's favour can still rise at its present favour level. */
export const hasRoomForFavour = (role: SavedRole): boolean => role.favor < (favourLevel(role)?.v1 ?? 0);

/**
 * Raises a role's favour (how much the role likes the player), at most to the limit of its favour level. Returns the
 * increase. At the limit, the role's favour tasks begin, and the last of them raises the level. Without such tasks, the
 * level rises at once.
 */
export function addFavour(world: World, player: Player, role: SavedRole, amount: number): number {
  const closing = favourLevel(role);
  if (!closing || role.favor >= closing.v1) throw new GameError(FAVOUR_FULL);
  const gained = Math.min(amount, closing.v1 - role.favor);
  role.favor += gained;
  const isFull = role.favor === closing.v1;
  if (isFull && closing.v3 > 0) {
    beginFavourTask(player, role.id, closing.v2);
    tellFavourTask(world, player, role.id);
  }
  if (isFull && closing.v3 === 0) raiseFavourLevel(world, player, role);
  else notifyFavour(world, player, role);
  return gained;
}

export function raiseFavourLevel(world: World, player: Player, role: SavedRole): void {
  const { relationShip } = row('characterId', role.id)!;
  role.favorLvl = Math.min(role.favorLvl + 1, relationShip.length);
  notifyFavour(world, player, role);
  world.emitAction(player, 'favour level', role.id, role.favorLvl);
}

/**
 * The role's present favour level: {favour at which it is full, id of its first favour task, number of its tasks}.
 */
export function favourLevel(role: SavedRole): Triple | undefined {
  return row('characterId', role.id)!.relationShip[role.favorLvl - 1];
}

function notifyFavour(world: World, player: Player, { id, favorLvl, favor }: SavedRole): void {
  world.push(player, new pb.sc_favor_info_change_notify({ roleId: id, favorLvl, favorNum: favor }));
}

/**
 * Returns the favour that a role gains from a gift: the gift's value. Gifts of the kind that the role likes count 1.5
 * times, and the role's favourite item counts twice.
 */
function favourOfGift(roleId: number, giftId: number): number {
  const { hobbyType, hobbyItem } = row('characterId', roleId)!;
  const { value, valueType } = row('itemBag', giftId)!;
  if (hobbyItem === giftId) return value * 2;
  return valueType === hobbyType ? Math.floor(value * 1.5) : value;
}

export type AwakeRow = Row<'awakeBase'>;

/**
 * Whether one of the player's roles can awaken to this form. Does not check whether the player has the fairy sprite
 * that this costs.
 */
function canAwaken(player: Player, { froleID, rroleID, awakenCondition }: AwakeRow): boolean {
  const role = findRole(player, froleID);
  if (!role || role.isLead || findRole(player, rroleID)) return false;
  return awakenCondition.every(({ v1: kind, v2: need }) => {
    if (kind === AWAKENED_BY.LEVEL) return roleLevel(player, role) >= need;
    return kind === AWAKENED_BY.FAVOUR && role.favor >= need;
  });
}

/**
 * A fairy sprite awakens a role to one form. It counts as owned even after the role has this form, because a second
 * sprite would be useless.
 */
registerKeeper([KIND.FAIRY_SPRITE], {
  ...itemBag,
  owns: (player, spriteId) =>
    itemBag.count(player, spriteId) > 0 ||
    [...table('awakeBase').values()].some(
      ({ needCurrency, rroleID: form }) =>
        needCurrency === spriteId &&
        allRoles(player).some(({ id, allPray }) => id === form || allPray.includes(form)),
    ),
});

redPoint(AWAKENING_POINT, (_world, player) =>
  [...table('awakeBase').values()].some(
    (form) => count(player, form.needCurrency) > 0 && canAwaken(player, form),
  ),
);

export default feature({
  handlers: {
    get_all_role_info: (_world, player) => ({
      roles: allRoles(player).map((role) => toMessage(player, role)),
    }),

    role_update_lvl(world, player, { roleId, itemId, itemNum }) {
      const role = roleOf(player, roleId);
      const potion = row('itemBag', itemId);
      const before = roleLevel(player, role);
      if (potion?.event !== ITEM_USE.POTION || itemNum === 0 || before >= levelOf(player))
        throw new GameError(CANNOT_LEVEL);
      const room = lastExpOfLevel(levels(), levelOf(player)) - role.exp;
      const used = Math.min(itemNum, Math.ceil(room / potion.value));
      take(world, player, [{ id: itemId, cnt: used }]);
      role.exp += Math.min(used * potion.value, room);
      const levelsGained = roleLevel(player, role) - before;
      if (levelsGained > 0) world.emitAction(player, 'raise role level', roleId, levelsGained);
      return { roleId, exp: role.exp };
    },

    role_update_star(world, player, { roleId }) {
      const role = roleOf(player, roleId);
      if (role.star >= row('characterStar', roleId)!.maxStarLevel) throw new GameError(TOP_STAR);
      const { Identity } = row('characterId', roleId)!;
      const next = [...table('characterStarNeed').values()].find(
        (need) => need.countryId === Identity && need.star === role.star + 1,
      )!;
      if (roleLevel(player, role) < next.levelLimit) throw new GameError(CANNOT_STAR);
      take(world, player, toItems([next.starNeed]));
      role.star += 1;
      world.emitAction(player, 'raise role star', roleId, 1);
      return { roleId, star: role.star };
    },

    role_bless_update(world, player, { roleId }) {
      const role = roleOf(player, roleId);
      const bless = blessingOf(role);
      if (bless.full) throw new GameError(CANNOT_BLESS);
      take(world, player, toItems([row('global', 1)!.blessCostItem[role.blessLvl - 1]]));
      role.attrs = bless.values.map(({ attr, value, limit, gain }) => ({
        attr,
        value: Math.min(value + between(gain.v1, gain.v2), limit),
      }));
      world.emitAction(player, 'bless role', roleId);
      return { attrs: role.attrs.map((each) => new pb.ExtAttr(each)) };
    },

    role_bless_upgrade(world, player, { roleId }) {
      const role = roleOf(player, roleId);
      const cost = row('global', 1)!.blessAddAttr[role.blessLvl - 1];
      if (!cost || !blessingOf(role).full) throw new GameError(CANNOT_RAISE_STAGE);
      take(world, player, toItems([cost]));
      role.blessLvl += 1;
      return { bLevel: role.blessLvl };
    },

    role_give_gift(world, player, { roleId, giftId }) {
      const role = roleOf(player, roleId);
      if (role.isLead || row('itemBag', giftId)?.event !== ITEM_USE.BOND_GIFT)
        throw new GameError(REFUSED.NO_SUCH_ITEM);
      if (count(player, giftId) === 0) throw tooFew(giftId);
      addFavour(world, player, role, favourOfGift(roleId, giftId));
      take(world, player, [{ id: giftId, cnt: 1 }]);
      world.emitAction(player, 'give gift', roleId);
      return {};
    },

    role_awaken_update(world, player, { awakenId }) {
      const form = row('awakeBase', awakenId);
      if (!form) throw new GameError(REFUSED.NO_SUCH_FORM);
      roleOf(player, form.froleID);
      if (!canAwaken(player, form)) throw new GameError(CANNOT_AWAKEN);
      take(world, player, [{ id: form.needCurrency, cnt: 1 }]);
      addRoles(world, player, [form.rroleID]);
      world.emitAction(player, 'awaken role', form.rroleID);
      return { role: toMessage(player, roleOf(player, form.rroleID)) };
    },

    role_awaken_used(_world, player, { roleId }) {
      roleOf(player, roleId);
      const form = [...table('awakeBase').values()].find((each) => each.rroleID === roleId);
      roleOf(player, form?.froleID ?? roleId).curAwake = roleId;
      return {};
    },
  },

  newPlayer(world, player) {
    addRoles(world, player, newcomerRow(player).role);
    const [lead] = allRoles(player);
    update(lead, { isLead: 1, curPray: lead.id, allPray: [lead.id], favorLvl: 0 });
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind === 'gain' && [KIND.FAIRY_SPRITE, KIND.ROLE].some((each) => each === kindOf(target)))
        pushRedPoint(world, player, AWAKENING_POINT);
    });
  },
  advanced(world, player) {
    const ids = [...table('characterId').keys()].map(Number);
    addRoles(world, player, ids.filter((id) => id >= FIRST_FAIRY).slice(0, ADVANCED_ROLES));
    // Each partner gets a lower level than the one before, and all are below the player's level.
    for (const [place, role] of allRoles(player)
      .filter(({ isLead }) => !isLead)
      .entries()) {
      role.exp = lastExpOfLevel(levels(), Math.max(1, levelOf(player) - 5 - 3 * place));
    }
  },
});

/** Progress of the role's blessing in its present stage. */
function blessingOf(role: SavedRole) {
  const blessing = row('characterBless', role.id)!;
  const stage = role.blessLvl as 1 | 2 | 3 | 4 | 5;
  const limits = blessing[`stage${stage}Limit`];
  const gains = blessing[`stage${stage}Add`];
  const values = blessing.type.map((attr, i) => ({
    attr,
    value: role.attrs.find((each) => each.attr === attr)?.value ?? 0,
    limit: limits[i],
    gain: gains[i],
  }));
  return { values, full: values.every(({ value, limit }) => value >= limit) };
}
