/*
 * Offers two ways to spend the tree's tokens and opens the matching module. Both buttons call
 * `leaveStreet` first, and both modules lead back to the street when they close.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { viewOf } from '#core/view/viewOf';
import { TreeShopSelectPanelUI } from '#ui/shoppingMall/TreeShopSelectPanelUI';
import { BACK_TO_STREET, CommonShop } from './shops';

/** Asks whether the divine tree's tokens are to be exchanged for items or for clothes. */
export class TreeShopSelectPanel extends viewOf(TreeShopSelectPanelUI) {
  override sideClose = true;

  override addEventListeners(): void {
    this.onClick(this.btnItemExchange, () => {
      leaveStreet();
      void ModuleManager.open('commonShop.CommonShopModule', CommonShop.TREE, BACK_TO_STREET);
    });
    this.onClick(this.btnClothExchange, () => {
      leaveStreet();
      void ModuleManager.open('sellStore.SellStoreModule', 'clothExchange', BACK_TO_STREET);
    });
  }
}

/**
 * The street is still open beneath this dialog, so both the modules and the dialogs have to be
 * closed.
 */
function leaveStreet(): void {
  ModuleManager.closeAllOpenModule();
  DialogMgr.ins.closeAllDialog();
}
