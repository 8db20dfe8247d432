/*
 * Checks placement from raw ground codes up to `MapInfo`, on a grid of two rows and seven columns.
 * The steps share one grid, so order matters: areas open, an item covers cells, then it is hidden.
 */
import { expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { current } from './current';
import type { HomeMap } from './HomeMap';
import { MapGridData } from './MapGridData';
import { MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';
import type { MapItemInfo } from './MapItemInfo';

const [LAND, WATER, SKY] = [1, 2, 3];

test('an item fits on free cells of its own ground type in open areas', () => {
  vi.spyOn(MapInfo, 'getGridInfoByMapID').mockReturnValue([
    [0, 1, 2, 99, 100, 250, 305],
    [1, 1, 1, 1, 1, 1, 1],
  ]);
  const grid = new MapGridData();
  const layer = new Sprite();
  current.map = { mapItemsLayer: layer, mapGridData: grid } as Partial<HomeMap> as HomeMap;
  grid.initMapGridInfo();
  const takes = (kind: number, row = 0) =>
    [0, 1, 2, 3, 4, 5, 6].filter((col) => grid.checkCanPut(row, col, kind));
  expect([takes(LAND), takes(WATER), takes(SKY)]).toEqual([[1], [], []]);
  // Codes 100, 250 and 305 start locked and open as land, water and sky. No cell has 777, so it
  // changes nothing.
  grid.expandAreas([100, 250, 305, 777]);
  expect([takes(LAND), takes(WATER), takes(SKY), takes(0)]).toEqual([[1, 4], [5], [6], []]);
  expect([grid.checkCanPut(-1, 1, LAND), grid.checkCanPut(2, 1, LAND), grid.checkCanPut(0, 7, LAND)]).toEqual(
    [false, false, false],
  );

  // The constructor calls `showMapItems`, which would throw here because the partial record has no
  // `offsetPos`.
  vi.spyOn(MapItemBase.prototype, 'showMapItems').mockImplementation(() => {});
  const blockPosArr = [
    { v1: 0, v2: 0 },
    { v1: -1, v2: 1 },
  ];
  const item = layer.addChild(
    new MapItemBase({
      id: 1,
      mapPosRow: 1,
      mapPosCol: 3,
      blockPosArr,
    } as Partial<MapItemInfo> as MapItemInfo),
  );
  grid.refreshOccupyState();
  // The item covers columns 3 and 4 of row 1, and row 0 keeps its result.
  expect([takes(LAND), takes(LAND, 1)]).toEqual([
    [1, 4],
    [0, 1, 2, 5, 6],
  ]);
  expect(MapInfo.checkMapItemCanPut(1, 1, blockPosArr, LAND)).toBe(true);
  expect(MapInfo.checkMapItemCanPut(1, 2, blockPosArr, LAND)).toBe(false);
  // A refresh clears all marks first and skips hidden items, so row 1 is free again.
  item.visible = false;
  grid.refreshOccupyState();
  expect(takes(LAND, 1)).toHaveLength(7);
});
