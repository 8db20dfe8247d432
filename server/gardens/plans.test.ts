/*
 * Builds gardens from the plans with `createGarden`, then checks the items in the player's home
 * data against the ground codes of map 1 and against each other.
 */
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test } from 'vitest';
import { cellsUnder, mirrored } from '#rules/hexGrid';
import { ITEM_KIND } from '#rules/map';
import { gridCodes } from '#rules/mapGround';
import { row } from '../core/tables';
import { type Player, World } from '../core/World';
import { createGarden } from './furnish';
import { type HomeItem, home, kindOfBuilding } from './homeData';
import * as plans from './plans';

let world: World;
let anna: Player;
// `createGarden` appends to the player's areas and items, so a world shared between tests would
// mix their gardens.
beforeEach(() => {
  world = new World();
  anna = world.playerOrNew(1, { home: {} });
});

const codes = gridCodes(JSON.parse(readFileSync('res/map/map_1/layout.json', 'utf8')));

// Every runtime export of `plans` becomes a test case, so exporting anything but a garden plan
// there breaks this test.
test.each(Object.entries(plans))(
  'no items in the garden %s overlap, and each is on the right ground',
  (_name, plan) => {
    createGarden(world, anna, plan);
    const taken = new Set<string>();
    // Depends on the order of items: of two that overlap, the later one is reported, because
    // `taken` fills up during the filtering.
    const misplaced = ({ buildId, row: r, col, isReverse }: HomeItem) => {
      const { blockPosArr, mapArea } = row('manageBuildingId', buildId)!;
      return cellsUnder({ row: r, col }, isReverse ? mirrored(blockPosArr) : blockPosArr).some((cell) => {
        const key = `${cell.row} ${cell.col}`;
        const code = codes[cell.row][cell.col];
        const isFree = (code === 1 || plan.areas.includes(code)) && !taken.has(key);
        taken.add(key);
        // Code 1 is ground type 1; otherwise the hundreds give the type, so 201 yields 2 and needs
        // a `mapArea` of 2.
        return !isFree || (code === 1 ? 1 : Math.floor(code / 100)) !== mapArea;
      });
    };
    expect(home(anna).items.filter(misplaced)).toEqual([]);
  },
);

test('a new garden has six workshops, ten flowers and about thirty decorations', () => {
  createGarden(world, anna, plans.NEW_PLAYER);
  const count = (kind: number) =>
    home(anna).items.filter(({ buildId }) => kindOfBuilding(buildId) === kind).length;
  expect([count(ITEM_KIND.WORKSHOP), count(ITEM_KIND.FLOWER)]).toEqual([6, 10]);
  expect(count(ITEM_KIND.DECORATION)).toBeGreaterThanOrEqual(30);
});
