/*
 * Shows the rules dialog and keeps the guide informed: it hands over its targets, reports when the
 * popup is open, and reports the press of the start button after asking the dialog manager to
 * close.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { CardStartPanelUI } from '#ui/cardGame/CardStartPanelUI';

/** Shows the rules. The game starts when this panel has closed. */
export class CardStartPanel extends viewOf(CardStartPanelUI) {
  override addEventListeners(): void {
    this.onDeliberateClick(this.btnStart, this.onClose);
    guide.provideTargets(this, 'cardGameModule');
  }

  override popupOver(): void {
    guide.reportState('cardGameModuleOpen');
  }

  private onClose(): void {
    DialogMgr.ins.close(this);
    guide.reportAction('clickCardGameStartIcon');
  }
}
