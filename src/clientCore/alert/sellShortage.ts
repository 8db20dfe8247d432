import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { BaseModule } from '#core/base/BaseModule';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import { pendingSettled } from '#core/net/pendingWork';
import type { ViewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import type { CostLineUI } from '#ui/commonUI/CostLineUI';
import { showCost } from './itemViews';

/**
 * Makes a dialog sell missing materials. `show` redraws them and returns their price, now and whenever the player's
 * materials change. `pay` sends the purchase, or returns undefined if the player has too few leaves. The dialog closes
 * after the reply, so that nobody pays again meanwhile, or when nothing is missing any more.
 */
export function sellShortage(
  offer: BaseModule,
  cost: ViewOf<typeof CostLineUI>,
  payButton: Sprite,
  show: () => number,
  pay: (leaves: number) => Promise<unknown> | undefined,
): void {
  let price = 0;
  const close = () => DialogMgr.ins.close(offer);
  const redraw = () => {
    price = show();
    showCost(cost, MoneyManager.LEAF_MONEY_ID, price);
    cost.txtNum.text = `x${price}`;
    setActionKey(payButton, price);
    if (price === 0) close();
  };
  redraw();
  offer.onEvent(globalEvent.MATERIAL_CHANGE, async () => {
    // Until the reply to the purchase, the goods that it has taken look missing.
    await offer.wait(pendingSettled());
    redraw();
  });
  offer.onDeliberateClick(payButton, () => pay(price)?.finally(close));
}
