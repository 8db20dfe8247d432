import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { BC } from '#core/event/BC';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { MeadowModuleUI } from '#ui/gallery/MeadowModuleUI';

/** A full-screen module. Its datum is the number of the place. */
export class MeadowModule extends viewOf(MeadowModuleUI) {
  private spot = 1;

  override init(spot = 1): void {
    super.init(spot);
    this.spot = spot;
    this.txtTitle.text = `花园小径 ${spot}`;
  }

  override addEventListeners(): void {
    BC.addEvent(this, this.btnClose, Events.CLICK, this, this.destroy);
    BC.addEvent(this, this.btnPopup, Events.CLICK, this, this.openPopup);
    BC.addEvent(this, this.btnNext, Events.CLICK, this, this.goOn);
  }

  private openPopup(): void {
    void ModuleManager.open('gallery.SeedModule', this.spot);
  }

  /** The next place leads back to this one. */
  private goOn(): void {
    const { spot } = this;
    this.destroy();
    const back = { openWhenClose: 'gallery.MeadowModule', openData: spot } as const;
    void ModuleManager.open('gallery.MeadowModule', spot + 1, back);
  }
}
