import * as res from '#core/res/res';
import { NEXT_SCREENS_PRIORITY, OFF_SCREEN_PRIORITY } from '#engine/download';
import { loadFile } from '#engine/loader';
import type { AppBean } from './AppBean';

/** Picture of the light rays behind rewards. It is too large for an atlas. */
const REWARD_RAYS = 'alert/rays.png';

/** Atlases for dialogs and other screens. The garden itself does not need them. */
const NEXT_SCREENS = [
  'atlas/alert.atlas',
  'atlas/commonBtn.atlas',
  'atlas/commonRes.atlas',
  'atlas/commonPanel.atlas',
];

/** Loads the pictures that most screens share. */
export class CommonUIAppBean implements AppBean {
  start(): Promise<void> {
    return this.loadAhead();
  }

  loadAhead(): Promise<void> {
    void loadFile(REWARD_RAYS, { priority: OFF_SCREEN_PRIORITY });
    for (const atlas of NEXT_SCREENS) void loadFile(atlas, { priority: NEXT_SCREENS_PRIORITY });
    return res.load(['atlas/commonUI.atlas', 'atlas/alert/quickBuy.atlas']);
  }
}
