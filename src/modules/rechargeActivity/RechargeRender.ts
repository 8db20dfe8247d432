/*
 * Draws a step either as a single payment or as progress towards a total. setInfo fills the
 * rewards, shows the box for the step's kind and hides the other, so a cell can be used again for
 * a step of another kind. Both looks then compare the progress with the step's cost.
 */
import { showItems } from '#clientCore/alert/itemViews';
import type { Item } from '#clientCore/data/rewardsOf';
import { viewOf } from '#core/view/viewOf';
import { ACTIVITY } from '#rules/rechargeActivity';
import { singleRechargeItemUI } from '#ui/rechargeActivity/render/singleRechargeItemUI';
import type { Step } from './steps';

const DIGIT_WIDTH = 20;

/** A step with its rewards. */
export interface Row {
  data: Step;
  /** Whether the player has claimed the rewards. */
  flag: boolean;
  rewards: Item[];
}

/** The cell of a step in a list. Its look depends on the activity. */
export class RechargeRender extends viewOf(singleRechargeItemUI) {
  /** `value` is the player's progress: yuan paid, or leaves spent. */
  setInfo(row: Row, value: number): void {
    const isSingle = row.data.type === ACTIVITY.SINGLE;
    showItems(this.itemList, row.rewards, { showName: true });
    this.boxSingleRecharge.visible = isSingle;
    this.boxCumulativeRecharge.visible = !isSingle;
    if (isSingle) this.showSingle(row, value);
    else this.showCumulative(row, value);
  }

  private showSingle({ data: { cost }, flag }: Row, value: number): void {
    this.btnGetReward.visible = value >= cost && !flag;
    this.imgGet.visible = flag;
    this.boxNeedInfo.visible = value < cost;
    this.boxNumCon.value = cost;
    // Puts the currency picture behind the last digit: a cost of 98 has two digits, so it lies 2 *
    // 20 = 40 to the right of the number's start.
    this.imgRMB.x = this.boxNumCon.x + DIGIT_WIDTH * String(cost).length;
  }

  private showCumulative({ data: { cost, type }, flag }: Row, value: number): void {
    const isSpend = type === ACTIVITY.SPEND;
    const mask = this.imgCumulativeReMask;
    this.btnCumulativeGetReward.visible = value >= cost && !flag;
    this.imgCumulativeGet.visible = flag;
    this.boxNeedDetailInfo.visible = value < cost;
    this.txtCumulativeNeedReNum.text = Math.max(0, cost - value);
    this.txtCumulativeRechargeNum.text = `${value}/${cost}`;
    // Slides the mask in from the left. At 30 of 120 it lies three quarters of its width to the
    // left, and from the full cost onwards it stays at 0.
    mask.x = (Math.min(1, value / cost) - 1) * mask.width;
    this.txtIntro.text = isSpend ? '再消费' : '再充值';
    this.imgCoin.visible = isSpend;
    this.txtYuan.visible = !isSpend;
  }
}
