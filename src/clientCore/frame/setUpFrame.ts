import * as res from '#core/res/res';
import { UnpackJsonManager } from '#core/res/UnpackJsonManager';
import * as xls from '#core/xls/xls';
import { keepDrafts } from './keepDrafts';
import { LayerManager } from './LayerManager';
import { LoadingManager } from './LoadingManager';
import { MaskManager } from './MaskManager';
import { ModuleManager } from './ModuleManager';
import { refreshListsWithLevels } from './refreshLists';
import { showLateReplies } from './showLateReplies';

/** Sets up everything that the first screen needs. The stage must have started. */
export async function setUpFrame(): Promise<void> {
  await Promise.all([xls.load('moduleOpen'), res.load(['unpack.json', 'atlas/loading.atlas'])]);
  LayerManager.setup();
  void LoadingManager.setup();
  showLateReplies();
  keepDrafts();
  refreshListsWithLevels();
  ModuleManager.setup();
  UnpackJsonManager.setUp();
  MaskManager.setup();
}
