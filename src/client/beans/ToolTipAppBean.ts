import { ToolTip } from '#clientCore/alert/ToolTip';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import { travelForJump } from '../travelForJump';
import type { AppBean } from './AppBean';

/** The tips on items and on players. */
export class ToolTipAppBean implements AppBean {
  async start(): Promise<void> {
    ToolTip.setup(travelForJump);
    UserInfoTip.setup();
  }
}
