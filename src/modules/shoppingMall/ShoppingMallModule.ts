/*
 * Leads from the street's buttons to the shops. Most buttons destroy this screen and open a
 * module, and `BACK_TO_STREET` names this screen as the one to open when that module closes. The
 * tree shop differs: the street stays open under a dialog, which closes it once the player has
 * chosen.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { ShoppingMallModuleUI } from '#ui/shoppingMall/ShoppingMallModuleUI';
import { BACK_TO_STREET, CommonShop } from './shops';
import { TreeShopSelectPanel } from './TreeShopSelectPanel';

const FAIRY_MALL_FEATURE = 30;

/** The shopping street, from which every shop is reached. */
export class ShoppingMallModule extends viewOf(ShoppingMallModuleUI) {
  /**
   * Created at the first tap and used again after that.
   */
  private chooser?: TreeShopSelectPanel;

  override init(): void {
    this.showFairyShop();
    this.btnActivityShop.visible = !GlobalConfig.isIosTest;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnActivityShop, () => alert.showFWords('当前商店正在维修中，敬请期待'));
    this.onClick(this.btnClothShop, this.enterClothShop);
    this.onClick(this.btnFairyShop, () => this.enterCommonShop(CommonShop.FAIRY));
    this.onClick(this.btnFriendshipShop, () => this.enterCommonShop(CommonShop.FRIENDSHIP));
    this.onClick(this.btnPlantShop, this.enterPlantShop);
    this.onClick(this.btnTreeShop, this.chooseTreeShop);
    // The button is set in `init` and again on this event, so a feature that opens meanwhile
    // enables it without reopening the street.
    this.onEvent(globalEvent.SYSTEM_OPEN_CHANGED, this.showFairyShop);
    guide.provideTargets(this, 'ShoppingMallModule');
  }

  override popupOver(): void {
    guide.reportState('shoppingMallModuleOpen');
  }

  private showFairyShop(): void {
    this.btnFairyShop.disabled = !SystemOpenManager.ins.getIsOpen(FAIRY_MALL_FEATURE);
  }

  /** This is the only shop that does not return to the shopping street. */
  private enterClothShop(): void {
    this.destroy();
    void ModuleManager.open('sellStore.SellStoreModule');
  }

  private enterCommonShop(shopId: number): void {
    this.destroy();
    void ModuleManager.open('commonShop.CommonShopModule', shopId, BACK_TO_STREET);
  }

  private enterPlantShop(): void {
    guide.reportAction('plantShopClick');
    this.destroy();
    // The second argument is the item to show. None is wanted here, so the shop starts on its
    // first tab and offers no purchase by itself.
    void ModuleManager.open('shop.ShopModule', undefined, BACK_TO_STREET);
  }

  private chooseTreeShop(): void {
    this.chooser ??= new TreeShopSelectPanel();
    void DialogMgr.ins.open(this.chooser);
  }
}
