import { pb } from '#pb';
import { withBonuses } from '#rules/bonus';
import { harvestCount, RIPE_STAGE } from '#rules/growth';
import { EXPERIENCE } from '#rules/item';
import { LAND } from '#rules/mapGround';
import { RARE_KIND } from '#rules/production';
import { anyOf, happens } from '#rules/random';
import { SCIENCE } from '#rules/scienceTree';
import { GameError } from '../core/GameError';
import { row, table } from '../core/tables';
import type { Player, World } from '../core/World';
import { resendFlowers } from '../home';
import { give, type Item, isMaterial } from '../item';
import { rainbowLeft } from '../rainbow';
import { scienceEffect } from '../scienceTree/levels';
import { checkRoom } from '../warehouse';
import { type HomeItem, home } from './homeData';
import { growthOf, levelOfFlower, queueOf } from './progress';

export const NOT_READY = 1101007;

/** Chance in per cent that a harvest also brings a rare flower. */
const RARE_FLOWERS = 5;

/** Chances in per cent that the player also gets a plank, a brick or a nail with a workshop's product. */
const BUILDING_FINDS = [
  { id: 800001, percent: 8 },
  { id: 800002, percent: 3 },
  { id: 800003, percent: 1 },
];
const BLUEPRINTS = 3;

/** The items from one harvest of a flower or a workshop. */
export interface Harvest {
  items: Item[];
  rareItems: Item[];
}

/** Returns the experience for a product or a flower. It rises with the production time. */
const experience = (seconds: number): Item => ({ id: EXPERIENCE, cnt: 2 + Math.round(seconds / 120) });

export function isReady(world: World, player: Player, item: HomeItem): boolean {
  const growth = growthOf(world, player, item);
  return growth ? growth.growStage >= RIPE_STAGE : queueOf(world, item).done > 0;
}

/**
 * Gives the player a ripe flower, or up to `most` finished products. Throws if nothing is ready or the warehouse is
 * full.
 */
export function harvest(
  world: World,
  player: Player,
  item: HomeItem,
  most = Number.POSITIVE_INFINITY,
): Harvest {
  if (!isReady(world, player, item)) throw new GameError(NOT_READY);
  const products = Math.min(queueOf(world, item).done, most);
  const yielded = item.flower ? yieldOfFlower(player, item) : yieldOfWorkshop(player, item, products);
  const doubled = rainbowLeft(world, player) > 0 ? yielded.items.filter(({ id }) => isMaterial(id)) : [];
  // Check the room without the random extra items. Otherwise, the same request could fail now and work a moment later.
  checkRoom(player, [...yielded.items, ...doubled]);
  const gained = [...yielded.items, ...yielded.rareItems, ...doubled];

  if (item.flower) pick(world, player, item);
  else removeProducts(item, products);
  give(world, player, [...yielded.items, ...doubled]);
  const rareItems = give(world, player, yielded.rareItems);
  if (doubled.length > 0)
    world.push(
      player,
      new pb.sc_rainbow_item_info_notify({ item: doubled.map((each) => new pb.Item(each)) }),
    );
  for (const { id, cnt } of gained) if (isMaterial(id)) world.emitAction(player, 'harvest', id, cnt);
  return { ...yielded, rareItems };
}

function yieldOfFlower(player: Player, { buildId, flower }: HomeItem): Harvest {
  const { outputItem, growUp } = row('flowerPlant', buildId)!;
  const isOnLand = row('manageBuildingId', buildId)!.mapArea === LAND;
  const cap = withBonuses(
    levelOfFlower(player, buildId).stackLimit,
    scienceEffect(player, SCIENCE.MORE_FLOWERS),
    scienceEffect(player, isOnLand ? SCIENCE.MORE_LAND_FLOWERS : SCIENCE.MORE_WATER_FLOWERS),
  );
  const isRare = happens(RARE_FLOWERS * (1 + scienceEffect(player, SCIENCE.MORE_RARE_FLOWERS) / 100));
  return {
    items: [
      { id: outputItem, cnt: harvestCount(cap, flower!.weedStages > 0) },
      experience(growUp.reduce((sum, stage) => sum + stage, 0)),
    ],
    rareItems: isRare ? [{ id: outputItem + RARE_KIND, cnt: 1 }] : [],
  };
}

function yieldOfWorkshop(player: Player, { buildId }: HomeItem, products: number): Harvest {
  const { outputItem, timeS } = row(
    'manageBuildingFormula',
    row('manageBuildingId', buildId)!.unlock1Formula,
  )!;
  const { id, cnt } = experience(timeS);
  const gifts = Array.from({ length: products }, () =>
    happens(scienceEffect(player, SCIENCE.EXTRA_PRODUCTS)),
  );
  const extra = gifts.filter(Boolean).length;
  return {
    items: [
      { id: outputItem, cnt: products },
      { id, cnt: cnt * products },
    ],
    rareItems: [...(extra > 0 ? [{ id: outputItem, cnt: extra }] : []), ...findsAmong(products)],
  };
}

/** Draws the extra items that come with products: building materials and blueprints. */
function findsAmong(products: number): Item[] {
  const found = (percent: number) => Array.from({ length: products }).filter(() => happens(percent)).length;
  const blueprints = [...table('castHouse').keys()].map(Number);
  const blueprint = { id: anyOf(blueprints)!, percent: BLUEPRINTS };
  return [...BUILDING_FINDS, blueprint]
    .map(({ id, percent }) => ({ id, cnt: found(percent) }))
    .filter(({ cnt }) => cnt > 0);
}

function pick(world: World, player: Player, item: HomeItem): void {
  const { buildId } = item;
  const { items, harvests } = home(player);
  const level = levelOfFlower(player, buildId);
  harvests[buildId] = (harvests[buildId] ?? 0) + 1;
  item.whereIs = 0;
  items.splice(items.indexOf(item), 1);
  if (levelOfFlower(player, buildId) !== level) resendFlowers(world, player, (id) => id === buildId);
}

/** Removes collected products from a workshop's queue. The production of the others goes on. */
function removeProducts({ workshop }: HomeItem, products: number): void {
  workshop!.total -= products;
  workshop!.beginTime += products * workshop!.oneTime;
}
