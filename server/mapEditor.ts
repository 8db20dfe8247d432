import type { pb } from '#pb';
import { update } from '#proto/fields';
import { PRIVILEGE } from '#rules/flowerPet';
import { HOME_MAP, IN_PACKAGE, ITEM_KIND, ITEM_OPT, ON_MAP } from '#rules/map';
import { groundOf, isArea } from '#rules/mapGround';
import { happens } from '#rules/random';
import { SCIENCE } from '#rules/scienceTree';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import type { Player, World } from './core/World';
import { privilegeOfCard } from './flowerPet';
import { usableAreas } from './gardens/areas';
import { checkPlaces, groundOfMap } from './gardens/ground';
import { addItem, type HomeItem, home, kindOfBuilding } from './gardens/homeData';
import { isGuided } from './guide/pupil';
import { tellVisitors, toBuild } from './home';
import { take } from './item';
import { scienceEffect } from './scienceTree/levels';
import { plantsOfTree } from './spirittree';

/** Percentage of new flowers that need fertiliser as well as water. */
const FERTILISER_CHANCE = 40;
/** Percentage of new flowers that get weeds. */
const WEEDS_CHANCE = 30;

const codes = groundOfMap(HOME_MAP);

/** Limit on changes in one request. A player may pack all items of a full garden and place as many new ones. */
const MOST_CHANGES = 2 * codes.flat().filter(groundOf).length;

const seedOf = (flowerId: number) => row('flowerPlant', flowerId)!.plantExpend;

const itemsOnMap = (player: Player) => home(player).items.filter(({ whereIs }) => whereIs === ON_MAP);

/** Throws if the garden has no room for `planted` more flowers, because the number of flowers is limited. */
function checkPlants(world: World, player: Player, planted: number): void {
  const more =
    scienceEffect(player, SCIENCE.MORE_PLANTS) + privilegeOfCard(world, player, PRIVILEGE.MORE_PLANTS);
  const flowers = itemsOnMap(player).filter(({ flower }) => flower);
  if (flowers.length + planted > plantsOfTree(player) + more)
    throw new GameError(REFUSED.AS_TOLD, '已达最大种植上限！');
}

/**
 * Creates the item to place: a new flower, or a decoration from the package. The caller takes the flower's seed from
 * the player.
 */
function createItem(player: Player, buildId: number): HomeItem {
  const kind = kindOfBuilding(buildId);
  if (kind === ITEM_KIND.FLOWER) {
    const weedStages = happens(WEEDS_CHANCE * (1 - scienceEffect(player, SCIENCE.FEWER_WEEDS) / 100)) ? 2 : 0;
    // The new-player guide says that flowers need only water.
    const needFertillzer = !isGuided(player) && happens(FERTILISER_CHANCE) ? 1 : 0;
    return addItem(player, buildId, { flower: { beginTime: 0, weedStages, needWater: 1, needFertillzer } });
  }
  const { decorations } = home(player);
  if (kind !== ITEM_KIND.DECORATION || !(decorations[buildId] > 0))
    throw new GameError(REFUSED.NOTHING_TO_PLACE);
  decorations[buildId]--;
  return addItem(player, buildId);
}

/**
 * Moves an item from the map to the package. A workshop stays in the list of items, to keep its level and products.
 */
function pack(player: Player, item: HomeItem): void {
  if (item.flower) throw new GameError(REFUSED.AS_TOLD, '已经种植的花种不会收回！');
  const { items, decorations } = home(player);
  item.whereIs = IN_PACKAGE;
  if (item.workshop) return;
  items.splice(items.indexOf(item), 1);
  decorations[item.buildId] = (decorations[item.buildId] ?? 0) + 1;
}

function place(item: HomeItem, { pos, isReverse }: pb.mapItem): void {
  const canMirror = row('manageBuildingId', item.buildId)!.reverseFlag === 1;
  const mirror = canMirror && isReverse === 1 ? 1 : 0;
  update(item, { whereIs: ON_MAP, row: pos?.x ?? 0, col: pos?.y ?? 0, isReverse: mirror });
}

const isNew = ({ getTime, opt }: pb.mapItem) => getTime === 0 && opt !== ITEM_OPT.PACK;

/** Applies the changes and returns the changed items. */
function rearrange(world: World, player: Player, changes: readonly pb.mapItem[]): HomeItem[] {
  const planted = changes.filter(
    (change) => isNew(change) && kindOfBuilding(change.buildId) === ITEM_KIND.FLOWER,
  );
  // Check the limit before any flower is placed. A request can list thousands of flowers, and placing them is slow.
  if (planted.length > 0) checkPlants(world, player, planted.length);
  const changed = new Set<HomeItem>();
  // The player's items by key. Searching the whole list for each change would be slow in a large garden.
  const known = new Map(home(player).items.map((item) => [item.getTime, item]));
  for (const change of changes) {
    const item = isNew(change) ? createItem(player, change.buildId) : known.get(change.getTime);
    if (!item) throw new GameError(REFUSED.NO_SUCH_BUILDING);
    changed.add(item);
    if (change.opt === ITEM_OPT.PACK) {
      pack(player, item);
      known.delete(item.getTime);
    } else place(item, change);
  }
  const areas = usableAreas(player);
  const isOpen = (code: number) => !isArea(code) || areas.includes(code);
  const stillThere = [...changed].filter(({ whereIs }) => whereIs === ON_MAP);
  checkPlaces(codes, isOpen, stillThere, itemsOnMap(player));
  const seeds = planted.map(({ buildId }) => ({ id: seedOf(buildId), cnt: 1 }));
  take(world, player, seeds);
  for (const { buildId } of planted) world.emitAction(player, 'plant', buildId);
  return [...changed];
}

export default feature({
  longestLists: { map_build_opt: MOST_CHANGES },
  handlers: {
    /** Applies all changes or none. The reply also lists the workshops in the package. */
    map_build_opt(world, player, { itemInfo }) {
      tellVisitors(world, player, rearrange(world, player, itemInfo));
      return { builds: home(player).items.map((item) => toBuild(player, item)) };
    },
  },
});
