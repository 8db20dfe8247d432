import { RechargeManager } from './RechargeManager';

/** The products that newcomers are offered. */
export const NEWBIE_PACKS = [16, 17, 18, 19, 20];

/** A pack that is sold once counts as bought when it has come, not when it was paid. */
export const isDelivered = (productId: number): boolean =>
  RechargeManager.checkBuyLimitInfo(productId).payFinTimes > 0;
