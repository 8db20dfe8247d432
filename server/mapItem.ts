import { pb } from '#pb';
import { update } from '#proto/fields';
import { RIPE_STAGE } from '#rules/growth';
import { STAR_DUST } from '#rules/item';
import { ITEM_OPT, ON_MAP } from '#rules/map';
import { productTime, queueState, restOfProduct, speedUpCost } from '#rules/production';
import { WAREHOUSE_FULL } from '#rules/refusals';
import { SCIENCE } from '#rules/scienceTree';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { type Harvest, harvest, isReady, NOT_READY } from './gardens/harvest';
import { type HomeItem, home, itemOf } from './gardens/homeData';
import { growthOf, levelOfWorkshop, secondsUntilReady, speedUp } from './gardens/progress';
import { takeFreeSpeedUp } from './guide/pupil';
import { tellVisitors, toBuild } from './home';
import { costWithLeaves, count, take, toItems } from './item';
import { scienceEffect } from './scienceTree/levels';

const CANNOT_PRODUCE = 1101004;

const { WATER, FERTILISE, WEED, HARVEST } = ITEM_OPT;
const CARE: readonly number[] = [WATER, FERTILISE, WEED];

/** Limit on items in one request. The client sends one at a time. */
const MOST_ITEMS = 100;

const NOTHING: Harvest = { items: [], rareItems: [] };

function itemOnMap(player: Player, getTime: number): HomeItem {
  const item = itemOf(player, getTime);
  if (item.whereIs !== ON_MAP) throw new GameError(CANNOT_PRODUCE);
  return item;
}

/** Waters, fertilises or weeds a flower. It starts to grow once it needs neither water nor fertiliser. */
function tend(world: World, player: Player, item: HomeItem, opt: number): void {
  const { flower } = item;
  if (!flower || !CARE.includes(opt)) throw new GameError(CANNOT_PRODUCE);
  if (opt === WATER) flower.needWater = 0;
  if (opt === FERTILISE) flower.needFertillzer = 0;
  const stage = growthOf(world, player, item)?.growStage ?? 0;
  if (opt === WEED && stage >= flower.weedStages && stage < RIPE_STAGE) flower.weedStages = 0;
  if (flower.beginTime === 0 && !flower.needWater && !flower.needFertillzer)
    flower.beginTime = world.clock.now;
}

/** Sends the changed items to visitors, and returns the reply: these items and everything harvested from them. */
function sendChanges(world: World, player: Player, done: readonly { item: HomeItem; gained: Harvest }[]) {
  const changed = [...new Set(done.map(({ item }) => item))];
  tellVisitors(world, player, changed);
  return {
    items: done.flatMap(({ gained }) => gained.items),
    rareItems: done.flatMap(({ gained }) => gained.rareItems),
    builds: changed.map((item) => toBuild(player, item)),
  };
}

/**
 * Runs `work` for each task and skips those that are refused. If all are refused, throws the first refusal.
 * Otherwise, notifies the player if one was refused because the warehouse is full.
 */
function skipRefused<Task, Result>(
  world: World,
  player: Player,
  tasks: readonly Task[],
  work: (task: Task) => Result,
): Result[] {
  const results: Result[] = [];
  const refusals: GameError[] = [];
  for (const task of tasks) {
    try {
      results.push(work(task));
    } catch (refusal) {
      if (!(refusal instanceof GameError)) throw refusal;
      refusals.push(refusal);
    }
  }
  if (results.length === 0 && refusals.length > 0) throw refusals[0];
  if (refusals.some(({ id }) => id === WAREHOUSE_FULL))
    world.push(player, new pb.sc_system_notify({ desc: row('ServerErrorConf', WAREHOUSE_FULL)!.Msg }));
  return results;
}

/** Flowers and workshops in the garden: care, production and harvest. */
export default feature({
  longestLists: { map_build_produce_opt: MOST_ITEMS },
  handlers: {
    map_build_produce_opt(world, player, { itemInfo }) {
      const done = skipRefused(world, player, itemInfo, ({ getTime, opt }) => {
        const item = itemOnMap(player, getTime);
        if (opt === HARVEST) return { item, gained: harvest(world, player, item) };
        tend(world, player, item, opt);
        return { item, gained: NOTHING };
      });
      return sendChanges(world, player, done);
    },
    one_click_get_output(world, player) {
      const ready = home(player).items.filter(
        (item) => item.whereIs === ON_MAP && isReady(world, player, item),
      );
      if (ready.length === 0) throw new GameError(NOT_READY);
      const done = skipRefused(world, player, ready, (item) => ({
        item,
        gained: harvest(world, player, item),
      }));
      return sendChanges(world, player, done);
    },
    /** Collects products from a workshop. Workshops in the package can be used too, as they continue to produce. */
    get_some_build_product(world, player, { getTime, num }) {
      const item = itemOf(player, getTime);
      if (!item.workshop || num === 0) throw new GameError(CANNOT_PRODUCE);
      const { builds, rareItems } = sendChanges(world, player, [
        { item, gained: harvest(world, player, item, num) },
      ]);
      return { build: builds[0], rareItems };
    },
    add_product_in_build(world, player, { getTime, addNum, leaves }) {
      const item = itemOnMap(player, getTime);
      const { unlock1Formula } = row('manageBuildingId', item.buildId)!;
      const level = item.workshop && levelOfWorkshop(item.buildId, item.workshop.level);
      if (!level || item.workshop!.total > 0 || addNum === 0 || addNum > level.stackLimit)
        throw new GameError(CANNOT_PRODUCE);
      const { material, timeS } = row('manageBuildingFormula', unlock1Formula)!;
      const goods = toItems(material).map(({ id, cnt }) => ({ id, cnt: cnt * addNum }));
      take(world, player, costWithLeaves(player, goods, leaves));
      update(item.workshop!, {
        total: addNum,
        oneTime: productTime(timeS, level.efficiency, scienceEffect(player, SCIENCE.FASTER_WORK)),
        beginTime: world.clock.now,
      });
      tellVisitors(world, player, [item]);
      return { build: toBuild(player, item) };
    },
    some_product_quick_finish(world, player, { getTime, starDust: agreed }) {
      const item = itemOf(player, getTime);
      const rest = secondsUntilReady(world, player, item);
      // The item has finished by itself in the meantime, so there is nothing to pay.
      if (rest === 0 && isReady(world, player, item)) return { build: toBuild(player, item) };
      if (rest === 0) throw new GameError(CANNOT_PRODUCE);
      const { workshop } = item;
      const seconds = workshop
        ? restOfProduct(queueState(workshop, world.clock.now).restTime, workshop.oneTime)
        : rest;
      const cost = speedUpCost(seconds, row('global', 1)!.starDust);
      // Change nothing if the price is higher than the player agreed to. It rises when the next product begins.
      if (cost > (agreed ?? cost)) return { build: toBuild(player, item) };
      const held = count(player, STAR_DUST);
      take(world, player, [{ id: STAR_DUST, cnt: held < cost && takeFreeSpeedUp(player) ? held : cost }]);
      speedUp(item, seconds);
      tellVisitors(world, player, [item]);
      return { build: toBuild(player, item) };
    },
    get_flower_exp_info: (_world, player) => ({
      flowers: [...table('flowerPlant').values()].map(
        ({ flowerId }) => new pb.FlowerInfo({ flowerId, exp: home(player).harvests[flowerId] ?? 0 }),
      ),
    }),
  },
});
