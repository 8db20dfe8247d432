import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { FamilyModuleUI } from '#ui/family/FamilyModuleUI';
import { FamilyOrder } from './order/FamilyOrder';
import { FamlyInfoPanel } from './panel/FamlyInfoPanel';

/** The tab is 1 for the members and 2 for the buildings. */
type Datum = { panel: 'info'; type: number } | { panel: 'order' };

/**
 * Opens the window of members and buildings, or the family's orders, as a dialog. The module itself is invisible, and
 * closes with that dialog.
 */
export class FamilyModule extends viewOf(FamilyModuleUI) {
  private datum: Datum = { panel: 'order' };
  override isPromptlyClose = true;

  override init(datum = this.datum): void {
    super.init(datum);
    this.datum = datum;
    this.mouseThrough = true;
  }

  override popupOver(): void {
    if (!FamilyMgr.ins.svrMsg) {
      this.destroy();
      return;
    }
    const dialog = this.datum.panel === 'info' ? new FamlyInfoPanel(this.datum.type) : new FamilyOrder();
    // The window also closes if its files or orders fail to load.
    dialog.once(Events.CLOSE, this, this.destroy);
    DialogMgr.ins.openOver(this, dialog);
  }
}
