/*
 * Turns client requests into checks on, and changes to, the family records that
 * `./family/register` keeps in the world. Handlers resolve the player's family with `familyOf`,
 * which may give none, or with `requireFamily`, which throws, and validate the input before they
 * change anything. Replies come in two shapes: `infoFor` for the player's own family, and
 * `summaryFor` for families in lists and search results. Both creation paths take an id from
 * `nextFamilyId` and then call `register`, which advances the counter, so no second id may be
 * requested between the two calls.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { dayOf } from '#rules/day';
import { BaseBuild, FamilyAuthority, vipDonations } from '#rules/family';
import { describePlayer, levelOf, userBase, vipLevelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { checkName } from './core/names';
import { type Pair, row } from './core/tables';
import { visible } from './core/visible';
import type { Player, World } from './core/World';
import {
  deleteFamily,
  donatedBy,
  donationsOn,
  experienceForLevel,
  type Family,
  families,
  familyOf,
  forgetApplications,
  isFull,
  leaderOf,
  membersOf,
  newFamily,
  nextFamilyId,
  pageOf,
  register,
  registerFirstFamilies,
  requireFamily,
  sizeOf,
} from './family/register';
import { simulatedNames } from './family/simulatedFamilies';
import { invitationsOf } from './familyMembers';
import { take, toItems } from './item';
import { mapOf } from './map';

const CANNOT_FOUND = 1212001;

const LONGEST_NAME = 7;
const LONGEST_DECLARATION = 36;
const RECOMMENDED = 10;

/**
 * Both ends of the range count: with v1 = 1 and v2 = 5, ids 1 and 5 pass and 6 fails.
 */
const isWithin = (id: number, { v1, v2 }: Pair) => id >= v1 && id <= v2;
function isBadge({ badgeType, badgeBase }: Pick<Family, 'badgeType' | 'badgeBase'>): boolean {
  const rules = row('family', 1)!;
  return isWithin(badgeType, rules.badgeType) && isWithin(badgeBase, rules.badgeBase);
}
/**
 * Spreading the string counts code points, so an emoji stored as two UTF-16 units counts as one.
 * The length is that of the raw text, while the test for emptiness uses the `visible` form.
 */
const isWritten = (text: string, longest: number) => visible(text) !== '' && [...text].length <= longest;

/** Returns the daily limit on a player's donations: the basic number, and the extra number for the VIP level. */
export function donationLimits(player: Player) {
  const donateBaseCnt = row('family', 1)!.donateNum;
  return { donateBaseCnt, donateVipCnt: vipDonations(vipLevelOf(player)) };
}

/** Returns how active a family is today: ten points for each donation. */
function liveness(world: World, { members }: Family): number {
  // A member's count applies only if its stored day is today; `donationsOn` gives 0 for older
  // days, so no daily reset is needed. Members with 3 and 2 donations today and one who last
  // donated yesterday give 30 + 20 + 0 = 50.
  const today = dayOf(world.clock.now);
  return Object.values(members).reduce((sum, member) => sum + 10 * donationsOn(today, member), 0);
}

/**
 * The player must be a member of `family`, since the post is read from `members[player.uid]`
 * without a check.
 */
function infoFor(world: World, player: Player, family: Family): pb.familyInfo {
  const { id: fmlId, name: fmlName, declaration, badgeType, badgeBase, members } = family;
  return new pb.familyInfo({
    ...{ fmlId, fmlName, declaration, badgeType, badgeBase },
    post: members[player.uid].post,
    liveness: liveness(world, family),
    member: sizeOf(family),
    onlineCnt: membersOf(world, family).filter((member) => mapOf(world, member)).length,
    ...donationLimits(player),
    donatedCnt: donatedBy(world, player),
  });
}

function summaryFor(world: World, player: Player, family: Family): pb.fmlBaseInfo {
  const { id: fmlId, name: fmlName, declaration, badgeType, badgeBase, buildings } = family;
  // `leaderOf` expects a member with the leader's post and throws if there is none, so every
  // listed family must keep one.
  const chief = world.player(leaderOf(family));
  return new pb.fmlBaseInfo({
    ...{ fmlId, fmlName, declaration, badgeType, badgeBase },
    donate: buildings[BaseBuild.TREE].donate,
    liveness: liveness(world, family),
    lvlLimit: family.minLvl,
    member: sizeOf(family),
    hasReq: family.applicants.includes(player.uid) ? 1 : 0,
    chiefId: chief.uid,
    chiefNick: userBase(world, chief).nick,
  });
}

function createFamily(world: World, player: Player, asked: pb.cs_create_family): Family {
  const { familyName, declaration, badgeType, badgeBase } = asked;
  const name = visible(familyName);
  const rules = row('family', 1)!;
  const isFine =
    !familyOf(world, player) &&
    isWritten(name, LONGEST_NAME) &&
    isWritten(declaration, LONGEST_DECLARATION) &&
    isBadge(asked);
  // All four conditions share one error code, so the client cannot tell which one failed.
  if (!isFine) throw new GameError(CANNOT_FOUND);
  // A new name must pass against the names of stored families and the simulated ones together.
  const taken = families(world)
    .readOnlyValues()
    .map((family) => family.name);
  checkName(name, [...taken, ...simulatedNames()]);
  // The cost is taken only after the checks on the input and the name, so a request that they
  // refuse costs nothing.
  take(world, player, toItems([rules.createCost]));
  // A founder may still have applications open elsewhere. Dropping them keeps the player out of
  // other families' applicant lists.
  forgetApplications(world, player);
  const family = newFamily(nextFamilyId(world), player.uid, { name, declaration, badgeType, badgeBase });
  register(world, family);
  world.emitAction(player, 'found family', Number(family.id));
  return family;
}

/**
 * Returns the families for one of the client's lists. `type` 0: families to join, first those that need no approval. 1:
 * all families. 2: families that have invited the player.
 */
function listOf(world: World, player: Player, type: number): Family[] {
  const list = families(world).readOnlyValues();
  if (type === 1) return list;
  if (type === 2) {
    const ids = invitationsOf(player);
    // Keeps the order of the player's invitations. `filter` makes a new array, so sorting does not
    // reorder `list`.
    return list.filter(({ id }) => ids.includes(id)).sort((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id));
  }
  // Any type other than 1 and 2 ends up here. Liveness is computed once per family before sorting,
  // not in each comparison. A family with `accept` 1 and liveness 0 comes before one with `accept`
  // 0 and liveness 50; liveness only orders families with equal `accept`. The cut to ten precedes
  // paging, so later pages cannot show more.
  const level = levelOf(player);
  return list
    .filter((family) => level >= family.minLvl && !isFull(family))
    .map((family) => ({ family, liveness: liveness(world, family) }))
    .sort((a, b) => b.family.accept - a.family.accept || b.liveness - a.liveness)
    .map(({ family }) => family)
    .slice(0, RECOMMENDED);
}

describePlayer((world, player) => {
  const family = familyOf(world, player);
  return { familyId: family?.id ?? '', familyName: family?.name ?? '' };
});

/** Requests to create, list, search, change and delete families. */
export default feature({
  handlers: {
    get_family_base_info(world, player) {
      const family = familyOf(world, player);
      return family ? { fmlInfo: infoFor(world, player, family) } : {};
    },
    create_family: (world, player, request) => ({
      fmlInfo: infoFor(world, player, createFamily(world, player, request)),
    }),
    delete_family_info(world, player) {
      const family = requireFamily(world, player);
      // At size 1 the caller is the only member left, so nobody else loses a family.
      if (sizeOf(family) > 1) throw new GameError(REFUSED.AS_TOLD, '家族里还有其他族员，不能解散哦~');
      deleteFamily(world, family);
      // The record is already deleted here, so listeners can rely on the id but cannot look the
      // family up.
      world.emitAction(player, 'end family', Number(family.id));
      return {};
    },
    change_family_info(world, player, { type, content, shown }) {
      const family = requireFamily(world, player, FamilyAuthority.CHANGESTATEMENT);
      if (type !== 0 || !isWritten(content, LONGEST_DECLARATION)) throw new GameError(REFUSED.UNKNOWN);
      // `shown` is compared with the stored declaration so that an edit based on an old text does
      // not overwrite a newer one. If the client sends "A" while "B" is stored, nothing changes
      // and the reply is `outdated: 1`. An empty `shown` skips the comparison.
      if (shown !== '' && shown !== family.declaration) return { outdated: 1 };
      family.declaration = content;
      return {};
    },
    change_family_badge(world, player, { badgeType, badgeBase }) {
      const family = requireFamily(world, player, FamilyAuthority.CHANGEBADGE);
      if (!isBadge({ badgeType, badgeBase })) throw new GameError(REFUSED.UNKNOWN);
      update(family, { badgeType, badgeBase });
      return {};
    },
    get_family_lists: (world, player, { type, page }) => ({
      familyLists: pageOf(listOf(world, player, type), page).map((each) => summaryFor(world, player, each)),
    }),
    search_family_info(world, player, { familyName }) {
      const found = families(world)
        .readOnlyValues()
        .filter(({ name }) => name.includes(familyName))
        // Sorts by length, so that an exact match comes first. Only the first page is returned.
        .sort((a, b) => a.name.length - b.name.length);
      return { familyInfo: pageOf(found, 1).map((each) => summaryFor(world, player, each)) };
    },
  },
  start: registerFirstFamilies,
  advanced(world, player) {
    // Leaves an existing family alone, so a repeated call does not create a second one.
    if (familyOf(world, player)) return;
    const look = {
      name: `花语${player.uid}`,
      declaration: '每天都来浇浇花吧~',
      badgeType: 1003,
      badgeBase: 2002,
    };
    const family = newFamily(nextFamilyId(world), player.uid, look);
    // `experienceForLevel` finds the threshold for level 1 in the row of level 0, and gives 0 if
    // there is no such row.
    family.buildings[BaseBuild.GARDEN].donate = experienceForLevel(BaseBuild.GARDEN, 1);
    register(world, family);
  },
});
