/*
 * Finds or makes the things that garden requests act on, such as a growing or finished item, an
 * order with its goods at hand or an area that can be opened. Entries of the exported table reset
 * saved state that could stand in the way, grant costs and return the request's fields, in which
 * `getTime` names an item or order. The two item finders take the owner as an argument because
 * they also serve visits to a friend's garden.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { HOUR } from '#rules/day';
import { LEAVES, STAR_DUST } from '#rules/item';
import { HOME_MAP, ITEM_OPT, ON_MAP } from '#rules/map';
import { expandableAreas } from '#rules/mapExpand';
import { TREE_BUILDING_TYPE } from '#rules/spirittree';
import { row, tableRows } from '../core/tables';
import type { Player, World } from '../core/World';
import { renewGarden } from '../gardens/furnish';
import { isReady } from '../gardens/harvest';
import { type HomeItem, home } from '../gardens/homeData';
import { secondsUntilReady } from '../gardens/progress';
import type { Preparations, Situation } from './Situation';

/**
 * Tends the garden, so that some things grow and others are ready. Returns the first item that `isWanted` accepts.
 */
function inGarden(world: World, owner: Player, isWanted: (item: HomeItem) => unknown): HomeItem {
  // Every call renews the whole garden, so take all that one request needs from a single result.
  return renewGarden(world, owner, 0).find(isWanted)!;
}

export const growingIn = (world: World, owner: Player) =>
  inGarden(world, owner, (item) => secondsUntilReady(world, owner, item) > 0);
/**
 * Ready things without a workshop are passed over, which is what lets callers write `workshop!`.
 */
export const readyIn = (world: World, owner: Player) =>
  inGarden(world, owner, (item) => item.workshop && isReady(world, owner, item));

/** Prepares an order that the player can deliver at once. */
function order({ savedData, ensureItems, runRequest }: Situation) {
  // Runs first, so that there is a list of orders whose first entry can be changed.
  runRequest('get_user_order_info');
  const [first] = savedData('orders').orders;
  first.readyAt = 0;
  savedData('orderCounts').delivered = 0;
  // Grants all goods of the order: {id: 5, cnt: 3} becomes {v1: 5, v2: 3}.
  ensureItems(...first.goods.map(({ id, cnt }: { id: number; cnt: number }) => ({ v1: id, v2: cnt })));
  return { getTime: first.getTime };
}

/**
 * Functions that prepare a player for requests in the garden: growing, making, building and delivering. Each returns
 * fields that the server will accept.
 */
export const garden: Preparations = {
  map_build_opt({ player }) {
    // Only an item standing on the map will do. It is sent back to its own place, so the move
    // cannot collide with another item.
    const { getTime, row: x, col: y } = home(player).items.find(({ whereIs }) => whereIs === ON_MAP)!;
    return { itemInfo: [new pb.mapItem({ getTime, opt: ITEM_OPT.MOVE, pos: new pb.Point({ x, y }) })] };
  },
  map_build_produce_opt({ world, player }) {
    const { getTime } = readyIn(world, player);
    return { itemInfo: [new pb.mapItem({ getTime, opt: ITEM_OPT.HARVEST })] };
  },
  add_product_in_build({ world, player }) {
    const { getTime, workshop } = readyIn(world, player);
    workshop!.total = 0;
    return { getTime, addNum: 1 };
  },
  get_some_build_product: ({ world, player }) => ({ getTime: readyIn(world, player).getTime, num: 1 }),
  some_product_quick_finish({ world, player, ensureItems }) {
    ensureItems({ v1: STAR_DUST, v2: 1000 });
    return { getTime: growingIn(world, player).getTime };
  },
  build_upgrade_level({ world, player }) {
    const { getTime, workshop } = readyIn(world, player);
    workshop!.level = 1;
    return { getTime };
  },
  open_product_cast({ ensureItems, savedData }) {
    const [{ paperId }] = tableRows('castHouse');
    savedData('workShop').learned = [];
    ensureItems({ v1: paperId, v2: 1 });
    return { castId: paperId };
  },
  cast_product_build({ ensureItems, savedData }) {
    const [{ paperId, materials }] = tableRows('castHouse');
    savedData('workShop').learned = [paperId];
    ensureItems(...materials);
    return { castId: paperId, num: 1 };
  },

  open_science_tree({ ensureItems, savedData }) {
    const [{ sciId, itemNeed }] = tableRows('scienceTreeUnlock');
    savedData('scienceTree').levels = {};
    ensureItems(...itemNeed);
    return { sciId };
  },
  upgrade_science_tree({ ensureItems, prepareAndRun }) {
    // This really opens the first entry, after clearing all levels, so the upgrade that follows
    // has something to raise.
    const { sciId } = prepareAndRun('open_science_tree');
    ensureItems(...tableRows('scienceTree')[0].itemNeed);
    return { sciId };
  },
  spirit_tree_upgrade_level({ ensureItems, savedData }) {
    savedData('spiritTree').level = 1;
    const levels = tableRows('manageBuildingUpdate').filter(
      (each) => each.buildingTypeId === TREE_BUILDING_TYPE,
    );
    // The tree was just put back to level 1, so the price is that of level 2. Without the filter,
    // level 2 of another building could be found.
    ensureItems(...levels.find(({ level }) => level === 2)!.item);
    return {};
  },
  map_open_area({ savedData, runRequest }) {
    runRequest('get_task_info');
    for (const task of row('extensionConsume', 1)!.Currency) savedData('tasks').done[task] = true;
    savedData('areas').opened = [];
    return { mapId: HOME_MAP, areaId: expandableAreas(tableRows('extensionBase'), [])[0] };
  },

  refresh_user_order: order,
  submit_order: order,
  god_leaves_submit_order: order,
  god_leaves_speed_up_refresh_time: order,
  reduce_senior_order_cd_time({ world, savedData, ensureItems, runRequest }) {
    runRequest('get_all_senior_order');
    const [pot] = savedData('seniorOrders').pots;
    for (const goods of pot.itemInfo) goods.deliver = 1;
    // Starts an hour's wait now, so that there is time left to shorten.
    update(pot, { startTime: world.clock.now, endTime: world.clock.now + HOUR });
    ensureItems({ v1: LEAVES, v2: 1000 });
    return { orderPos: pot.orderPos };
  },
  // The wait is really cut short first; the reward is then claimed with the same `orderPos`.
  get_senior_order_reward: ({ prepareAndRun }) => prepareAndRun('reduce_senior_order_cd_time'),
};
