import { BaseModule } from '#core/base/BaseModule';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { ClothDetailPanel } from './ClothDetailPanel';
import { FairyDetailPanel } from './FairyDetailPanel';

/**
 * Previews one suit or one fairy item. The module opens a panel for it and closes with that panel. It shows nothing
 * itself.
 */
export class PreviewModule extends BaseModule {
  private clothDetail?: ClothDetailPanel;
  private fairyDetail?: FairyDetailPanel;

  override init(id: number): void {
    // Open the panel when the module is displayed. Any earlier, it would lie under the module and have no mask.
    this.once(Events.DISPLAY, this, xls.get('suits').has(id) ? this.showSuit : this.showFairy, [id]);
  }

  /** Makes the module full-screen, so that it gets no mask of its own and closes without an animation. */
  override onPreloadOver(): void {
    this.fullScreen = true;
  }

  protected override closeOver(): void {
    this.fairyDetail?.destroy();
    this.clothDetail?.dispose();
    // Restore the mask of a pop-up that lies below this module.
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
