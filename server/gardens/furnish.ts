import { cellAt } from '#rules/hexGrid';
import { ITEM_KIND, ON_MAP } from '#rules/map';
import { row } from '../core/tables';
import type { Player, World } from '../core/World';
import { openedAreas } from './areas';
import { addItem, type HomeItem, home, kindOfBuilding } from './homeData';
import type { GardenPlan, ItemState } from './plans';

/** For each state in a garden plan: the finished share of a workshop's production. */
const WORK: Partial<Record<ItemState, number>> = { working: 0.5, done: 1 };
const BATCH = 4;
/** For each state in a garden plan: the number of growth stages that a flower has passed. */
const GROWN: Partial<Record<ItemState, number>> = {
  sprouting: 0.1,
  leafy: 1.1,
  weedy: 1.1,
  budding: 2.1,
  ripe: 3,
};

/** Creates a garden from a plan. Flowers and workshops get start times in the past that match their planned states. */
export function createGarden(world: World, player: Player, plan: GardenPlan): void {
  openedAreas(player).push(...plan.areas);
  for (const [buildId, x, y, how = 'plain'] of plan.spots) {
    const kind = kindOfBuilding(buildId);
    const isReverse = how === 'mirrored' ? 1 : 0;
    const state: Partial<HomeItem> = { whereIs: ON_MAP, ...cellAt(x, y), isReverse };
    if (kind === ITEM_KIND.WORKSHOP) state.workshop = batch(buildId, WORK[how], world.clock.now);
    if (kind === ITEM_KIND.FLOWER) state.flower = grown(buildId, how, world.clock.now);
    addItem(player, buildId, state);
  }
}

const FLOWER_ROUND: ItemState[] = ['sprouting', 'ripe', 'budding'];
const WORKSHOP_ROUND: ItemState[] = ['working', 'done'];

/**
 * Gives all flowers and workshops new states, as if the owner had harvested and planted again. Another `round` gives
 * other states.
 */
export function renewGarden(world: World, player: Player, round: number): HomeItem[] {
  const { now } = world.clock;
  const flowers = home(player).items.filter((item) => item.flower);
  const workshops = home(player).items.filter((item) => item.workshop && item.whereIs === ON_MAP);
  const turn = (states: ItemState[], index: number) => states[(round + index) % states.length];
  for (const [index, item] of flowers.entries())
    item.flower = grown(item.buildId, turn(FLOWER_ROUND, index), now);
  for (const [index, item] of workshops.entries())
    item.workshop = batch(item.buildId, WORK[turn(WORKSHOP_ROUND, index)], now);
  return [...flowers, ...workshops];
}

function batch(buildId: number, progress: number | undefined, now: number): HomeItem['workshop'] {
  if (progress === undefined) return { level: 1, total: 0, oneTime: 0, beginTime: 0 };
  const { timeS: oneTime } = row('manageBuildingFormula', row('manageBuildingId', buildId)!.unlock1Formula)!;
  return { level: 1, total: BATCH, oneTime, beginTime: Math.floor(now - BATCH * oneTime * progress) };
}

function grown(flowerId: number, how: ItemState, now: number): HomeItem['flower'] {
  const stages = GROWN[how];
  const stageTime = row('flowerPlant', flowerId)!.growUp[0];
  return {
    beginTime: stages === undefined ? 0 : Math.floor(now - stageTime * stages),
    weedStages: how === 'weedy' ? 2 : 0,
    needWater: how === 'dry' ? 1 : 0,
    needFertillzer: how === 'hungry' ? 1 : 0,
  };
}
