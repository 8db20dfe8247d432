import * as res from '#core/res/res';
import { OFF_SCREEN_PRIORITY } from '#engine/download';
import { loadFile } from '#engine/loader';
import type { AppBean } from './AppBean';

/** Picture of the light rays behind rewards. It is too large for an atlas. */
const REWARD_RAYS = 'alert/rays.png';

/**
 * Atlases that most screens and dialogs share. The start waits for them, because a button without its picture has no
 * size, and ignores taps.
 */
const ATLASES = [
  'atlas/commonUI.atlas',
  'atlas/commonBtn.atlas',
  'atlas/commonRes.atlas',
  'atlas/commonPanel.atlas',
  'atlas/alert.atlas',
  'atlas/alert/quickBuy.atlas',
];

/** Loads the pictures that most screens share. */
export class CommonUIAppBean implements AppBean {
  start(): Promise<void> {
    return this.loadAhead();
  }

  loadAhead(): Promise<void> {
    void loadFile(REWARD_RAYS, { priority: OFF_SCREEN_PRIORITY });
    return res.load(ATLASES);
  }
}
