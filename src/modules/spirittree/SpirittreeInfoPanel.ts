/*
 * A dialog without any state of its own, whose one listener closes it through `DialogMgr`.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { infoPanelUI } from '#ui/spirittree/infoPanelUI';

export class SpirittreeInfoPanel extends viewOf(infoPanelUI) {
  override sideClose = true;

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }
}
