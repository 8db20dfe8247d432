import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { keepDrafts } from './keepDrafts';
import { LayerManager } from './LayerManager';
import { LoadingManager } from './LoadingManager';
import { MaskManager } from './MaskManager';
import { ModuleManager } from './ModuleManager';
import { refreshListsWithLevels } from './refreshLists';
import { showLateReplies } from './showLateReplies';

/** Downloads the files that `setUpFrame` needs. Does not wait for the pictures, because these can appear later. */
export async function loadFrame(): Promise<void> {
  void res.load('atlas/loading.atlas');
  await xls.load('moduleOpen');
}

/** Sets up everything that the first screen needs. The stage must have started. */
export async function setUpFrame(): Promise<void> {
  await loadFrame();
  LayerManager.setup();
  void LoadingManager.setup();
  showLateReplies();
  keepDrafts();
  refreshListsWithLevels();
  ModuleManager.setup();
  MaskManager.setup();
}
