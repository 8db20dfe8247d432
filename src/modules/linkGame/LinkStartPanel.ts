/*
 * Picks its picture from the chapter's targets when it is built, reports its opening to the guide,
 * and on a click of the start button closes and reports that too.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { LinkStartPanelUI } from '#ui/linkGame/LinkStartPanelUI';
import { type Chapter, GROWN } from './linkRules';

/** Shows the rules above the prepared board. */
export class LinkStartPanel extends viewOf(LinkStartPanelUI) {
  constructor({ targetGroup }: Chapter) {
    super();
    // Grown ids lie above 100, so one target such as 101 is enough for the second picture.
    const needsGrown = targetGroup.some(({ v1: id }) => id > GROWN);
    this.imgGuide.skin = needsGrown ? 'linkGame/guide2.png' : 'linkGame/guide1.png';
    this.imgTarget.visible = needsGrown;
  }

  override addEventListeners(): void {
    this.onClick(this.btnStart, this.onStart);
  }

  override popupOver(): void {
    guide.reportState('linkGameModuleOpen');
  }

  private onStart(): void {
    DialogMgr.ins.close(this);
    guide.reportAction('clickLinkGameStartIcon');
  }
}
