import { ITEM_KIND } from '#rules/map';
import { row, tableRows } from '../core/tables';

const BY_LEVEL = 1;

const levels = new Map(tableRows('flowerPlant').map(({ outputItem, unlock }) => [outputItem, unlock]));
for (const { mapObjId, mapId } of tableRows('mapObject'))
  levels.set(
    mapObjId,
    Math.min(row('map', mapId)!.mapLevel, levels.get(mapObjId) ?? Number.POSITIVE_INFINITY),
  );

/** For each product, by its id: the player level that unlocks its workshop, and the ids of its materials. */
const workshops = new Map(
  tableRows('manageBuildingId')
    .filter(({ type }) => type === ITEM_KIND.WORKSHOP)
    .map(({ buildingId, unlock1Formula }) => {
      const { outputItem, material } = row('manageBuildingFormula', unlock1Formula)!;
      const { unlockConditions = [] } = tableRows('shop').find(({ itemId }) => itemId === buildingId) ?? {};
      const level = unlockConditions.find(({ v1 }) => v1 === BY_LEVEL)?.v2 ?? 1;
      return [outputItem, { level, materials: material.map(({ v1 }) => v1) }];
    }),
);

/** Returns the player level from which an item can be grown, gathered or produced at any time. */
export function goodsLevel(id: number): number {
  const workshop = workshops.get(id);
  if (workshop && !levels.has(id))
    levels.set(id, Math.max(workshop.level, ...workshop.materials.map(goodsLevel)));
  return levels.get(id) ?? 1;
}
