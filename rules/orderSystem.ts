/** What the order board charges and pays. */

import type { Pair } from './Pair';

export const ORDER_SLOTS = 12;
/** The red point that is lit while an order can be delivered. */
export const ORDER_DELIVERABLE = 1301;

const REFRESH_STEP = 5;
const DEAREST_REFRESH = 100;
/** The effect of the science tree that raises a reward: fairy beans and experience. */
const SCIENCE_EFFECT: Record<number, number> = { 9900001: 11, 9900007: 12 };

export interface OrderRow {
  orderId: number;
  /** Its stars, 1 to 3. */
  orderQuality: number;
  publishNPC: number;
  npcDialogue: string[];
  dialogueProb: number[];
  /** Experience. */
  foundationReward: number;
  /** Favour with who posts it. */
  FriendLiness: number;
  itemReward: Pair[];
  /** The least and the most that is asked of one kind of goods, and how many kinds. */
  itemVolume: Pair;
  kindNumLimit: number;
  /** The player's level from which it is dealt, and how often beside the others. */
  orderLevel: number;
  orderWeight: number;
}

export interface DeliveryCosts {
  initBuyOrderCost: number;
  BuyOrderDiff: number;
  maxBuyOrderCost: number;
}

export const refreshAllPrice = (base: number, paidBefore: number) =>
  Math.min(DEAREST_REFRESH, base + REFRESH_STEP * paidBefore);

export const speedUpPrice = (secondsLeft: number) => Math.floor(secondsLeft / 60) + 1;

export function extraDeliveriesPrice(costs: DeliveryCosts, boughtBefore: number, count: number): number {
  let price = 0;
  for (let i = boughtBefore; i < boughtBefore + count; i++)
    price += Math.min(costs.maxBuyOrderCost, costs.initBuyOrderCost + i * costs.BuyOrderDiff);
  return price;
}

/** How many of an item an order pays; `science` tells an effect in per cent. */
export function orderReward(id: number, count: number, science: (effect: number) => number): number {
  return id in SCIENCE_EFFECT ? Math.round((count * (100 + science(SCIENCE_EFFECT[id]))) / 100) : count;
}
