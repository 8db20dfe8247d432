import type { BaseModule } from '#core/base/BaseModule';
import type { Sprite } from '#engine/Sprite';
import { PANEL, turnTo } from './PANEL';

export type PageView = BaseModule & { btnClose: Sprite };

/** A page of the album. It is made when it is first asked for, and lives until the album closes. */
export abstract class CoPanel<View extends PageView = PageView> {
  constructor(readonly ui: View) {
    ui.onClick(ui.btnClose, () => this.onClose());
  }

  /** What has to come before the page can be shown at all. */
  async waitLoad(): Promise<void> {}

  /** Fills the page, each time that the album is turned to it. */
  show(_datum?: unknown): Promise<void> | void {}

  destory(): void {
    this.ui.dispose();
  }

  protected onClose(): void {
    turnTo(PANEL.BASE);
  }
}
