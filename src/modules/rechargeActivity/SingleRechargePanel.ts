/*
 * Connects the shared step list to the activity for single payments. The constructor only picks
 * the view, the activity and the two `RechargeInfo` fields, and `RowPanel` builds, sorts and
 * claims the rows.
 */
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { ACTIVITY } from '#rules/rechargeActivity';
import { SingleRechargePanelUI } from '#ui/rechargeActivity/panel/SingleRechargePanelUI';
import { RowPanel } from './RowPanel';

/** Rewards for the largest single payment. */
export class SingleRechargePanel extends RowPanel<ViewOf<typeof SingleRechargePanelUI>> {
  constructor() {
    super(ACTIVITY.SINGLE, new (viewOf(SingleRechargePanelUI))(), {
      claimed: 'singlePayStatus',
      progress: 'singlePayMaxCnt',
    });
  }
}
