import { pb } from '#pb';
import { dayOf } from '#rules/day';
import {
  type Authority,
  BaseBuild,
  type FamilyLevelRow,
  FamlyPost,
  familyBuildingLevel,
  MEMBER_NEWS,
  PAGE_SIZE,
} from '#rules/family';
import { cellAt } from '#rules/hexGrid';
import { FAMILY_MAP, MAP_TYPE } from '#rules/map';
import { GameError, REFUSED } from '../core/GameError';
import type { Records } from '../core/Records';
import { row, table } from '../core/tables';
import { dailyData, type Player, type World, worldData, worldRecords } from '../core/World';
import { mapKey } from '../map';

const FLAG = 308001;

export interface Member {
  post: number;
  /** All contribution points that the member has earned for the family. */
  ctrbTotal: number;
  /** When the member was last online, in Unix seconds. */
  seen: number;
  /** The last day on which the member donated, and the number of donations on it. */
  donations: { day: number; count: number };
}

/** A decoration on the family's map. */
export interface FamilyItem {
  buildId: number;
  /** Unique key of the item, not a time. */
  getTime: number;
  row: number;
  col: number;
  isReverse: number;
}

export interface Family {
  id: string;
  name: string;
  declaration: string;
  badgeType: number;
  badgeBase: number;
  /** Lowest player level for joining. */
  minLvl: number;
  /** 1 if players can join without approval. */
  accept: number;
  members: Record<number, Member>;
  applicants: number[];
  /**
   * The base buildings, by id. `donate` is the experience from donations, `open` is whether the building accepts
   * donations now, and `place` is its position if a member has moved it.
   */
  buildings: Record<number, { donate: number; open: boolean; place?: { row: number; col: number } }>;
  items: FamilyItem[];
  /** Number of decorations that are not on the map, by their ids. */
  decorations: Record<number, number>;
  /** Id of the member who is editing the map, or 0. */
  arranger: number;
}

type Look = Pick<Family, 'name' | 'declaration' | 'badgeType' | 'badgeBase'>;

const newMember = (post: number, seen = 0): Member => ({
  post,
  ctrbTotal: 0,
  seen,
  donations: { day: 0, count: 0 },
});

export function newFamily(id: string, chief: number, look: Look): Family {
  const buildings = Object.values(BaseBuild).map((each) => [
    each,
    { donate: 0, open: each === BaseBuild.TREE },
  ]);
  return {
    id,
    ...look,
    minLvl: 1,
    accept: 0,
    members: { [chief]: newMember(FamlyPost.SHAIKH) },
    applicants: [],
    buildings: Object.fromEntries(buildings),
    items: [],
    decorations: { [FLAG]: 1 },
    arranger: 0,
  };
}

/** Decorations on the map of the first simulated family. */
const TEA_GARDEN: [buildId: number, x: number, y: number][] = [
  [308003, 1090, 1420],
  [308001, 1130, 960],
  [308001, 1470, 960],
  [308002, 1040, 1250],
  [308002, 1560, 1250],
];
const FIRST_KEY = 100000101;

/** Creates the two simulated families of a new world. Players can join them without approval. */
export function firstFamilies(): Family[] {
  const deer = newFamily('10001', 990001, {
    name: '鹿角下午茶',
    declaration: '四点钟准时开壶，迟到的人负责洗杯子~',
    badgeType: 1002,
    badgeBase: 2003,
  });
  deer.members[990003] = newMember(FamlyPost.VICE_SHAIKH);
  deer.items = TEA_GARDEN.map(([buildId, x, y], index) => ({
    buildId,
    getTime: FIRST_KEY + index,
    ...cellAt(x, y),
    isReverse: 0,
  }));
  const boats = newFamily('10002', 990002, {
    name: '白帆渡口',
    declaration: '风停的时候，就一起划船。',
    badgeType: 1005,
    badgeBase: 2001,
  });
  for (const member of [deer, boats].flatMap(({ members }) => Object.values(members)))
    member.ctrbTotal = 1200 * (7 - member.post);
  return [deer, boats].map((family) => ({ ...family, accept: 1 }));
}

/** All families by id. A newer family has a higher id. */
export const families = worldRecords<Family>('families');

const belongings: ((world: World) => Records<unknown>)[] = [];

/**
 * Creates records that have a family's id as their key, and are deleted with the family. Call this while the module
 * loads.
 */
export function familyRecords<Value>(kind: string): (world: World) => Records<Value> {
  const records = worldRecords<Value>(kind);
  belongings.push(records);
  return records;
}

export function deleteFamily(world: World, { id }: Family): void {
  families(world).delete(id);
  for (const records of belongings) records(world).delete(id);
}

/** Deletes the records of families that no longer exist. Earlier versions did not delete them with the family. */
function forgetEndedFamilies(world: World): void {
  for (const records of belongings)
    for (const id of records(world).keys()) if (!families(world).has(id)) records(world).delete(id);
}

/** The id of the family that each player joined last. The player may have left it since. */
const lastFamilies = worldRecords<string>('lastFamilies');
const numbers = worldData('familyNumbers', () => ({ last: 0 }));

export const nextFamilyId = (world: World) => String(numbers(world).last + 1);

export function register(world: World, family: Family): void {
  families(world).set(family.id, family);
  numbers(world).last = Number(family.id);
  for (const uid of Object.keys(family.members)) lastFamilies(world).set(uid, family.id);
}

export function registerFirstFamilies(world: World): void {
  if (numbers(world).last === 0) for (const family of firstFamilies()) register(world, family);
  forgetEndedFamilies(world);
}

export function familyOf(world: World, { uid }: Player): Family | undefined {
  const id = lastFamilies(world).get(uid);
  const family = id ? families(world).get(id) : undefined;
  return family && uid in family.members ? family : undefined;
}

/** Returns the player's family. Throws if there is none, or if the player's post does not have the right. */
export function requireFamily(world: World, player: Player, right?: Authority): Family {
  const family = familyOf(world, player);
  if (!family) throw new GameError(REFUSED.AS_TOLD, '未加入任何家族^_^');
  if (right && !hasRight(family, player, right))
    throw new GameError(REFUSED.AS_TOLD, '当前职位没有这个权限哦~');
  return family;
}

export function hasRight({ members }: Family, player: Player, right: Authority): boolean {
  return row('familyPosition', members[player.uid].post)![right] === 1;
}

export function membersOf(world: World, { members }: Family): Player[] {
  return Object.keys(members).map((uid) => world.player(Number(uid)));
}

export const leaderOf = ({ members }: Family) =>
  Number(Object.entries(members).find(([, { post }]) => post === FamlyPost.SHAIKH)![0]);

export const mapOfFamily = ({ id }: Family) => mapKey(MAP_TYPE.FAMILY, FAMILY_MAP, id);

export const sizeOf = ({ members }: Family) => Object.keys(members).length;

export const isFull = (family: Family) =>
  sizeOf(family) >= row('familyLimit', levelOfBuilding(family, BaseBuild.TREE))!.totalLimit;

/** Cache of the level rows by building id. A list of families needs them for each family. */
const levelRows = new Map<number, FamilyLevelRow[]>();

export function levelRowsOf(buildId: number): FamilyLevelRow[] {
  let rows = levelRows.get(buildId);
  if (!rows) {
    const { buildingType } = row('manageBuildingId', buildId)!;
    rows = [...table('manageBuildingUpdate').values()].filter(
      ({ buildingTypeId }) => buildingTypeId === buildingType,
    );
    levelRows.set(buildId, rows);
  }
  return rows;
}

/** Returns the experience with which a building reaches a level. */
export const experienceForLevel = (buildId: number, level: number): number =>
  levelRowsOf(buildId).find((each) => each.level === level - 1)?.item[0].v2 ?? 0;

/** Returns a building's level. No building can have a higher level than the family's tree. */
export function levelOfBuilding({ buildings }: Family, buildId: number): number {
  const levelOf = (id: number) => familyBuildingLevel(levelRowsOf(id), buildings[id].donate);
  return Math.min(levelOf(buildId), levelOf(BaseBuild.TREE));
}

export const donationsOn = (day: number, { donations }: Member): number =>
  donations.day === day ? donations.count : 0;

/** Today's donations, stored with the player, so that joining another family does not allow more. */
const ownDonations = dailyData('familyDonations', () => ({ count: 0 }));

/** Returns how often the player has donated today, in all families together. */
export function donatedBy(world: World, player: Player): number {
  const member = familyOf(world, player)?.members[player.uid];
  // Also reads the family's data, since earlier versions counted donations only there.
  return Math.max(
    ownDonations(world, player).count,
    member ? donationsOn(dayOf(world.clock.now), member) : 0,
  );
}

export function countDonation(world: World, player: Player): void {
  ownDonations(world, player).count = donatedBy(world, player) + 1;
}

/**
 * Removes a player from a family. Emits the action first, so that its listeners still find the player among the
 * members.
 */
export function removeMember(world: World, player: Player, family: Family): void {
  world.emitAction(player, 'leave family', Number(family.id));
  delete family.members[player.uid];
}

export const NO_ROOM = '家族已经满员啦~';

export function checkRoom(family: Family): void {
  if (isFull(family)) throw new GameError(REFUSED.AS_TOLD, NO_ROOM);
}

/** Adds a player to a family, and deletes the player's applications to all families. */
export function addMember(world: World, player: Player, family: Family): void {
  checkRoom(family);
  forgetApplications(world, player);
  family.members[player.uid] = newMember(FamlyPost.MEMBER, world.clock.now);
  lastFamilies(world).set(player.uid, family.id);
  world.push(
    player,
    new pb.sc_family_member_notify({ type: MEMBER_NEWS.JOINED, fmlId: family.id, fmlName: family.name }),
  );
  world.emitAction(player, 'join family', Number(family.id));
}

export function forgetApplications(world: World, player: Player): void {
  for (const { id, applicants } of families(world).readOnlyValues()) {
    if (applicants.includes(player.uid))
      families(world).get(id)!.applicants = applicants.filter((uid) => uid !== player.uid);
  }
}

/** Returns one page of a list. The first page is 1. */
export function pageOf<Item>(items: readonly Item[], page: number): Item[] {
  const start = (Math.max(1, page) - 1) * PAGE_SIZE;
  return items.slice(start, start + PAGE_SIZE);
}
