/*
 * Shows download progress in one shared dialog, which `show` resets to 0% and opens unless it is
 * already displayed. Closing it keeps the instance for the next download.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { DownloadPanelUI } from '#ui/alert/DownloadPanelUI';

const WIDTH = 533;

/** Dialog that shows the progress of a download. */
export class DownloadAlert extends viewOf(DownloadPanelUI) {
  private static instance?: DownloadAlert;

  static get ins(): DownloadAlert {
    DownloadAlert.instance ??= new DownloadAlert();
    return DownloadAlert.instance;
  }

  show(text: string): void {
    this.update(text, 0);
    if (!this.displayed) void DialogMgr.ins.open(this);
  }

  update(text: string, percent: number): void {
    // `percent` counts from 0 to 100: 50 gives a bar of 266.5 pixels.
    this.imgProgress.width = (WIDTH * percent) / 100;
    this.txProgress.text = `${percent}%(${text})`;
  }

  close(): void {
    DialogMgr.ins.close(this);
  }
}
