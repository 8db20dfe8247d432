import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isClosing } from '#clientCore/frame/popup';
import type { BaseModule } from '#core/base/BaseModule';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import type { ViewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import type { CostLineUI } from '#ui/commonUI/CostLineUI';
import { showCost } from './itemViews';

/**
 * Updates a dialog that sells missing materials whenever the player's materials change. `show` redraws the missing
 * materials and returns their price. The dialog closes when nothing is missing any more.
 */
export function followShortage(
  offer: BaseModule,
  cost: ViewOf<typeof CostLineUI>,
  payButton: Sprite,
  show: () => number,
): void {
  const redraw = () => {
    if (isClosing(offer)) return;
    const price = show();
    showCost(cost, MoneyManager.LEAF_MONEY_ID, price);
    cost.txtNum.text = `x${price}`;
    setActionKey(payButton, price);
    if (price === 0) DialogMgr.ins.close(offer);
  };
  redraw();
  offer.onEvent(globalEvent.MATERIAL_CHANGE, redraw);
}
