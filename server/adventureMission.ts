/*
 * Sends teams of roles on timed explorations and pays out what they find. The outcome is settled
 * at the start: the request is checked, the finds are computed from the roles' strength, the log
 * is written, and all of it is stored as a trip. From then on the clock decides whether the team
 * is back. An ended trip still occupies its team, map and roles until it is claimed. Timers for
 * the red point are not part of the stored data, so they are set again when the world starts.
 */
import { pb } from '#pb';
import {
  ANY_ELEMENT,
  EXPLORE_OPT,
  EXPLORER_RUNS,
  type ExploreMap,
  FINDS_WAIT,
  finishCost,
  HOURS,
  PLACES,
  yieldOf,
} from '#rules/adventureMission';
import { HOUR } from '#rules/day';
import { PetCard } from '#rules/flowerPet';
import { LEAVES } from '#rules/item';
import { strength } from '#rules/role';
import { hasPassed } from './adventure';
import { type LogEntry, writeLog } from './adventureMission/log';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { petCard } from './flowerPet';
import { give, type Item, take } from './item';
import { pushRedPoint, redPoint } from './redPoint';
import { roleLevel, roleOf } from './role';
import { roleFighter } from './scene/fighter';

const TEAM_LOCKED = 1340000;
const MAP_LOCKED = 1340001;
const MAP_TAKEN = 1340002;
const STILL_AWAY = 1340003;
const NO_ROLE = 1340004;
const ROLE_BUSY = 1340005;
const WRONG_ELEMENT = 1340006;
const LEAD_STAYS = 1340007;
const ROLE_TWICE = 1340008;
const WRONG_HOURS = 1340009;
const NOT_AWAY = 1340010;
const NOTHING_TO_CLAIM = 1340011;

/** A team's exploration, from its start until its finds are claimed. */
interface Trip {
  exploreId: number;
  roleId: number[];
  startTime: number;
  /**
   * The planned length in seconds. It stays the same when the player finishes early; only
   * `endTime` moves.
   */
  lastTime: number;
  /** When the exploration ends. This is earlier than planned if the player paid to finish at once. */
  endTime: number;
  /**
   * Fixed at the start and paid out unchanged, so later changes to the roles do not matter.
   */
  finds: Item[];
  log: LogEntry[];
}

const exploration = playerData('exploration', () => ({
  /** The current exploration of each team, by the team's number. */
  trips: {} as Record<number, Trip>,
  /** Number of completed explorations whose finds were claimed. */
  runs: 0,
}));

/** The condition that unlocks each team. */
const TEAMS: ((world: World, player: Player) => boolean)[] = [
  () => true,
  (_world, player) => exploration(player).runs >= EXPLORER_RUNS,
  (world, player) => petCard(world, player) >= PetCard.MONTH,
  (world, player) => petCard(world, player) >= PetCard.YEAR,
];

/**
 * Includes trips that have ended but are not claimed yet.
 */
const tripsOf = (player: Player) => Object.values(exploration(player).trips);
const secondsLeft = (world: World, { endTime, lastTime }: Trip) => world.clock.secondsLeft(endTime, lastTime);

redPoint(FINDS_WAIT, (world, player) => tripsOf(player).some((trip) => secondsLeft(world, trip) === 0));

/**
 * Has the clock push the red point when the team returns. It reads the stored trip, so the trip
 * must be saved before this is called. A trip that is already over gets no timer.
 */
function scheduleReturn(world: World, player: Player, team: number): void {
  const rest = secondsLeft(world, exploration(player).trips[team]);
  const tell = () => pushRedPoint(world, player, FINDS_WAIT);
  if (rest > 0) world.clock.after(rest, tell, `trip of ${player.uid} with team ${team}`);
}

/**
 * Describes a team for the client. Despite its name, `locked` is 1 for a team that can be used and
 * 0 for one that cannot. A team without a trip sends nothing else.
 */
function teamInfo(world: World, player: Player, team: number): pb.explore_team {
  const trip = exploration(player).trips[team];
  if (!trip) return new pb.explore_team({ locked: TEAMS[team](world, player) ? 1 : 0 });
  const { exploreId, roleId, startTime, lastTime, log } = trip;
  // The client gets a find as `awardInfo`, so it is taken out of the entry and converted; the
  // other fields pass unchanged.
  const logLists = log.map(({ find, ...entry }) => {
    const awardInfo = find && new pb.ItemInfo({ itemId: find.id, itemCnt: find.cnt });
    return new pb.explore_log({ ...entry, awardInfo });
  });
  const restTime = secondsLeft(world, trip);
  // A team that is away counts as unlocked, even if the pet card that unlocked it has expired.
  return new pb.explore_team({ exploreId, roleId, startTime, lastTime, restTime, locked: 1, logLists });
}

/** Returns the total strength of the roles. Throws if they may not explore this map together. */
function powerOf(player: Player, map: ExploreMap, roleIds: readonly number[]): number {
  // A 0 marks an empty slot, so a list of zeros is refused just like an empty one.
  if (roleIds.length > PLACES || !roleIds.some(Boolean)) throw new GameError(NO_ROLE);
  const busy = tripsOf(player).flatMap(({ roleId }) => roleId);
  const characters = new Set<number>();
  let power = 0;
  // Places are counted with the empty slots, because the map sets its required element by place:
  // in [0, id, 0] the role has to fit place 1.
  for (const [place, id] of roleIds.entries()) {
    if (id === 0) continue;
    const role = roleOf(player, id);
    if (role.isLead) throw new GameError(LEAD_STAYS);
    if (busy.includes(id)) throw new GameError(ROLE_BUSY);
    // Different forms of one character share a `mutexId`, so comparing role ids would not find
    // them.
    const { mutexId } = row('characterId', id)!;
    if (characters.has(mutexId)) throw new GameError(ROLE_TWICE);
    characters.add(mutexId);
    const { element, attributes } = roleFighter(role, roleLevel(player, role), place);
    if (![ANY_ELEMENT, element].includes(map.classRequire[place])) throw new GameError(WRONG_ELEMENT);
    power += strength(row('global', 1)!, (attribute) => attributes[attribute]);
  }
  return power;
}

export default feature({
  handlers: {
    get_all_explore_team: (world, player) => ({
      teamInfo: TEAMS.map((_, team) => teamInfo(world, player, team)),
    }),
    begin_explore_chapter(world, player, { exploreId, team, time: hours, roleId }) {
      const { trips } = exploration(player);
      const map = row('exploreBase', exploreId);
      // An unknown team number has no condition and is refused as locked, so the code below can
      // rely on a valid number.
      if (!TEAMS[team]?.(world, player)) throw new GameError(TEAM_LOCKED);
      if (trips[team]) throw new GameError(STILL_AWAY);
      if (!map || !hasPassed(player, map.stageRequire)) throw new GameError(MAP_LOCKED);
      if (tripsOf(player).some((trip) => trip.exploreId === exploreId)) throw new GameError(MAP_TAKEN);
      if (hours < HOURS.least || hours > HOURS.most) throw new GameError(WRONG_HOURS);
      // This also checks the roles. It has to run before the trip is stored, or the roles would
      // count as busy through their own trip.
      const power = powerOf(player, map, roleId);
      // Items with a yield of 0 are dropped. A weak team can end up with no finds at all, which is
      // a valid trip.
      const finds = map.exploreReward
        .map((reward) => ({ id: reward.v1, cnt: yieldOf(reward, power, hours) }))
        .filter(({ cnt }) => cnt > 0);
      const [startTime, lastTime] = [world.clock.now, hours * HOUR];
      // The log picks its roles at random, so the empty slots are removed for it, while the trip
      // keeps them.
      const log = writeLog(map, roleId.filter(Boolean), finds, hours);
      trips[team] = {
        exploreId,
        roleId: [...roleId],
        startTime,
        lastTime,
        endTime: startTime + lastTime,
        finds,
        log,
      };
      scheduleReturn(world, player, team);
      return { teamInfo: teamInfo(world, player, team) };
    },
    explore_chapter_opt(world, player, { type, team }) {
      const { trips } = exploration(player);
      const trip = trips[team];
      if (!trip) throw new GameError(NOT_AWAY);
      const rest = secondsLeft(world, trip);
      if (type === EXPLORE_OPT.FINISH_NOW) {
        // Paying comes first: if it throws, the trip goes on as before. With 90 seconds left this
        // takes two leaves, and with none left it takes nothing.
        take(world, player, [{ id: LEAVES, cnt: finishCost(rest) }]);
        // The end becomes the current time. For a trip of 7200 seconds with 90 left, it moves to
        // 7110 seconds after the start, which is also the latest time an entry may keep below.
        trip.endTime -= rest;
        // Log entries that were planned for later get the current time, because the exploration ends now.
        for (const entry of trip.log) entry.time = Math.min(entry.time, trip.lastTime - rest);
        // The timer was set for the planned end, so the red point is pushed here.
        pushRedPoint(world, player, FINDS_WAIT);
      } else if (type !== EXPLORE_OPT.GIVE_UP) {
        throw new GameError(REFUSED.UNKNOWN);
      } else if (rest > 0) {
        // A team that has already returned keeps its finds, so that the player can still claim them.
        delete trips[team];
      }
      return { teamInfo: teamInfo(world, player, team) };
    },
    get_explore_award(world, player, { team }) {
      const kept = exploration(player);
      const trip = kept.trips[team];
      if (!trip) throw new GameError(NOTHING_TO_CLAIM);
      if (secondsLeft(world, trip) > 0) throw new GameError(STILL_AWAY);
      // Removing the trip frees the team, map and roles, and makes a repeated claim fail. `trip`
      // still holds the finds for the payment below.
      delete kept.trips[team];
      // Counted here and not at the start, so explorations that were given up do not help to
      // unlock the second team.
      kept.runs += 1;
      const awardInfo = give(world, player, trip.finds);
      world.emitAction(player, 'explore');
      return { teamInfo: teamInfo(world, player, team), awardInfo };
    },
  },
  // Sets just enough runs to unlock the second team; the other teams still depend on the pet card.
  advanced(_world, player) {
    exploration(player).runs = EXPLORER_RUNS;
  },
  // Sets the timers again for trips kept in the players' data. The keys of `trips` are strings,
  // hence the conversion to a number.
  start(world) {
    for (const player of world.players.values())
      for (const team of Object.keys(exploration(player).trips)) scheduleReturn(world, player, Number(team));
  },
});
