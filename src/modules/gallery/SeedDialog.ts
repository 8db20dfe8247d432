import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BC } from '#core/event/BC';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { SeedDialogUI } from '#ui/gallery/SeedDialogUI';

export class SeedDialog extends viewOf(SeedDialogUI) {
  override init(now: number): void {
    super.init(now);
    this.txt.text = `花园里现在是 ${new Date(now).toLocaleTimeString('zh-CN')}，正好浇浇水！`;
  }

  override addEventListeners(): void {
    BC.addEvent(this, this.btnSure, Events.CLICK, this, this.close);
  }

  private close(): void {
    DialogMgr.ins.close(this);
  }
}
