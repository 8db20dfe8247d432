import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { RechargeManager } from './RechargeManager';

/** The products that newcomers are offered. */
export const NEWBIE_PACKS = [16, 17, 18, 19, 20];

/** A pack that is sold once counts as bought when it has come, not when it was paid. */
export const isDelivered = (productId: number): boolean =>
  RechargeManager.checkBuyLimitInfo(productId).payFinTimes > 0;

/** From now on each of the newcomers' packs is told of as such, however late it comes. */
export function watchNewbiePacks(): void {
  EventManager.on('product_delivered', NEWBIE_PACKS, tellOfNewbiePack);
}

function tellOfNewbiePack(productId: number): void {
  if (NEWBIE_PACKS.includes(productId)) EventManager.event(globalEvent.NEWBIE_GET_REWARD);
}
