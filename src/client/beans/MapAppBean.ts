/*
 * Prepares the map features before the player enters a map. Tables, atlases and editor data load
 * in parallel, and only when all are there do the managers set themselves up, one after the other.
 * `GameStartAppBean` enters the garden later, and relies on this.
 */
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { MapTouchManager } from '#clientCore/map/MapTouchManager';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { CROWD } from '#clientCore/person/Person2';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import { getJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { UnpackJsonManager } from '#core/res/UnpackJsonManager';
import { SystemTimerUtil } from '#core/util/SystemTimerUtil';
import * as xls from '#core/xls/xls';
import { NEXT_SCREENS_PRIORITY } from '#engine/download';
import { loadFile } from '#engine/loader';
import type { AppBean } from './AppBean';

/**
 * `as const` keeps the exact names, so that `xls.load` gets them as literals and not as plain
 * strings.
 */
const TABLES = [
  'manageBuildingId',
  'manageBuildingUpdate',
  'manageBuildingFormula',
  'flowerPlant',
  'flowerGrow',
  'map',
  'extensionBase',
  'extensionConsume',
] as const;

/** Loads and sets up what every map needs. */
export class MapAppBean implements AppBean {
  loadAhead(): Promise<unknown> {
    // Not awaited, so the start does not depend on the editor's atlas.
    void loadFile('atlas/mapEditor.atlas', { priority: NEXT_SCREENS_PRIORITY });
    return Promise.all([
      ...TABLES.map((table) => xls.load(table)),
      res.load(['atlas/expandUI.atlas', getJsonPath('mapGrid'), CROWD, `${CROWD}.png`]),
      UnpackJsonManager.load('mapEditor'),
    ]);
  }

  async start(): Promise<void> {
    SystemTimerUtil.setUp();
    // Waits for files that are still missing, even if `loadAhead` ran before. The set-up calls
    // below must not move above it.
    await this.loadAhead();
    MapInfo.setUp();
    BuildingUpgradeConf.initBuildUpgradeInfo();
    SeedFlowerRelateConf.setUp();
    FlowerGrowConf.setUp();
    MapEditorManager.getInstance().setUp();
    MapManager.setUp();
    MapTouchManager.getInstance().setUp();
  }
}
