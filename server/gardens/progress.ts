import {
  type FlowerLevelRow,
  flowerLevel,
  type Growth,
  growth,
  levelRow,
  vipGrowthSpeed,
} from '#rules/growth';
import { type QueueState, queueState } from '#rules/production';
import { SCIENCE } from '#rules/scienceTree';
import type { Row } from '#rules/tables';
import { vipLevelOf } from '../account';
import { row, table } from '../core/tables';
import type { Player, World } from '../core/World';
import { scienceEffect } from '../scienceTree/levels';
import { type HomeItem, home } from './homeData';

export type FlowerRow = Row<'flowerPlant'>;

/** The level that a player has reached with a flower kind. */
export function levelOfFlower(player: Player, flowerId: number): FlowerLevelRow {
  const rows = [...table('flowerGrow').values()];
  const own = rows.filter(({ buildingTypeId }) => buildingTypeId === flowerId);
  return levelRow(own, flowerLevel(own, home(player).harvests[flowerId] ?? 0));
}

type WorkshopLevelRow = Row<'manageBuildingUpdate'>;

/** Returns the row of a workshop's level, or undefined above its last level. */
export function levelOfWorkshop(buildId: number, level: number): WorkshopLevelRow | undefined {
  const { buildingType } = row('manageBuildingId', buildId)!;
  const rows = [...table('manageBuildingUpdate').values()];
  return rows.filter(({ buildingTypeId }) => buildingTypeId === buildingType)[level - 1];
}

/** Returns by how many per cent the player's science tree shortens growing times. */
export const growthSaving = (player: Player) => scienceEffect(player, SCIENCE.FASTER_GROWTH);

/** Returns how far a flower has grown, or undefined as long as it needs water or fertilizer to start. */
export function growthOf(world: World, player: Player, { buildId, flower }: HomeItem): Growth | undefined {
  if (!flower || flower.beginTime === 0) return undefined;
  return growth(
    row('flowerPlant', buildId)!.growUp,
    world.clock.now - flower.beginTime,
    levelOfFlower(player, buildId).efficiency,
    vipGrowthSpeed(row('vipLevel', vipLevelOf(player))!.privilege),
    growthSaving(player),
  );
}

/** Returns how many products a workshop has finished, and how long the others take. */
export const queueOf = (world: World, { workshop }: HomeItem): QueueState =>
  workshop ? queueState(workshop, world.clock.now) : { done: 0, restTime: 0 };

/** Returns the seconds until a flower or workshop is ready. This is 0 if it is ready already, or idle. */
export function secondsUntilReady(world: World, player: Player, item: HomeItem): number {
  return Math.max(0, growthOf(world, player, item)?.restTime ?? queueOf(world, item).restTime);
}

/** Shortens the remaining growth or production time of one item by `seconds`. */
export function speedUp({ flower, workshop }: HomeItem, seconds: number): void {
  if (flower) flower.beginTime -= seconds;
  if (workshop) workshop.beginTime -= seconds;
}
