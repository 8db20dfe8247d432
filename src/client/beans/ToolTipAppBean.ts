/*
 * Loads the atlas first and then sets up both tooltips, so that neither is set up before its
 * pictures are there.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import * as res from '#core/res/res';
import { goToRequiredMap } from '../goToRequiredMap';
import type { AppBean } from './AppBean';

/** Sets up the tooltips for items and players. */
export class ToolTipAppBean implements AppBean {
  loadAhead(): Promise<void> {
    return res.load('atlas/person.atlas');
  }

  async start(): Promise<void> {
    await this.loadAhead();
    // The tooltip receives the map navigation as a callback.
    ToolTip.setup(goToRequiredMap);
    UserInfoTip.setup();
  }
}
