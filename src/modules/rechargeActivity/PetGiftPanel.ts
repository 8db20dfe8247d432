/*
 * Shows the rewards of the year card with a button that leads to the pet screen. The view is built
 * once, after its atlas has loaded, and then kept. Later openings skip both steps, so the picture
 * and the rewards stay as first drawn.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { isFemale, toItems } from '#clientCore/data/rewardsOf';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { BaseModule } from '#core/base/BaseModule';
import * as res from '#core/res/res';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { PetCard } from '#rules/flowerPet';
import { PetGiftPanelUI } from '#ui/rechargeActivity/panel/PetGiftPanelUI';

/** The advert for the pet's year card. */
export class PetGiftPanel extends BaseModule {
  /**
   * Doubles as the sign that the panel is built: undefined until the first preload is over.
   */
  view?: ViewOf<typeof PetGiftPanelUI>;

  override init(): void {
    if (!this.view) this.addPreLoad(res.load('atlas/petGift.atlas'));
  }

  override onPreloadOver(): void {
    if (this.view) return;
    const view = this.addChild(new (viewOf(PetGiftPanelUI))());
    // The rewards depend on the pet's level, worked out from its free experience at this moment.
    const chest = FlowerPetInfo.getRewards(PetCard.YEAR, FlowerPetInfo.getLv(FlowerPetInfo.freeExp));
    this.view = view;
    view.imgN.visible = isFemale();
    view.imgV.visible = !isFemale();
    view.btnGo.isScale = true;
    showItems(view.list, toItems(chest ?? []));
    this.onClick(view.btnGo, this.goToPet);
  }

  private goToPet(): void {
    ModuleManager.closeModuleByName('rechargeActivity');
    void ModuleManager.open('flowerPet.FlowerPetModule', 'show');
  }
}
