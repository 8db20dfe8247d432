/*
 * Sets up a RowPanel for money paid, naming the fields of the recharge info that hold the claimed
 * steps and the progress. The one addition is the suit picture, which is chosen once, when the
 * panel is built.
 */
import { isFemale } from '#clientCore/data/rewardsOf';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { ACTIVITY } from '#rules/rechargeActivity';
import { CumulativeRechargePanelUI } from '#ui/rechargeActivity/panel/CumulativeRechargePanelUI';
import { RowPanel } from './RowPanel';

/** Rewards for the total of all payments. */
export class CumulativeRechargePanel extends RowPanel<ViewOf<typeof CumulativeRechargePanelUI>> {
  constructor() {
    super(ACTIVITY.RECHARGE, new (viewOf(CumulativeRechargePanelUI))(), {
      claimed: 'accumulatePayStatus',
      progress: 'accumulatePayCnt',
    });
    this.view.imgSuit.skin = isFemale()
      ? 'unpack/rechargeActivity/suitFemale.png'
      : 'unpack/rechargeActivity/suitMale.png';
  }
}
