import { pb } from '#pb';
import { update } from '#proto/fields';
import { dayOf } from '#rules/day';
import { BaseBuild, CAN_DONATE, CONTRIBUTION, FamilyAuthority } from '#rules/family';
import { cellAt } from '#rules/hexGrid';
import { FAMILY_MAP, IN_PACKAGE, ITEM_OPT, MAP_TYPE, ON_MAP } from '#rules/map';
import { isArea } from '#rules/mapGround';
import { profile } from './account';
import { postFamilyNotice } from './chat';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import type { Player, World } from './core/World';
import { donationLimits } from './family';
import {
  countDonation,
  donatedBy,
  type Family,
  type FamilyItem,
  familyOf,
  hasRight,
  levelOfBuilding,
  mapOfFamily,
  membersOf,
  requireFamily,
} from './family/register';
import { checkPlaces, groundOfMap } from './gardens/ground';
import { give, take, toItems } from './item';
import { mapOf, NO_SUCH_MAP, onEnterMap, playersOn } from './map';
import { pushRedPoint, redPoint } from './redPoint';

const codes = groundOfMap(FAMILY_MAP);

/**
 * Positions of the base buildings on the map of a new family. Every family has these buildings, and they cannot be
 * removed.
 */
const PLACES: [buildId: number, x: number, y: number][] = [
  [BaseBuild.TREE, 1300, 980],
  [BaseBuild.GARDEN, 800, 1120],
  [BaseBuild.SHOP, 1800, 1120],
  [BaseBuild.TAILOR, 1300, 1330],
];
const FIRST_KEY = 100000001;
const BASE_ITEMS: FamilyItem[] = PLACES.map(([buildId, x, y], index) => ({
  buildId,
  getTime: FIRST_KEY + index,
  ...cellAt(x, y),
  isReverse: 0,
}));

const isBase = (buildId: number) => BASE_ITEMS.some((item) => item.buildId === buildId);
const baseItems = ({ buildings }: Family): FamilyItem[] =>
  BASE_ITEMS.map((item) => ({ ...item, ...buildings[item.buildId].place }));
export const itemsOnMap = (family: Family) => [...baseItems(family), ...family.items];

function toBuild(family: Family, item: FamilyItem): pb.Build {
  const { buildId, getTime, row: x, col: y, isReverse } = item;
  const base = family.buildings[buildId];
  const state = base && { donate: base.donate, locked: base.open ? 1 : 0 };
  const fAttrs = new pb.FamilyBuildAttrs({ ...state, isReverse });
  const pos = new pb.Point({ x, y });
  const whereIs = isBase(buildId) || family.items.includes(item) ? ON_MAP : IN_PACKAGE;
  return new pb.Build({ buildId, getTime, whereIs, pos, attrs: new pb.BuildAttrs({ fAttrs }) });
}

function tellMembers(world: World, family: Family, buildId: number): void {
  const item = baseItems(family).find((each) => each.buildId === buildId)!;
  const news = new pb.sc_notify_family_build_change({ builds: [toBuild(family, item)] });
  world.pushTo(membersOf(world, family), news);
}

/**
 * Whether a member can unlock donations for a building's next level. The family's tree must have reached that level.
 */
export const mayUnlock = (family: Family, buildId: number): boolean =>
  !family.buildings[buildId].open &&
  levelOfBuilding(family, buildId) < levelOfBuilding(family, BaseBuild.TREE);

export function unlock(world: World, family: Family, player: Player, buildId: number, at: number): void {
  family.buildings[buildId].open = true;
  tellMembers(world, family, buildId);
  const { name } = row('manageBuildingId', buildId)!;
  postFamilyNotice(world, family, `${profile(player).nick}解锁了${name}，大家可以捐献啦~`, at);
}

/** Adds experience to a building, and applies the effects of a new level. */
export function addExperience(world: World, family: Family, buildId: number, experience: number): void {
  const before = levelOfBuilding(family, buildId);
  family.buildings[buildId].donate += experience;
  if (levelOfBuilding(family, buildId) > before) applyNewLevel(family, buildId);
  tellMembers(world, family, buildId);
}

// ---- donations

type Tier = 'gen' | 'adv' | 'special';
/** The columns with the cost and the gain of each donation tier. */
const TIERS: Record<number, [cost: `${Tier}Donate`, gain: `${Tier}Gain`]> = {
  1: ['genDonate', 'genGain'],
  2: ['advDonate', 'advGain'],
  3: ['specialDonate', 'specialGain'],
};

/** Returns the cost of a donation tier, and its gain: contribution points in `v1` and building experience in `v2`. */
export const costAndGainOf = (tier: number) => TIERS[tier].map((column) => row('family', 1)![column]);

interface Donation {
  tier: number;
  times: number;
  /** When the donation was made, in Unix seconds. Donations of simulated players may be recorded later. */
  at: number;
}

/** Records a member's donation, adds its experience to the building, and posts a notice in the family's channel. */
export function recordDonation(
  world: World,
  family: Family,
  player: Player,
  buildId: number,
  { tier, times, at }: Donation,
): void {
  const [, gain] = costAndGainOf(tier);
  const member = family.members[player.uid];
  const day = dayOf(at);
  member.ctrbTotal += times * gain.v1;
  member.donations = { day, count: times + (member.donations.day === day ? member.donations.count : 0) };
  addExperience(world, family, buildId, times * gain.v2);
  const { name } = row('manageBuildingId', buildId)!;
  postFamilyNotice(world, family, `${profile(player).nick}为${name}捐献，建筑经验+${times * gain.v2}~`, at);
}

/**
 * Makes a player's donation. Returns false if the building accepts none now, or the player has reached today's limit.
 */
function donate(world: World, player: Player, family: Family, buildId: number, tier: number): boolean {
  const building = family.buildings[buildId];
  const { donateBaseCnt, donateVipCnt } = donationLimits(player);
  if (!building.open || donatedBy(world, player) >= donateBaseCnt + donateVipCnt) return false;
  const [cost, gain] = costAndGainOf(tier);
  take(world, player, toItems([cost]));
  give(world, player, [{ id: CONTRIBUTION, cnt: gain.v1 }]);
  countDonation(world, player);
  recordDonation(world, family, player, buildId, { tier, times: 1, at: world.clock.now });
  world.emitAction(player, 'donate', buildId);
  pushRedPoint(world, player, CAN_DONATE);
  return true;
}

/**
 * Applies the effects of a building's new level. For the tree, the family gets a decoration. Other buildings accept no
 * donations until a member unlocks them for the next level.
 */
function applyNewLevel(family: Family, buildId: number): void {
  if (buildId !== BaseBuild.TREE) {
    family.buildings[buildId].open = false;
    return;
  }
  const { building } = row('familyLimit', levelOfBuilding(family, buildId))!;
  family.decorations[building] = (family.decorations[building] ?? 0) + 1;
}

// ---- arranging the map

/** Whether another member is editing the map. This counts only while that member is on the map and has the right. */
function isArrangedByOther(world: World, family: Family, player: Player): boolean {
  const { arranger, members } = family;
  if (!(arranger in members) || arranger === player.uid) return false;
  const other = world.player(arranger);
  return hasRight(family, other, FamilyAuthority.ARRANGEMENT) && mapOf(world, other) === mapOfFamily(family);
}

function placeDecoration({ items, decorations }: Family, buildId: number, getTime: number): FamilyItem {
  if (!(decorations[buildId] > 0)) throw new GameError(REFUSED.NOTHING_TO_PLACE);
  decorations[buildId]--;
  const item = { buildId, getTime, row: 0, col: 0, isReverse: 0 };
  items.push(item);
  return item;
}

/** Applies a request's changes to the map, and returns the changed items. Throws if a change is not possible. */
function rearrange(family: Family, changes: readonly pb.mapItem[]): FamilyItem[] {
  const { items, decorations } = family;
  const bases = baseItems(family);
  const all = () => [...bases, ...items];
  const changed = new Set<FamilyItem>();
  // A new item must not get the key of an item that is removed in the same request. Other players' clients would mix
  // the two up.
  let lastKey = Math.max(FIRST_KEY + BASE_ITEMS.length, ...items.map(({ getTime }) => getTime));
  for (const { buildId, getTime, opt, pos, isReverse } of changes) {
    const item =
      getTime === 0
        ? placeDecoration(family, buildId, ++lastKey)
        : all().find((each) => each.getTime === getTime);
    if (!item) throw new GameError(REFUSED.NO_SUCH_BUILDING);
    const place = { row: pos?.x ?? 0, col: pos?.y ?? 0 };
    if (isBase(item.buildId)) {
      if (opt === ITEM_OPT.PACK) throw new GameError(REFUSED.AS_TOLD, '家族建筑不能收回！');
      if (item.buildId === BaseBuild.TREE) throw new GameError(REFUSED.NO_SUCH_BUILDING);
      family.buildings[item.buildId].place = place;
      update(item, place);
    } else if (opt === ITEM_OPT.PACK) {
      items.splice(items.indexOf(item), 1);
      decorations[item.buildId] = (decorations[item.buildId] ?? 0) + 1;
    } else {
      update(item, { ...place, isReverse: isReverse === 1 ? 1 : 0 });
    }
    changed.add(item);
  }
  const stillThere = all().filter((each) => changed.has(each));
  checkPlaces(codes, (code) => !isArea(code), stillThere, all());
  return [...changed];
}

redPoint(
  CAN_DONATE,
  (world, player) => familyOf(world, player) !== undefined && donatedBy(world, player) === 0,
);

onEnterMap(MAP_TYPE.FAMILY, (world, player, { mapId, mapData }) => {
  const family = familyOf(world, player);
  if (mapId !== FAMILY_MAP || family?.id !== mapData) throw new GameError(NO_SUCH_MAP);
  // A player who left while editing the map comes back with the editor closed.
  if (family.arranger === player.uid) family.arranger = 0;
  return {
    map: new pb.Map({ mapId }),
    builds: itemsOnMap(family).map((item) => toBuild(family, item)),
  };
});

/** Requests about the family's buildings and map: unlock buildings, donate, and arrange the items. */
export default feature({
  handlers: {
    get_family_build_list(world, player) {
      const family = requireFamily(world, player);
      const packed = Object.entries(family.decorations).filter(([, buildNum]) => buildNum > 0);
      return {
        builds: baseItems(family).map((item) => toBuild(family, item)),
        decs: packed.map(([id, buildNum]) => new pb.DecorateNotInMapItem({ buildId: Number(id), buildNum })),
      };
    },
    unlock_family_build(world, player, { buildId }) {
      const family = requireFamily(world, player, FamilyAuthority.UNLOCK);
      if (!isBase(buildId)) throw new GameError(REFUSED.NO_SUCH_BUILDING);
      if (family.buildings[buildId].open) return {};
      if (!mayUnlock(family, buildId)) throw new GameError(REFUSED.AS_TOLD, '已达当前等级上限');
      unlock(world, family, player, buildId, world.clock.now);
      return {};
    },
    family_donate(world, player, { buildId, level: tier }) {
      const family = requireFamily(world, player);
      if (!isBase(buildId) || !TIERS[tier]) throw new GameError(REFUSED.NO_SUCH_BUILDING);
      const flag = donate(world, player, family, buildId, tier) ? 1 : 0;
      const { donate: donated, open } = family.buildings[buildId];
      return { donate: donated, locked: open ? 1 : 0, flag };
    },

    family_build_opt_status(world, player, { opt }) {
      const family = requireFamily(world, player);
      // End the editing even if the player has lost the right meanwhile.
      if (opt !== 0 && family.arranger === player.uid) family.arranger = 0;
      if (!hasRight(family, player, FamilyAuthority.ARRANGEMENT)) return { status: 1 };
      if (isArrangedByOther(world, family, player)) return { status: 2 };
      family.arranger = opt === 0 ? player.uid : 0;
      return { status: 0 };
    },
    /**
     * Applies all changes or none. Any member can send a request without changes, which only returns the items on the
     * map.
     */
    family_map_build_opt(world, player, { items }) {
      const isChange = items.length > 0;
      const family = requireFamily(world, player, isChange ? FamilyAuthority.ARRANGEMENT : undefined);
      if (isChange && family.arranger !== player.uid)
        throw new GameError(REFUSED.AS_TOLD, '当前有玩家正在布置，请稍后再试！');
      const builds = rearrange(family, items).map((item) => toBuild(family, item));
      const news = new pb.sc_notify_user_build_change({ builds });
      world.pushTo(playersOn(world, mapOfFamily(family)), news, player);
      return { builds: itemsOnMap(family).map((item) => toBuild(family, item)) };
    },
  },
});
