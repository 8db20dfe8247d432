import { pb } from '#pb';
import { VIP_EXPERIENCE } from '#rules/item';
import { HOME_MAP, IN_PACKAGE, ITEM_KIND, MAP_TYPE, ON_MAP } from '#rules/map';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { table } from './core/tables';
import type { Player, World } from './core/World';
import { usableAreas } from './gardens/areas';
import { createGarden } from './gardens/furnish';
import { addItem, type HomeItem, home, kindOfBuilding } from './gardens/homeData';
import { GUIDED_PLAYER, NEW_PLAYER } from './gardens/plans';
import { growthSaving } from './gardens/progress';
import { getsGuide } from './guide/pupil';
import { count, registerKeeper, sendPackedItems } from './item';
import { homeKey, mapOf, NO_SUCH_MAP, onEnterMap, playersOn } from './map';
import { registerCondition } from './task';

/** Id of the task condition that counts the player's different decorations. */
const DECORATION_KINDS = 2003;

export function toBuild(player: Player, item: HomeItem): pb.Build {
  const { buildId, getTime, whereIs, row: x, col: y, isReverse, workshop, flower } = item;
  const attrs = new pb.BuildAttrs({ hAttrs: new pb.HomeBuildAttrs({ ...workshop, isReverse }) });
  if (flower) {
    const exp = home(player).harvests[buildId] ?? 0;
    const vipExp = count(player, VIP_EXPERIENCE);
    attrs.sAttrs = new pb.SeedBuildAttrs({ ...flower, exp, vipExp, subTree: growthSaving(player) });
  }
  return new pb.Build({ buildId, getTime, whereIs, pos: new pb.Point({ x, y }), attrs });
}

/**
 * Largest number of changed items that are sent in separate messages. More items are sent together in one message. With
 * many visitors, separate messages for a whole garden would take a second.
 */
const FEW_ITEMS = 10;

/**
 * Sends changed items to the visitors of a home. If a few items change quickly, only the last state of each is sent.
 */
export function tellVisitors(world: World, owner: Player, items: readonly HomeItem[]): void {
  const visitors = playersOn(world, homeKey(owner));
  if (visitors.every((each) => each === owner)) return;
  const tell = (changed: readonly HomeItem[], subject?: string) => {
    const builds = changed.map((item) => toBuild(owner, item));
    const news = new pb.sc_notify_user_build_change({ builds });
    world.pushTo(visitors, news, owner, subject, builds.length);
  };
  if (items.length > FEW_ITEMS) tell(items);
  else for (const item of items) tell([item], `item ${item.getTime} of ${owner.uid}`);
}

/** Sends items that other players have changed to the owner, if the owner is at home. */
export function tellOwner(world: World, owner: Player, items: readonly HomeItem[]): void {
  if (mapOf(world, owner) !== homeKey(owner)) return;
  world.push(owner, new pb.sc_add_build_notify({ builds: items.map((item) => toBuild(owner, item)) }));
}

/**
 * Sends flowers to the owner and the visitors again. Needed when the owner gets a bonus for growth or harvests, since
 * the message of each flower contains the bonuses.
 */
export function resendFlowers(world: World, owner: Player, isMeant = (_buildId: number) => true): void {
  if (playersOn(world, homeKey(owner)).length === 0) return;
  const flowers = home(owner).items.filter(
    (item) => item.flower && item.whereIs === ON_MAP && isMeant(item.buildId),
  );
  tellOwner(world, owner, flowers);
  tellVisitors(world, owner, flowers);
}

const inPackage = (player: Player) => home(player).items.filter((item) => item.whereIs === IN_PACKAGE);

/** Workshops are stored as separate items of the garden. They cannot be taken from a player. */
registerKeeper([4], {
  count: (player, id) => home(player).items.filter((item) => item.buildId === id).length,
  change(world, player, items) {
    const gained = items.flatMap(({ id, cnt }) => Array.from({ length: cnt }, () => addItem(player, id)));
    world.push(player, new pb.sc_add_build_notify({ builds: gained.map((item) => toBuild(player, item)) }));
  },
});

/** Decorations count only while they are in the package, not on the map. */
registerKeeper([3], {
  count: (player, id) => home(player).decorations[id] ?? 0,
  change(world, player, items) {
    const { decorations } = home(player);
    for (const { id, cnt } of items) decorations[id] = (decorations[id] ?? 0) + cnt;
    sendPackedItems(world, player, items);
  },
});

registerCondition(DECORATION_KINDS, (_world, player) => {
  const { items, decorations } = home(player);
  const placed = items
    .map(({ buildId }) => buildId)
    .filter((id) => kindOfBuilding(id) === ITEM_KIND.DECORATION);
  const packed = Object.keys(decorations).filter((id) => decorations[Number(id)] > 0);
  return new Set([...placed, ...packed.map(Number)]).size;
});

const visitPreparations: ((world: World, owner: Player) => void)[] = [];

/** Registers a function that runs just before somebody enters a home. Call this while the module loads. */
export function beforeVisit(prepare: (world: World, owner: Player) => void): void {
  visitPreparations.push(prepare);
}

/** Sets start times in the future to now. They were saved while the system clock was wrong. */
beforeVisit((world, owner) => {
  const { now } = world.clock;
  for (const { flower, workshop } of home(owner).items)
    for (const part of [flower, workshop]) if (part && part.beginTime > now) part.beginTime = now;
});

onEnterMap(MAP_TYPE.HOME, (world, _player, { mapId, mapData }) => {
  const owner = world.player(Number(mapData));
  // Accept only the usual spelling of the owner's id. Another one, such as "01", would create a separate copy of the
  // map.
  if (mapId !== HOME_MAP || mapData !== String(owner.uid)) throw new GameError(NO_SUCH_MAP);
  for (const prepare of visitPreparations) prepare(world, owner);
  const standing = home(owner).items.filter((item) => item.whereIs === ON_MAP);
  return {
    map: new pb.Map({ mapId: HOME_MAP, areaIds: usableAreas(owner) }),
    builds: standing.map((item) => toBuild(owner, item)),
  };
});

export default feature({
  newPlayer(world, player) {
    if (!player.data.home) createGarden(world, player, getsGuide(player) ? GUIDED_PLAYER : NEW_PLAYER);
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind === 'gain' && target === VIP_EXPERIENCE) resendFlowers(world, player);
    });
  },
  handlers: {
    get_all_builds_info(_world, player) {
      const seeds = [...table('flowerPlant').values()].map((flower) => ({
        SeedId: flower.plantExpend,
        seedNum: count(player, flower.plantExpend),
      }));
      const decorations = Object.entries(home(player).decorations).map(([id, buildNum]) => ({
        buildId: Number(id),
        buildNum,
      }));
      return {
        builds: inPackage(player).map((item) => toBuild(player, item)),
        decs: decorations
          .filter(({ buildNum }) => buildNum > 0)
          .map((each) => new pb.DecorateNotInMapItem(each)),
        seeds: seeds.filter(({ seedNum }) => seedNum > 0).map((each) => new pb.SeedNotInMapItem(each)),
      };
    },
  },
});
