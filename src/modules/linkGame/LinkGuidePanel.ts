import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { demonstrate } from '#clientCore/miniGame/demonstrate';
import { viewOf } from '#core/view/viewOf';
import { LinkGuidePanelUI } from '#ui/linkGame/LinkGuidePanelUI';

export const HOW_TO = 'res/animate/linkGame/gameGuide.sk';

/** Shows a hand that draws a chain, before the very first round. */
export class LinkGuidePanel extends viewOf(LinkGuidePanelUI) {
  override addEventListeners(): void {
    this.onClick(this.btnStart, this.destroy);
  }

  override initOver(): void {
    demonstrate(this, HOW_TO);
  }

  protected override closeOver(): void {
    BoneMgr.ins.cleanTempLet(HOW_TO);
  }
}
