/*
 * Registers the album with the server: its red points, its request handlers, and a listener for
 * player actions. Each action of a real player first updates the tallies, then the chronicle, and
 * last the red points, because the later steps read what the earlier ones stored. The handlers
 * mostly pass requests on to the modules for badges, sets, chronicle and weekly report, while the
 * progress tiles are computed here from all of them. The only state kept here is which badge red
 * points were lit when last sent.
 */
import { ALBUM_RED_POINT, BADGE_RED_POINTS } from '#rules/collection';
import { isClothing } from '#rules/item';
import { describePlayer } from './account';
import {
  achievementPoints,
  badgeState,
  claimBadge,
  claimPrize,
  hasClaimableBadge,
  hasClaimablePrize,
  pointsToCollect,
} from './collection/badges';
import { chronicleOf, noteMilestones } from './collection/chronicle';
import { claimRoleSet, claimSuit, isRole, roleSets, rolesOfSet, suits } from './collection/sets';
import { countAction } from './collection/tally';
import { weeklyReportOf } from './collection/weeklyReport';
import { feature } from './core/feature';
import { Transaction } from './core/Transaction';
import { table } from './core/tables';
import { type Player, type PlayerAction, playerData, type World } from './core/World';
import { isSimulated } from './family/simulatedFamilies';
import { allMaterials } from './item';
import { pushRedPoint, redPoint } from './redPoint';
import { findRole } from './role';

// Object keys are strings, so the type is turned back into a number; the badge check compares it
// with `===`.
for (const [type, id] of Object.entries(BADGE_RED_POINTS))
  redPoint(id, (world, player) => hasClaimableBadge(world, player, Number(type)));
redPoint(ALBUM_RED_POINT.ROLE_SET, (_world, player) => roleSets.hasClaimableReward(player));
redPoint(ALBUM_RED_POINT.PROGRESS, (_world, player) => hasClaimablePrize(player));
redPoint(ALBUM_RED_POINT.SUIT, (_world, player) => suits.hasClaimableReward(player));

/** For each badge type, whether its red point (a mark on a button) was lit when it was last sent. */
const told = playerData('badgePoints', () => ({ lit: {} as Record<string, boolean> }));

function tellRedPoints(world: World, { player, kind, target }: PlayerAction): void {
  if (isRole(target)) pushRedPoint(world, player, ALBUM_RED_POINT.ROLE_SET);
  if (isClothing(target)) pushRedPoint(world, player, ALBUM_RED_POINT.SUIT);
  // A claimed badge adds achievement points, which may make the next progress prize claimable.
  if (kind === 'claim badge') pushRedPoint(world, player, ALBUM_RED_POINT.PROGRESS);
  Transaction.beforeCommit(`badges of ${player.uid}`, () => tellBadgePoints(world, player));
}

/**
 * Sends the red point of a badge type only if it has changed. Nearly every player action counts for a badge, so there
 * would be too many messages otherwise.
 */
function tellBadgePoints(world: World, player: Player): void {
  const { lit } = told(player);
  for (const [type, id] of Object.entries(BADGE_RED_POINTS)) {
    // A type that is missing from `lit` counts as dark. With `lit` empty and a badge claimable,
    // true differs from false, so the entry flips to true and one message goes out; further
    // actions send nothing until the badge is claimed.
    if (hasClaimableBadge(world, player, Number(type)) === (lit[type] ?? false)) continue;
    lit[type] = !lit[type];
    pushRedPoint(world, player, id);
  }
}

/**
 * Rounds down so that 100 appears only when nothing is missing: 199 of 200 gives 99. The cap
 * covers counts above the total. The total must be above 0, as 0 / 0 is NaN.
 */
const percent = (have: number, total: number) => Math.min(100, Math.floor((100 * have) / total));
const percentOf = <Each>(all: readonly Each[], has: (each: Each) => unknown) =>
  percent(all.filter(has).length, all.length);

/**
 * Returns the collection progress in per cent, in the order of the tiles on the front page. The game has nothing to
 * collect for the two tiles with 0.
 */
function totalProgress(player: Player): number[] {
  const materials = allMaterials(player).map(({ id }) => id);
  return [
    percentOf(chronicleOf(player), ({ finishTime }) => finishTime > 0),
    percent(achievementPoints(player), pointsToCollect()),
    percentOf(roleSets.ids.flatMap(rolesOfSet), (id) => findRole(player, id)),
    0,
    0,
    percent(suits.complete(player).length, suits.ids.length),
    percentOf([...table('flowerWiki').values()], ({ production }) => materials.includes(production)),
  ];
}

describePlayer((_world, player) => ({ achievement: achievementPoints(player) }));

export default feature({
  handlers: {
    get_collection_total_progress: (_world, player) => ({ progress: totalProgress(player) }),
    get_all_badge_collections_info: badgeState,
    get_badge_collections_reward: (world, player, { badgeId }) => claimBadge(world, player, badgeId),
    get_achievement_collections_reward: (world, player, { type }) => claimPrize(world, player, type),
    get_collect_suit_reward_status: (_world, player) => ({ status: suits.status(player) }),
    get_collect_suit_reward: (world, player, { suitId }) => claimSuit(world, player, suitId),
    get_role_filed_status: (_world, player) => ({ status: roleSets.status(player) }),
    // Needs no world, unlike the suit reward, because it raises attributes of the lead role
    // instead of giving items.
    get_role_filed_reward: (_world, player, { filedId }) => claimRoleSet(player, filedId),
    get_chronicle_info: (_world, player) => ({ chronicleInfo: chronicleOf(player) }),
    get_weekly_report: (world, player) => ({ weeklyReport: weeklyReportOf(world, player) }),
  },
  start(world) {
    world.onPlayerAction((action) => {
      if (isSimulated(action.player)) return;
      // Must run before `noteMilestones`: the flower milestone reads the total that this call has
      // just raised.
      countAction(world, action);
      noteMilestones(world, action);
      // Actions of offline players are still counted above; only the messages are left out.
      if (world.isOnline(action.player.uid)) tellRedPoints(world, action);
    });
  },
});
