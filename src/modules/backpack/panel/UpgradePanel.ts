/*
 * Shows the capacity before and after an upgrade that uses all tickets, and carries it out. The
 * figures are drawn at the start and again when the bag or the capacity changes. onUpgrade passes
 * the request to wait and closes the panel afterwards.
 */
import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { enlargeWarehouse } from '#clientCore/warehouse/enlargeWarehouse';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { EXPANSION_TICKET } from '#rules/warehouse';
import { UpgradePanelUI } from '#ui/backpack/panel/UpgradePanelUI';

/** Turns all the player's expansion tickets into capacity. */
export class UpgradePanel extends viewOf(UpgradePanelUI) {
  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    // Cancelling does the same as closing: the panel is only closed, so its owner can open it
    // again.
    this.onClick(this.btnCancle, this.hide);
    this.onClick(this.btnUpgrade, this.onUpgrade);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.updateView);
    this.onEvent(globalEvent.BACKPACK_UPGRADE, this.updateView);
  }

  override initOver(): void {
    showItem(this.ticket, EXPANSION_TICKET, undefined, { tip: false });
    this.updateView();
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  private updateView(): void {
    const tickets = ItemsInfo.getItemNum(EXPANSION_TICKET);
    this.txtNum.text = `x${tickets}`;
    this.txtNow.text = LocalInfo.pkgSize;
    // Each ticket adds the value in its itemBag row. With a capacity of 200, 3 tickets and a value
    // of 10, this shows 230. The row must exist, as there is no fallback.
    this.txtTo.text = LocalInfo.pkgSize + tickets * xls.get('itemBag').get(EXPANSION_TICKET)!.value;
    // Without tickets, the request would take materials and leaves for the upgrade.
    this.btnUpgrade.disabled = tickets === 0;
  }

  private async onUpgrade(): Promise<void> {
    await this.wait(spendTickets());
    this.hide();
  }
}

async function spendTickets(): Promise<void> {
  // The tickets are counted when the request is made, not taken from the text on the panel. If the
  // request fails, the error ends the function here, and neither the sound nor the message
  // follows.
  await enlargeWarehouse(ItemsInfo.getItemNum(EXPANSION_TICKET));
  SoundManager.instance.playSound(pathConfig.getSoundUrl('extend'));
  alert.showFWords('仓库升级成功~');
}
