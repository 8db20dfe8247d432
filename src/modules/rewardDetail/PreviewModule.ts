import { BaseModule } from '#core/base/BaseModule';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { ClothDetailPanel } from './ClothDetailPanel';
import { FairyDetailPanel } from './FairyDetailPanel';

/** One suit or one fairy item on its own. The module shows nothing itself, and closes with what it has opened. */
export class PreviewModule extends BaseModule {
  private clothDetail?: ClothDetailPanel;
  private fairyDetail?: FairyDetailPanel;

  override init(id: number): void {
    // A dialog that came before the module would lie under it, and get no mask.
    this.once(Events.DISPLAY, this, xls.get('suits').has(id) ? this.showSuit : this.showFairy, [id]);
  }

  /** So it gets no mask of its own, and closes without shrinking. */
  override onPreloadOver(): void {
    this.fullScreen = true;
  }

  protected override closeOver(): void {
    this.fairyDetail?.destroy();
    this.clothDetail?.dispose();
    // A pop-up below gets its mask back.
    EventManager.event(globalEvent.CHECK_MASK);
  }

  private showSuit(suitId: number): void {
    this.clothDetail = new ClothDetailPanel();
    this.clothDetail.once(Events.CLOSE, this, this.destroy);
    this.clothDetail.showCloth(suitId, false);
    this.clothDetail.showPanel();
  }

  private showFairy(itemId: number): void {
    this.fairyDetail = new FairyDetailPanel();
    this.fairyDetail.once(Events.CLOSE, this, this.destroy);
    this.fairyDetail.show(itemId);
  }
}
