/*
 * Checks the lookups by level for buildings and flowers, the harvest bonuses and the pairing of
 * seeds with flowers. All tests read static maps that are filled once from the loaded tables
 * before the first test. What depends on the player, such as the tree level and the science tree's
 * bonuses, is set by the tests themselves.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import * as xls from '#core/xls/xls';
import { BuildingUpgradeConf } from './BuildingUpgradeConf';
import { FlowerGrowConf } from './FlowerGrowConf';

const TABLES = ['manageBuildingId', 'manageBuildingUpdate', 'flowerPlant', 'flowerGrow'] as const;
const WORKSHOP = 10;
const FAMILY_GARDEN = 97;
const SPIRIT_TREE = 99;
const LILY = 900001;
const WATER_LILY = 900007;

beforeAll(async () => {
  await Promise.all(TABLES.map((table) => xls.load(table)));
  // These calls group rows that they take from the tables, so every table must have been loaded
  // before.
  BuildingUpgradeConf.initBuildUpgradeInfo();
  SeedFlowerRelateConf.setUp();
  FlowerGrowConf.setUp();
});

test('the levels of a building are found by position', () => {
  const level = (type: number, at: number) =>
    BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(type, at)?.level;
  // Position 0 reads index -1 and position 21 reads past the 20 rows, so neither finds a row.
  expect([0, 1, 20, 21].map((at) => level(WORKSHOP, at))).toEqual([undefined, 1, 20, undefined]);
  expect(BuildingUpgradeConf.getNextUpgradeInfoByTypeAndLevel(WORKSHOP, 19)?.level).toBe(20);
  expect(BuildingUpgradeConf.getNextUpgradeInfoByTypeAndLevel(WORKSHOP, 20)).toBeNull();
  expect([level(FAMILY_GARDEN, 1), BuildingUpgradeConf.getMaxLevel(FAMILY_GARDEN)]).toEqual([0, 11]);
  // The tree level is capped at the number of rows, so a higher one still finds the last row
  // instead of null.
  const plantLimits = [1, 50, 51].map((treeLv) => {
    LocalInfo.treeLv = treeLv;
    return BuildingUpgradeConf.getGodTreeInfo(SPIRIT_TREE)!.plantLimit;
  });
  expect(plantLimits).toEqual([10, 60, 60]);
});

test('harvests raise the level of a kind of flower', () => {
  const at = (count: number) => [
    FlowerGrowConf.getFlowerLevel(LILY, count),
    FlowerGrowConf.getFlowerMaxGrowNum(LILY, count),
  ];
  // Each pair is the level and its stack limit. The threshold is inclusive: 99 harvests stay at
  // level 1, and 100 reach level 2.
  expect([0, 99, 100, 27300].map(at)).toEqual([
    [1, 2],
    [1, 2],
    [2, 3],
    [10, 11],
  ]);
  expect(FlowerGrowConf.getFlowerMaxGrowNumByLevel(LILY, 11)).toBe(11);
  // The lily grows in three stages of 40 seconds each.
  expect(FlowerGrowConf.getGrowTimeByLevel(LILY, 1)).toBe(120);
  // The level serves as the index of the next row: index 1 is level 2, which needs 100 harvests,
  // and 100 - 40 = 60. Index 10 has no row, which gives 0.
  expect([
    FlowerGrowConf.nextLevelNeedPlant(LILY, 1, 40),
    FlowerGrowConf.nextLevelNeedPlant(LILY, 10, 0),
  ]).toEqual([60, 0]);
});

test('the science tree increases the harvests of land and water flowers', () => {
  const increment = vi.spyOn(ScienceTreeManager.ins, 'increment');
  // Effects without an entry give 0. Without harvests the lily starts from its limit of 2, and the
  // bonuses raise it to 8.
  increment.mockImplementation((effect) => ({ 2: 10, 8: 100, 9: 300 })[effect] ?? 0);
  expect([FlowerGrowConf.getFlowerMax(LILY, 0), FlowerGrowConf.getFlowerMax(WATER_LILY, 0)]).toEqual([8, 8]);
});

test('the id of a seed leads to its flower, and back', () => {
  // The functions are passed without their class, so they must work without `this`. Both outer ids
  // lie just outside the range.
  expect([900000, 900001, 999998, 999999].map(SeedFlowerRelateConf.isFlower)).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect([2000000, 2000001, 2099999].map(SeedFlowerRelateConf.isSeed)).toEqual([false, true, false]);
  expect([900003, 2000003, 300001].map(SeedFlowerRelateConf.getRelateID)).toEqual([2000003, 900003, null]);
});
