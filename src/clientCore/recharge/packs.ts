import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { RechargeManager } from './RechargeManager';

/** Products that are offered to new players. */
export const NEWBIE_PACKS = [16, 17, 18, 19, 20];

/** Returns whether a pack has been delivered. If it is only paid for, it does not count as bought yet. */
export const isDelivered = (productId: number): boolean =>
  RechargeManager.checkBuyLimitInfo(productId).payFinTimes > 0;

/** From now on, fires `NEWBIE_GET_REWARD` each time a new player's pack is delivered, even if it comes late. */
export function watchNewbiePacks(): void {
  EventManager.on('product_delivered', NEWBIE_PACKS, announceNewbiePack);
}

function announceNewbiePack(productId: number): void {
  if (NEWBIE_PACKS.includes(productId)) EventManager.event(globalEvent.NEWBIE_GET_REWARD);
}
