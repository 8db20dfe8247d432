import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import type { SpriteBuildQueueInfo } from '#clientCore/produce/SpriteBuildQueueInfo';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { ChargeElfPanelUI } from '#ui/elfEnergy/panel/ChargeElfPanelUI';

/** Offers to fill an orb at once. */
export class ChargeElfPanel extends viewOf(ChargeElfPanelUI) {
  private readonly orbId: number;

  constructor({ id, total, num }: SpriteBuildQueueInfo) {
    super();
    this.orbId = id;
    const { v1: currency, v2: price } = xls.get('global').getValues()[0].energyCost;
    this.imgCost.skin = this.imgRate.skin = ItemsInfo.getItemIconUrl(currency);
    this.txtPer.text = `x${price}`;
    this.txtNum.text = total - num;
    this.txtLeafNum.text = price * (total - num);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnSure, this.refill);
  }

  private async refill(): Promise<void> {
    await this.wait(BuildQueueManager.buySpirit(this.orbId));
    DialogMgr.ins.close(this);
  }
}
