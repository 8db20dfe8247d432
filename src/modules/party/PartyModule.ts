import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { PartyModuleUI } from '#ui/party/PartyModuleUI';
import { AdvPanel } from './AdvPanel';

/** The start screen for parties. They do not exist yet: nobody can hold, join or edit one. */
export class PartyModule extends viewOf(PartyModuleUI) {
  override onPreloadOver(): void {
    this.boxMy.visible = false;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnAdv, () => DialogMgr.ins.openOver(this, new AdvPanel()));
  }
}
