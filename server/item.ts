import { pb } from '#pb';
import { CONTRIBUTION } from '#rules/family';
import {
  CLOTHES_COINS,
  DECORATION_COINS,
  FAIRY_BEANS,
  FRIENDSHIP_COINS,
  KIND,
  kindOf,
  LEAVES,
  LOVE,
  SPIRIT_BEANS,
} from '#rules/item';
import { IN_PACKAGE } from '#rules/map';
import { type Item, rewardFor } from '#rules/owned';
import { leavesForMissing } from '#rules/production';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { Registry } from './core/Registry';
import { type Pair, row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';

export type { Item };

/** The tables that describe items. */
const ITEM_TABLES = [
  'itemBag',
  'materialBag',
  'itemCloth',
  'suits',
  'characterId',
  'manageBuildingId',
] as const;

export const isItem = (id: number): boolean => ITEM_TABLES.some((name) => row(name, id));

/** Converts pairs from a table, each with an id and a count, to items. */
export const toItems = (pairs: readonly Pair[]): Item[] => pairs.map(({ v1, v2 }) => ({ id: v1, cnt: v2 }));

/** Storage for items of certain kinds. */
export interface Keeper {
  count(player: Player, id: number): number;
  /** Adds items, or removes those with a negative count, and sends the new state to the client. */
  change(world: World, player: Player, items: Item[], isBought?: boolean): void;
  /** Whether the player already owns an item that can be owned only once. The default is whether `count` is above 0. */
  owns?(player: Player, id: number): boolean;
  /** Returns the ids of an item's parts, if the item is a set such as a suit. */
  partsOf?(player: Player, id: number): number[];
}

/** Number of each item that an advanced test player gets. */
const ADVANCED_STOCK = 50;
/** Amount of each currency that an advanced test player gets. */
const ADVANCED_WEALTH = 88888;
const ADVANCED_PURSE = [
  FAIRY_BEANS,
  LEAVES,
  SPIRIT_BEANS,
  DECORATION_COINS,
  CLOTHES_COINS,
  CONTRIBUTION,
  FRIENDSHIP_COINS,
  LOVE,
];

const keepers = new Registry<number, Keeper>('the keeping of');

/**
 * Registers the storage for items of these kinds (the id divided by 100000), or with these ids. Other items are stored
 * in the item bag. Call this while the module loads.
 */
export function registerKeeper(kindsOrIds: number[], keeper: Keeper): void {
  for (const each of kindsOrIds) keepers.set(each, keeper);
}

/** Returns how many of an item the player has. */
export function count(player: Player, id: number): number {
  return keeperOf(id).count(player, id);
}

/** Whether the player already owns an item that can be owned only once, such as a piece of clothing. */
export function owns(player: Player, id: number): boolean {
  const keeper = keeperOf(id);
  return keeper.owns?.(player, id) ?? keeper.count(player, id) > 0;
}

/**
 * Gives items to a player. Returns the items that the player really got, which the client shows: clothes and roles that
 * the player already owns are replaced with other items. Set `isBought` for seeds from the garden's shop, since the
 * client counts these itself.
 */
export function give(world: World, player: Player, items: readonly Item[], isBought = false): Item[] {
  const owner = {
    row,
    owns: (id: number) => owns(player, id),
    partsOf: (id: number) => keeperOf(id).partsOf?.(player, id) ?? [id],
  };
  const come = rewardFor(owner, items);
  change(world, player, merge(come), isBought);
  return come;
}

/** Takes all items. Throws and takes nothing if the player has too few of one. */
export function take(world: World, player: Player, items: readonly Item[]): void {
  const wanted = merge(items);
  for (const { id, cnt } of wanted) {
    if (count(player, id) < cnt) throw tooFew(id);
  }
  change(
    world,
    player,
    wanted.map(({ id, cnt }) => ({ id, cnt: -cnt })),
  );
}

/** Returns the error for a player who has too few of an item. */
export function tooFew(id: number): GameError {
  const { name } = row('itemBag', id) ?? row('materialBag', id) ?? { name: '物品' };
  return new GameError(REFUSED.TOO_FEW_ITEMS, name);
}

/**
 * Throws if the price in the currency `LEAVES` is higher than the player agreed to. The price rises if the player has
 * used some of the materials in the meantime.
 */
export function checkAgreedPrice(leaves: number, agreed: number | undefined): void {
  if (leaves > (agreed ?? leaves))
    throw new GameError(REFUSED.AS_TOLD, '材料刚刚用掉了一些，再看看还差多少吧~');
}

/**
 * Returns the items to take from a player who has too few of some goods: the goods that the player has, and the
 * currency `LEAVES` for the missing ones.
 */
export function costWithLeaves(player: Player, goods: readonly Item[], agreed?: number): Item[] {
  const needs = goods.map(({ id, cnt }) => ({
    id,
    needed: cnt,
    held: count(player, id),
    price: row('materialBag', id)!.buy,
  }));
  const leaves = leavesForMissing(needs);
  checkAgreedPrice(leaves, agreed);
  return [
    { id: LEAVES, cnt: leaves },
    ...needs.map(({ id, needed, held }) => ({ id, cnt: Math.min(needed, held) })),
  ];
}

function keeperOf(id: number): Keeper {
  return keepers.get(id) ?? keepers.get(kindOf(id)) ?? itemBag;
}

function merge(items: readonly Item[]): Item[] {
  const counts = new Map<number, number>();
  for (const { id, cnt } of items) {
    if (!(cnt >= 0)) throw new Error(`Invalid count ${cnt} for item ${id}`);
    if (cnt > 0) counts.set(id, (counts.get(id) ?? 0) + cnt);
  }
  return [...counts].map(([id, cnt]) => ({ id, cnt }));
}

function change(world: World, player: Player, items: Item[], isBought = false): void {
  const shares = new Map<Keeper, Item[]>();
  for (const item of items) {
    const keeper = keeperOf(item.id);
    shares.set(keeper, [...(shares.get(keeper) ?? []), item]);
  }
  for (const [keeper, share] of shares) keeper.change(world, player, share, isBought);
  for (const { id, cnt } of items) world.emitAction(player, cnt > 0 ? 'gain' : 'spend', id, Math.abs(cnt));
}

/** Item counts by item id. */
type Bag = Record<number, number>;

const bags = playerData('bags', () => ({ items: {} as Bag, materials: {} as Bag }));

function bagKeeper(name: 'items' | 'materials', notice: (items: Item[]) => object): Keeper {
  return {
    count: (player, id) => bags.readOnly(player)[name][id] ?? 0,
    change(world, player, items) {
      const bag = bags(player)[name];
      for (const { id, cnt } of items) bag[id] = (bag[id] ?? 0) + cnt;
      world.push(player, notice(items.map(({ id }) => ({ id, cnt: bag[id] }))));
    },
  };
}

const toItemInfo = ({ id, cnt }: Item) => new pb.ItemInfo({ itemId: id, itemCnt: cnt });
const toMts = ({ id, cnt }: Item) => new pb.Mts({ mtsId: id, mtsCnt: cnt });
const listed = (bag: Bag) => Object.entries(bag).map(([id, cnt]) => ({ id: Number(id), cnt }));

export const itemBag = bagKeeper(
  'items',
  (items) => new pb.sc_item_change_notify({ items: items.map(toItemInfo) }),
);
const materialBag = bagKeeper('materials', (items) => new pb.sc_mts_change_notify({ mts: items.map(toMts) }));
registerKeeper([7, 8, 13], materialBag);

/** Limit on the things that come into a garden's package at once. It is far more than a garden has room for. */
const MOST_PACKED = 5000;

/** Tells the client about new items in the garden's package (the items that the player can place). */
export function sendPackedItems(world: World, player: Player, items: readonly Item[]): void {
  const gained = items.filter(({ cnt }) => cnt > 0);
  // Limit the number, because each thing is listed separately. A purchase of millions would block the server.
  if (gained.reduce((sum, { cnt }) => sum + cnt, 0) > MOST_PACKED)
    throw new GameError(REFUSED.AS_TOLD, '一次拿不下这么多东西，分几次来吧~');
  const builds = gained.flatMap(({ id, cnt }) =>
    Array.from({ length: cnt }, () => new pb.Build({ buildId: id, whereIs: IN_PACKAGE })),
  );
  if (builds.length > 0) world.push(player, new pb.sc_add_build_notify({ builds }));
}

const flowerOf = (seedId: number): number =>
  [...table('flowerPlant').values()].find(({ plantExpend }) => plantExpend === seedId)!.flowerId;

/**
 * Stores seeds in the item bag. Also tells the client to add new seeds to the garden's package. That message names the
 * flower that grows from each seed.
 */
const seedBag: Keeper = {
  ...itemBag,
  change(world, player, items, isBought) {
    itemBag.change(world, player, items);
    if (!isBought)
      sendPackedItems(
        world,
        player,
        items.map(({ id, cnt }) => ({ id: flowerOf(id), cnt })),
      );
  },
};
registerKeeper([20], seedBag);

export const isMaterial = (id: number) => keeperOf(id) === materialBag;
export const allMaterials = (player: Player): Item[] => listed(bags(player).materials);

export default feature({
  handlers: {
    get_all_item: (_world, player) => ({ items: listed(bags(player).items).map(toItemInfo) }),
    get_all_mts: (_world, player) => ({ mts: listed(bags(player).materials).map(toMts) }),
  },
  advanced(world, player) {
    const ids = [...table('itemBag').keys(), ...table('materialBag').keys()].map(Number);
    const things = ids.filter((id) => kindOf(id) !== KIND.CURRENCY);
    give(world, player, [
      ...things.map((id) => ({ id, cnt: row('itemBag', id)?.repeatReward ? 1 : ADVANCED_STOCK })),
      ...ADVANCED_PURSE.map((id) => ({ id, cnt: ADVANCED_WEALTH })),
    ]);
  },
});
