import { BaseBuild, FamlyPost } from '#rules/family';
import { EXPERIENCE } from '#rules/item';
import { lastExpOfLevel } from '#rules/level';
import { FEMALE, MALE } from '#rules/sex';
import { levelOf, newcomerRow, playerNamed } from './account';
import { piecesOfSuit, wear } from './clothes';
import { feature } from './core/feature';
import { row, table } from './core/tables';
import { dailyData, type Player, playerData, type World } from './core/World';
import {
  addMember,
  type Family,
  families,
  familyOf,
  isFull,
  leaderOf,
  levelRowsOf,
  mapOfFamily,
  newFamily,
  nextFamilyId,
  register,
} from './family/register';
import {
  FIRST_SIMULATED_MEMBER,
  isSimulated,
  isSimulatedMember,
  SIMULATED_FAMILIES,
  SIMULATED_MEMBERS,
  type SimulatedFamily,
  simulatedNick,
} from './family/simulatedFamilies';
import { makeDueDonations, prepareDonations } from './family/work';
import { invitationsOf, invite, joinWithoutApproval } from './familyMembers';
import { createGarden } from './gardens/furnish';
import { home } from './gardens/homeData';
import { CLOUDS, WATERSIDE, WOODS } from './gardens/plans';
import { isGuided } from './guide/pupil';
import { beforeVisit } from './home';
import { give } from './item';
import { enterMap } from './map';

/** Delay in seconds before simulated players answer an application or an invitation. */
const ANSWER_PAUSE = 6;
/** Interval in seconds at which the server checks whether simulated players send invitations and applications. */
const ROUND = 60;
/** Interval in seconds at which the server makes those donations of simulated players that are due. */
const WORK_ROUND = 600;
/** Limit on the invitations and applications that a player gets from simulated players in a day. */
const MAX_OFFERS_A_DAY = 3;
/** Level from which players are invited to families. Below it they are still busy with their first steps. */
const INVITED_FROM = 8;
/** Limit on simulated players in a player's family, so that there is room for other players. */
const MOST_SIMULATED_MEMBERS = 12;

/**
 * The two families that exist from the start: how many simulated members they get, and the level of their buildings.
 */
const EXISTING_FAMILIES = [
  { id: '10001', size: 5, level: 3 },
  { id: '10002', size: 3, level: 2 },
];
/**
 * Number of simulated players who start with a family. The others are created when one of them is needed as an
 * applicant.
 */
const INITIAL_MEMBERS = [...EXISTING_FAMILIES, ...SIMULATED_FAMILIES].reduce(
  (sum, { size }) => sum + size,
  0,
);

const SUITS = [
  2100011, 2100012, 2100013, 2100014, 2100017, 2100018, 2100019, 2100041, 2100042, 2100052, 2100053,
];
const GARDENS = [WOODS, WATERSIDE, CLOUDS];
/** Posts of the first members of a simulated family, in the order of joining. */
const POSTS = [FamlyPost.SHAIKH, FamlyPost.VICE_SHAIKH, FamlyPost.ELDER, FamlyPost.ELITE, FamlyPost.ELITE];
/** Places on a family's map where simulated members stand. */
const MEMBER_PLACES = [
  { x: 1010, y: 1080 },
  { x: 1600, y: 1090 },
  { x: 1480, y: 1260 },
];

const calls = dailyData('familyCalls', () => ({ count: 0 }));
/**
 * For a simulated player, the ids of the families that this player has applied to. For a real player, the ids of the
 * simulated families that have invited this player. Neither happens twice with the same family.
 */
const asked = playerData('familyAsked', () => ({ ids: [] as string[] }));

// ---- simulated players

function createSimulatedPlayer(world: World, number: number, level: number): Player {
  const sex = number % 3 === 1 ? MALE : FEMALE;
  const profile = { nick: simulatedNick(number), sex };
  const images = [...table('userHead').values()].filter((head) => head.sex === sex);
  const heads = { image: images[(number + Math.floor(number / 3)) % images.length].headId };
  const player = world.playerOrNew(FIRST_SIMULATED_MEMBER + number, { profile, heads, home: {} });
  const { eyebrow, eye, mouth } = newcomerRow(player);
  const face = [eyebrow, eye, mouth].map((parts, index) => parts[(number >> index) % parts.length]);
  const clothes = [...face, ...piecesOfSuit(SUITS[number % SUITS.length], sex)];
  const exp = lastExpOfLevel([...table('characterLevel').values()], level - 1) + 1;
  give(world, player, [{ id: EXPERIENCE, cnt: exp }, ...clothes.map((id) => ({ id, cnt: 1 }))]);
  wear(player, clothes);
  return player;
}

/** The garden of a simulated player is created for its first visitor. Most are never visited. */
beforeVisit((world, owner) => {
  if (isSimulatedMember(owner) && home(owner).items.length === 0)
    createGarden(world, owner, GARDENS[owner.uid % GARDENS.length]);
});

// ---- families of simulated players

/** Sets a family's buildings to this level. Also adds the decorations that come with each level of the tree. */
function buildUp(family: Family, level: number): void {
  for (const buildId of Object.values(BaseBuild)) {
    const endOf = (lv: number) => levelRowsOf(buildId).find((each) => each.level === lv)?.item[0].v2 ?? 0;
    const tenths = 1 + ((Number(family.id) + buildId) % 8);
    const donate = endOf(level - 1) + Math.floor(((endOf(level) - endOf(level - 1)) * tenths) / 10);
    family.buildings[buildId] = { ...family.buildings[buildId], donate, open: buildId === BaseBuild.TREE };
  }
  for (let lv = 2; lv <= level; lv++) family.decorations[row('familyLimit', lv)!.building] = 1;
}

function createFamily(
  world: World,
  chief: Player,
  { name, declaration, minLvl }: SimulatedFamily,
  index: number,
): Family {
  const { badgeType, badgeBase } = row('family', 1)!;
  const nth = ({ v1, v2 }: typeof badgeType, n: number) => v1 + (n % (v2 - v1 + 1));
  const look = {
    name,
    declaration,
    badgeType: nth(badgeType, index),
    badgeBase: nth(badgeBase, index + (index >> 2)),
  };
  register(world, { ...newFamily(nextFamilyId(world), chief.uid, look), minLvl });
  return familyOf(world, chief)!;
}

function createFirstFamilies(world: World): void {
  let number = 0;
  const gather = (size: number, level: number, minLvl = 1) =>
    Array.from({ length: size }, () =>
      createSimulatedPlayer(world, number++, Math.max(minLvl, 8 + 3 * level) + ((number * 7) % 9)),
    );
  const moveIn = (family: Family, simulated: Player[], level: number) => {
    buildUp(family, level);
    for (const player of simulated) {
      const rank = Object.keys(family.members).length;
      if (!(player.uid in family.members)) {
        addMember(world, player, family);
        family.members[player.uid].post = POSTS[rank] ?? FamlyPost.MEMBER;
      }
      family.members[player.uid].ctrbTotal = 200 * level * (3 + (player.uid % 11));
    }
  };
  for (const { id, size, level } of EXISTING_FAMILIES) {
    // A world from an earlier version may not have these families.
    const family = families(world).get(id);
    if (family) moveIn(family, gather(size, level), level);
  }
  for (const [index, simulatedFamily] of SIMULATED_FAMILIES.entries()) {
    const simulated = gather(simulatedFamily.size, simulatedFamily.level, simulatedFamily.minLvl);
    moveIn(createFamily(world, simulated[0], simulatedFamily, index), simulated, simulatedFamily.level);
  }
}

/** Puts some members of simulated families on their maps. Runs at every start, since positions are not saved. */
function placeMembers(world: World): void {
  for (const family of families(world).readOnlyValues()) {
    const chief = world.players.get(leaderOf(family));
    if (chief && !isSimulated(chief)) continue;
    const simulated = Object.keys(family.members)
      .flatMap((uid) => world.players.get(Number(uid)) ?? [])
      .filter(isSimulatedMember);
    for (const [index, player] of simulated.slice(0, MEMBER_PLACES.length).entries())
      enterMap(world, player, mapOfFamily(family), MEMBER_PLACES[index]);
  }
}

// ---- applications and invitations

const isLeaderSimulated = (world: World, family: Family) => isSimulated(world.player(leaderOf(family)));

/** Lets a simulated family accept its applicants while it has room. Deletes the other applications. */
function answerApplications(world: World, id: string): void {
  const family = families(world).get(id);
  if (!family || !isLeaderSimulated(world, family)) return;
  for (const uid of family.applicants) if (!isFull(family)) addMember(world, world.player(uid), family);
  family.applicants = [];
}

function answerInvitation(world: World, guest: Player, id: string): void {
  const family = families(world).get(id);
  invitationsOf(guest).length = 0;
  if (family && !isFull(family) && !familyOf(world, guest)) addMember(world, guest, family);
}

function inviteSomewhere(world: World, player: Player): boolean {
  const level = levelOf(player);
  if (level < INVITED_FROM) return false;
  const { ids } = asked(player);
  const fits = (family: Family) =>
    !ids.includes(family.id) && level >= family.minLvl && !isFull(family) && isLeaderSimulated(world, family);
  const family = families(world).readOnlyValues().find(fits);
  if (!family) return false;
  ids.push(family.id);
  invite(world, player, family);
  return true;
}

/**
 * Returns a simulated player without a family who can apply to `family` and has not done so before. Creates a player if
 * necessary.
 */
function applicantFor(world: World, family: Family): Player | undefined {
  for (let number = INITIAL_MEMBERS; number < SIMULATED_MEMBERS; number++) {
    const known = world.players.get(FIRST_SIMULATED_MEMBER + number);
    if (!known && playerNamed(world, simulatedNick(number))) continue;
    if (!known) return createSimulatedPlayer(world, number, Math.max(family.minLvl, 10) + (number % 9));
    const isFree = !familyOf(world, known) && !asked(known).ids.includes(family.id);
    if (isFree && levelOf(known) >= family.minLvl) return known;
  }
  return undefined;
}

function sendApplicant(world: World, family: Family): boolean {
  const uids = [...Object.keys(family.members).map(Number), ...family.applicants];
  const simulated = uids.filter((uid) => isSimulatedMember({ uid })).length;
  const wanderer = simulated < MOST_SIMULATED_MEMBERS && !isFull(family) && applicantFor(world, family);
  if (!wanderer) return false;
  asked(wanderer).ids.push(family.id);
  family.applicants.push(wanderer.uid);
  joinWithoutApproval(world, family);
  return true;
}

/**
 * Invites a player without a family to a simulated family. If the player leads a family, a simulated player applies to
 * it.
 */
function inviteOrApply(world: World, player: Player): void {
  const today = calls(world, player);
  if (today.count >= MAX_OFFERS_A_DAY || isGuided(player)) return;
  const family = familyOf(world, player);
  const came = family
    ? leaderOf(family) === player.uid && sendApplicant(world, family)
    : inviteSomewhere(world, player);
  if (came) today.count++;
}

function runRound(world: World): void {
  for (const { id, applicants } of families(world).readOnlyValues()) {
    if (applicants.length === 0) continue;
    // Answers applications that were left open by a restart, or that came before a simulated player led the family.
    answerApplications(world, id);
    // Adds players who need no approval, but had to wait for room in the family.
    joinWithoutApproval(world, families(world).get(id)!);
  }
  world.forEachOnline('family call', (player) => inviteOrApply(world, player));
}

/** Simulated families and their members, so that a player finds company even if nobody else is online. */
export default feature({
  start(world) {
    if (!world.players.has(FIRST_SIMULATED_MEMBER)) createFirstFamilies(world);
    placeMembers(world);
    prepareDonations(world);
    // Waits until all features have started, because one of them creates more simulated players.
    world.clock.after(0, () => makeDueDonations(world));
    world.clock.every(WORK_ROUND, () => makeDueDonations(world));
    world.clock.every(ROUND, () => runRound(world));
    world.onPlayerAction(({ player, kind, target }) => {
      const id = String(target);
      const subject = `${kind} ${id} of ${player.uid}`;
      if (kind === 'apply to family')
        world.clock.after(ANSWER_PAUSE, () => answerApplications(world, id), subject);
      if (kind === 'get family invitation' && isSimulated(player))
        world.clock.after(ANSWER_PAUSE, () => answerInvitation(world, player, id), subject);
    });
  },
});
