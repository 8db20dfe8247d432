/*
 * Sets up a RowPanel for spending by naming the fields of the recharge info that hold the claimed
 * steps and the progress; it adds nothing else.
 */
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { ACTIVITY } from '#rules/rechargeActivity';
import { CumulativeSpendPanelUI } from '#ui/rechargeActivity/panel/CumulativeSpendPanelUI';
import { RowPanel } from './RowPanel';

/** Rewards for the total of leaves spent. */
export class CumulativeSpendPanel extends RowPanel<ViewOf<typeof CumulativeSpendPanelUI>> {
  constructor() {
    super(ACTIVITY.SPEND, new (viewOf(CumulativeSpendPanelUI))(), {
      claimed: 'accumulateCostStatus',
      progress: 'accumulateCostCnt',
    });
  }
}
