import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { SeedModuleUI } from '#ui/gallery/SeedModuleUI';
import { SeedDialog } from './SeedDialog';

/** A sample of a pop-up module, with a dialog of its own. A tap beside the pop-up closes it. */
export class SeedModule extends viewOf(SeedModuleUI) {
  private readonly dialog = new SeedDialog();

  override init(spot = 0): void {
    super.init(spot);
    this.sideClose = true;
    this.txt.text = spot ? `你在花园小径 ${spot} 捡到了一颗小种子。` : '你捡到了一颗小种子。';
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnAsk, this.ask);
  }

  private async ask(): Promise<void> {
    const { SvrNowTime } = await this.wait(net.sendAndWait(new pb.cs_sync_user_online()));
    this.dialog.init(SvrNowTime);
    void DialogMgr.ins.open(this.dialog);
  }
}
