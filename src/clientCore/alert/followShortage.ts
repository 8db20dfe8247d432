import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isLeaving } from '#clientCore/frame/popup';
import type { BaseModule } from '#core/base/BaseModule';
import { serve } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import type { Sprite } from '#engine/Sprite';

/**
 * Keeps an offer to pay for missing goods in line with what the player holds: some may still arrive, or go with what
 * was asked for before. `show` tells the price. The offer closes once nothing is missing.
 */
export function followShortage(offer: BaseModule, payButton: Sprite, show: () => number): void {
  const redraw = () => {
    if (isLeaving(offer)) return;
    const price = show();
    serve(payButton, price);
    if (price === 0) DialogMgr.ins.close(offer);
  };
  redraw();
  offer.onEvent(globalEvent.MATERIAL_CHANGE, redraw);
}
