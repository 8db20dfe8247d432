import { IN_PACKAGE, ITEM_KIND } from '#rules/map';
import { GameError, REFUSED } from '../core/GameError';
import { row } from '../core/tables';
import { type Player, playerData } from '../core/World';

const FIRST_KEY = 100000001;

/** An item on the garden's map, or a workshop in the package, where the player keeps things that are not on the map. */
export interface HomeItem {
  buildId: number;
  /** Unique key of the item, not a time. */
  getTime: number;
  whereIs: number;
  row: number;
  col: number;
  isReverse: number;
  workshop?: { level: number; total: number; oneTime: number; beginTime: number };
  flower?: { beginTime: number; weedStages: number; needWater: number; needFertillzer: number };
}

export const home = playerData('home', () => ({
  items: [] as HomeItem[],
  /** Number of decorations that are not on the map, by their ids. */
  decorations: {} as Record<number, number>,
  /** How often each flower has been harvested. */
  harvests: {} as Record<number, number>,
  lastKey: FIRST_KEY - 1,
}));

export const kindOfBuilding = (buildId: number): number => row('manageBuildingId', buildId)?.type ?? 0;

export function itemOf(player: Player, getTime: number): HomeItem {
  const item = home(player).items.find((each) => each.getTime === getTime);
  if (!item) throw new GameError(REFUSED.NO_SUCH_BUILDING);
  return item;
}

/** Adds a new item to the player's garden. Without a place in `state`, it goes into the package. */
export function addItem(
  player: Player,
  buildId: number,
  state: Partial<Omit<HomeItem, 'buildId' | 'getTime'>> = {},
): HomeItem {
  const garden = home(player);
  const kept = { buildId, getTime: ++garden.lastKey, whereIs: IN_PACKAGE, row: 0, col: 0, isReverse: 0 };
  const kind = kindOfBuilding(buildId);
  const item: HomeItem = { ...kept, ...state };
  if (kind === ITEM_KIND.WORKSHOP) item.workshop ??= { level: 1, total: 0, oneTime: 0, beginTime: 0 };
  if (kind === ITEM_KIND.FLOWER)
    item.flower ??= { beginTime: 0, weedStages: 0, needWater: 1, needFertillzer: 0 };
  garden.items.push(item);
  return item;
}
