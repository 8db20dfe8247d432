import type { BaseModule } from '#core/base/BaseModule';
import type { Sprite } from '#engine/Sprite';
import { PANEL, turnTo } from './PANEL';

export type PageView = BaseModule & { btnClose: Sprite };

/** A page of the album. Made when it is first opened, and kept until the album closes. */
export abstract class CoPanel<View extends PageView = PageView> {
  constructor(readonly ui: View) {
    ui.onClick(ui.btnClose, () => this.onClose());
  }

  /** Loads the data without which the page cannot be shown. */
  async waitLoad(): Promise<void> {}

  /** Fills the page. Called each time the page opens. */
  show(_datum?: unknown): Promise<void> | void {}

  destory(): void {
    this.ui.dispose();
  }

  protected onClose(): void {
    turnTo(PANEL.BASE);
  }
}
