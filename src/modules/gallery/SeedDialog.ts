/*
 * Tells the time that `init` receives, formatted for the zh-CN locale, and closes itself through
 * the dialog manager when its button is clicked.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { SeedDialogUI } from '#ui/gallery/SeedDialogUI';

export class SeedDialog extends viewOf(SeedDialogUI) {
  override init(now: number): void {
    super.init(now);
    this.txt.text = `花园里现在是 ${new Date(now).toLocaleTimeString('zh-CN')}，正好浇浇水！`;
  }

  override addEventListeners(): void {
    this.onClick(this.btnSure, this.close);
  }

  private close(): void {
    DialogMgr.ins.close(this);
  }
}
