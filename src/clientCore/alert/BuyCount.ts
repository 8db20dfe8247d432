import { MoneyManager } from '#clientCore/data/MoneyManager';
import type { QuickBuyInfo } from './QuickBuyInfo';

const MAX_STEPS = 99;
const MAX_STEPS_OF_LEAVES = 999999;

type Offer = Pick<QuickBuyInfo, 'buyItemID' | 'stepNum' | 'minNum' | 'defaultBuyNum' | 'limitNum'>;

/**
 * The number of items to buy in `QuickBuyPanel`. It is always a multiple of `stepNum`, the quantity in which the item
 * is sold.
 */
export class BuyCount {
  value: number;
  private readonly step: number;
  /** The minus button does not go below this number. The player can type a lower one. */
  private readonly least: number;
  /** The buttons do not go above this number. The player can type a higher one if `limitNum` is 0. */
  private readonly most: number;

  constructor(private readonly offer: Offer) {
    const { buyItemID, stepNum, minNum, defaultBuyNum, limitNum } = offer;
    this.step = Math.max(1, stepNum);
    const unlimited = buyItemID === MoneyManager.LEAF_MONEY_ID ? MAX_STEPS_OF_LEAVES : MAX_STEPS;
    const most = this.step * (limitNum > 0 ? Math.min(limitNum, MAX_STEPS) : unlimited);
    this.value = this.toWholeSteps(defaultBuyNum);
    this.least = minNum > 0 ? Math.min(minNum * this.step, most) : this.value;
    this.most = Math.max(most, this.value);
  }

  add(): void {
    this.value = Math.max(this.value, Math.min(this.value + this.step, this.most));
  }

  reduce(): void {
    this.value = Math.min(this.value, Math.max(this.value - this.step, this.least));
  }

  type(text: string): void {
    this.value = this.toWholeSteps(Number.parseInt(text, 10) || 0);
  }

  /** Sets the count to the highest number that the player can pay for, within the limits of the buttons. */
  max(affordable: number): void {
    const whole = Math.floor(affordable / this.step) * this.step;
    this.value = Math.min(Math.max(whole, this.least), this.most);
  }

  /** Rounds a number up to a multiple of `step`, and limits it to the number that the shop still sells. */
  private toWholeSteps(count: number): number {
    const { limitNum } = this.offer;
    const steps = Math.ceil(Math.max(1, count) / this.step);
    return this.step * (limitNum > 0 ? Math.min(steps, limitNum, MAX_STEPS) : steps);
  }
}
