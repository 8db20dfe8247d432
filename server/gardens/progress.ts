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
import { type HomeItem, home } from '../home';
import { scienceEffect } from '../scienceTree';

export type FlowerRow = Row<'flowerPlant'>;

/** The level that a player has reached with a flower kind. */
export function levelOfFlower(player: Player, flowerId: number): FlowerLevelRow {
  const rows = [...table('flowerGrow').values()];
  const own = rows.filter(({ buildingTypeId }) => buildingTypeId === flowerId);
  return levelRow(own, flowerLevel(own, home(player).harvests[flowerId] ?? 0));
}

type WorkshopLevelRow = Row<'manageBuildingUpdate'>;

/** Nothing beyond the workshop's last level. */
export function levelOfWorkshop(buildId: number, level: number): WorkshopLevelRow | undefined {
  const { buildingType } = row('manageBuildingId', buildId)!;
  const rows = [...table('manageBuildingUpdate').values()];
  return rows.filter(({ buildingTypeId }) => buildingTypeId === buildingType)[level - 1];
}

/** What science takes off a player's growing times, in per cent. */
export const growthSaving = (player: Player) => scienceEffect(player, SCIENCE.FASTER_GROWTH);

/** How far a flower has grown; nothing as long as it waits for care. */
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

/** How far a workshop is with what it was ordered to make. */
export const queueOf = (world: World, { workshop }: HomeItem): QueueState =>
  workshop ? queueState(workshop, world.clock.now) : { done: 0, restTime: 0 };

/** Seconds until all that has begun there is ready: 0 when nothing has, or when it is. */
export function restOf(world: World, player: Player, item: HomeItem): number {
  return Math.max(0, growthOf(world, player, item)?.restTime ?? queueOf(world, item).restTime);
}

/** Lets time pass there alone. */
export function hasten({ flower, workshop }: HomeItem, seconds: number): void {
  if (flower) flower.beginTime -= seconds;
  if (workshop) workshop.beginTime -= seconds;
}
