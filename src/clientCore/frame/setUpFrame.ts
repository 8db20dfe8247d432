import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { keepDrafts } from './keepDrafts';
import { LayerManager } from './LayerManager';
import { LoadingManager } from './LoadingManager';
import { MaskManager } from './MaskManager';
import { ModuleManager } from './ModuleManager';
import { refreshListsWithLevels } from './refreshLists';
import { UnpackJsonManager } from './UnpackJsonManager';
import { watchWaits } from './watchWaits';

/** Everything that the first screen needs, on a stage that has started. */
export async function setUpFrame(): Promise<void> {
  await Promise.all([xls.load('moduleOpen'), res.load(['unpack.json', 'atlas/loading.atlas'])]);
  LayerManager.setup();
  void LoadingManager.setup();
  watchWaits();
  keepDrafts();
  refreshListsWithLevels();
  ModuleManager.setup();
  UnpackJsonManager.setUp();
  MaskManager.setup();
}
