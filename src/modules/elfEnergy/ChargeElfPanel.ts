/*
 * Sells the energy that an orb still lacks. The currency and the price per point come from the
 * `global` table once, in the constructor, while the missing points are read again every second.
 * Confirming sends the purchase and then closes the dialog.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { ChargeElfPanelUI } from '#ui/elfEnergy/panel/ChargeElfPanelUI';

/** Offers to fill an orb at once. The price falls every time the orb gains energy by itself. */
export class ChargeElfPanel extends viewOf(ChargeElfPanelUI) {
  private readonly price: number;

  constructor(private readonly orbId: number) {
    super();
    const { v1: currency, v2: price } = xls.get('global').getValues()[0].energyCost;
    this.price = price;
    this.imgCost.skin = this.imgRate.skin = ItemsInfo.getItemIconUrl(currency);
    this.txtPer.text = `x${price}`;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnSure, this.refill);
    this.everySecond(this.showCost);
  }

  /**
   * At a price of 2, an orb with 30 of 50 points shows 20 missing points and a cost of 40. The orb
   * must already have an entry in `BuildQueueManager`, which `ElfEnergyModule` checks before it
   * opens this panel.
   */
  private showCost(): void {
    const { total, num } = BuildQueueManager.getInfoById(this.orbId)!;
    this.txtNum.text = total - num;
    this.txtLeafNum.text = this.price * (total - num);
  }

  private async refill(): Promise<void> {
    await this.wait(BuildQueueManager.buySpirit(this.orbId));
    DialogMgr.ins.close(this);
  }
}
