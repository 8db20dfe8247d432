import { EXPERIENCE, FAIRY_BEANS } from './item';
import { SCIENCE } from './scienceTree';
import type { Row } from './tables';

/** Prices and rewards of the order board. */

export const ORDER_SLOTS = 12;
/** Id of the red point for orders that can be delivered. */
export const ORDER_DELIVERABLE = 1301;

const REFRESH_STEP = 5;
const DEAREST_REFRESH = 100;
/** Kind of effect of the science tree that raises a reward, by the item id of the reward. */
const SCIENCE_EFFECT: Record<number, number> = {
  [FAIRY_BEANS]: SCIENCE.MORE_BEANS,
  [EXPERIENCE]: SCIENCE.MORE_EXPERIENCE,
};

export type OrderRow = Row<'orderBase'>;

export type DeliveryCosts = Row<'global'>;

/** Returns the price in leaves to replace all orders. It rises with each purchase of the day. */
export const refreshAllPrice = (base: number, paidBefore: number) =>
  Math.min(DEAREST_REFRESH, base + REFRESH_STEP * paidBefore);

/** Returns the price in leaves to end the waiting time of an order. */
export const speedUpPrice = (secondsLeft: number) => Math.floor(secondsLeft / 60) + 1;

/** Returns the price in leaves of additional deliveries. `boughtBefore` is the number already bought today. */
export function extraDeliveriesPrice(costs: DeliveryCosts, boughtBefore: number, count: number): number {
  let price = 0;
  for (let i = boughtBefore; i < boughtBefore + count; i++)
    price += Math.min(costs.maxBuyOrderCost, costs.initBuyOrderCost + i * costs.BuyOrderDiff);
  return price;
}

/**
 * Amount of an item that an order pays. `science` returns the bonus of the science tree for an effect, as a
 * percentage.
 */
export function orderReward(id: number, count: number, science: (effect: number) => number): number {
  return id in SCIENCE_EFFECT ? Math.round((count * (100 + science(SCIENCE_EFFECT[id]))) / 100) : count;
}
