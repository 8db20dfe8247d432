/*
 * Lets players on world maps pick things that run out and grow again. A player first starts a
 * pick, which stores the thing and the time, and then asks for each gain, which is checked against
 * that time. What remains of a thing is shared by the whole world, while the current pick and the
 * daily counts belong to a player. Regrowth happens when the state is next read; timers only tell
 * players about it.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { MAP_TYPE } from '#rules/map';
import { placeToPick } from '#rules/mapPick';
import type { Row } from '#rules/tables';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { dailyData, type Player, playerData, type World, worldData } from './core/World';
import { give, toItems } from './item';
import {
  freePlace,
  mapKey,
  mapOf,
  moveOnMap,
  NO_SUCH_MAP,
  onEnterMap,
  PLAYER_DISTANCE,
  playersOn,
  visitOf,
} from './map';

const NOT_ON_THIS_MAP = 1102004;

/**
 * Values of `isOver` in the reply to a gain. Running out and reaching the daily limit are normal
 * replies, not errors.
 */
const GAINED = 0;
const USED_UP = 1;
const ENOUGH_FOR_TODAY = 2;

type Pickable = Row<'mapObject'>;

/** State of the things that players can pick, by their id in `mapObject`. */
const pickables = worldData('pickables', () => ({
  byId: {} as Record<number, { place: number; remain: number; backAt: number }>,
}));

/** The thing that a player is picking now. */
const pick = playerData('pick', () => ({
  posId: 0,
  /** Start time in milliseconds. */
  since: 0,
  gains: 0,
}));

/** Number of picks today, by id in `mapObject`. */
const picking = dailyData('picking', () => ({ today: {} as Record<number, number> }));

const pickablesOf = (mapId: number) =>
  [...table('mapObject').values()].filter((each) => each.mapId === mapId);

/**
 * Returns the live state, which callers may change. A thing that is used up is kept until
 * `backAt`, then replaced by a full one at a random place from its list. A thing seen for the
 * first time starts at place 0.
 */
function stateOf(world: World, { id, pos, reapCount, refresh }: Pickable) {
  const { byId } = pickables(world);
  const known = byId[id];
  if (known && (known.remain > 0 || world.clock.secondsLeft(known.backAt, refresh) > 0)) return known;
  const place = known ? Math.floor(Math.random() * pos.length) : 0;
  byId[id] = { place, remain: reapCount, backAt: 0 };
  return byId[id];
}

/**
 * Reading the list also renews things whose waiting time is over, through `stateOf`.
 */
export function pickItems(world: World, mapId: number): pb.PickItem[] {
  return pickablesOf(mapId).map((each) => {
    const { place, remain } = stateOf(world, each);
    const { v1: x, v2: y } = each.pos[place];
    return new pb.PickItem({ posId: each.id, pos: new pb.Point({ x, y }), remain });
  });
}

function notifyAll(world: World, mapId: number): void {
  const news = new pb.sc_notify_map_pick_item({ pickItms: pickItems(world, mapId) });
  world.pushTo(playersOn(world, mapKey(MAP_TYPE.WORLD, mapId)), news);
}

/** Sets a timer that notifies the players on the map when something has grown again. */
function scheduleNotice(world: World, mapId: number, backAt: number): void {
  // After a restart `backAt` may have passed already; the delay is then 0 instead of negative.
  world.clock.after(Math.max(0, backAt - world.clock.now), () => notifyAll(world, mapId));
}

/**
 * Finds the thing and makes sure that the player is on its map. Both handlers call this before
 * they touch any state.
 */
function pickableHere(world: World, player: Player, posId: number): Pickable {
  const pickable = row('mapObject', posId);
  if (!pickable || mapOf(world, player) !== mapKey(MAP_TYPE.WORLD, pickable.mapId))
    throw new GameError(NOT_ON_THIS_MAP);
  return pickable;
}

onEnterMap(MAP_TYPE.WORLD, (world, player, { mapId, mapData }) => {
  const map = row('map', mapId);
  if (map?.mapType !== MAP_TYPE.WORLD || mapData !== '') throw new GameError(NO_SUCH_MAP);
  if (levelOf(player) < map.mapLevel) throw new GameError(REFUSED.PLAYER_TOO_LOW);
  return { map: new pb.Map({ mapId }), itms: pickItems(world, mapId) };
});

export default feature({
  handlers: {
    start_map_pick_item(world, player, { posId }) {
      const pickable = pickableHere(world, player, posId);
      const { place, remain } = stateOf(world, pickable);
      if (remain === 0) throw new GameError(REFUSED.UNKNOWN, '这里刚刚被采完啦，等它再长一长吧');
      // Replaces an earlier pick, so its unused time is lost. The daily limit is not checked here
      // but at each gain.
      update(pick(player), { posId, since: world.clock.nowMs, gains: 0 });
      // The player's client shows the walk to the item without reporting it.
      const { v1: x, v2: y } = pickable.pos[place];
      const visit = visitOf(world, player)!;
      const usual = placeToPick({ x, y }, visit.x);
      // Further players line up away from the thing: if the usual place is to its left, the
      // offsets tried are 0, -1, -2 and -3 times the distance.
      const outwards = Math.sign(usual.x - x) * PLAYER_DISTANCE;
      const pos = freePlace(world, player, visit.map, usual, [0, outwards, 2 * outwards, 3 * outwards]);
      moveOnMap(world, player, pos);
      return { pos };
    },
    once_map_pick_item(world, player, { posId }) {
      const pickable = pickableHere(world, player, posId);
      const { reapTime, reward, refresh, pickLimit, mapId } = pickable;
      const state = stateOf(world, pickable);
      const own = pick(player);
      const { today } = picking(world, player);
      if (state.remain === 0) return { isOver: USED_UP };
      if ((today[posId] ?? 0) >= pickLimit) return { isOver: ENOUGH_FOR_TODAY };

      // Time counts from the start of the pick and is capped at `reapTime.v2`. With `v1` = 3 and
      // `v2` = 60, 10 seconds allow 3 gains in total, and 500 seconds allow 20. After that the
      // player must start again.
      const seconds = Math.min((world.clock.nowMs - own.since) / 1000, reapTime.v2);
      if (own.posId !== posId || own.gains >= Math.floor(seconds / reapTime.v1))
        throw new GameError(REFUSED.UNKNOWN, '还没有采好哦');
      own.gains += 1;
      today[posId] = (today[posId] ?? 0) + 1;
      state.remain -= 1;
      if (state.remain === 0) {
        // Must be set before `notifyAll`, which reads the state again: with `backAt` still 0,
        // `stateOf` would refill the thing at once.
        state.backAt = world.clock.now + refresh;
        scheduleNotice(world, mapId, state.backAt);
        notifyAll(world, mapId);
      }
      const items = give(world, player, toItems(reward));
      world.emitAction(player, 'gather', posId);
      return { isOver: GAINED, items };
    },
  },
  // Timers do not outlast the process but the state does, so each thing that is used up gets a new
  // timer. If its time passed meanwhile, the notice is due immediately.
  start(world) {
    for (const [id, { remain, backAt }] of Object.entries(pickables(world).byId))
      if (remain === 0) scheduleNotice(world, row('mapObject', id)!.mapId, backAt);
  },
});
