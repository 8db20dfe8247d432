import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { AdvPanelUI } from '#ui/party/panel/AdvPanelUI';

const FRIENDS = 0;

/** Lets the player choose who sees the advert for a party. The choice has no effect, as parties do not exist yet. */
export class AdvPanel extends viewOf(AdvPanelUI) {
  private readonly choices = this.bindTabs([this.imgFriend, this.imgSrv], this.showType);

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }

  override initOver(): void {
    this.choices.select(FRIENDS);
  }

  private showType(type: number): void {
    for (const [index, mark] of [this.clip_0, this.clip_1].entries()) mark.index = index === type ? 0 : 1;
  }
}
