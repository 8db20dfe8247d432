import { followScroll } from '#core/component/followScroll';
import { getBit } from '#core/util/bits';
import type { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import type { Activity } from '#rules/rechargeActivity';
import { BasePanel, type PanelView } from './BasePanel';
import { RechargeRender, type Row } from './RechargeRender';
import { getReward, type RechargeCount } from './steps';

/** The fields of `RechargeInfo` that belong to an activity. */
interface Fields {
  /** A bit for each step that was claimed. */
  claimed: RechargeCount;
  /** The player's progress, which is compared with the costs of the steps. */
  progress: RechargeCount;
}

type RowsView = PanelView & Record<'rewardList' | 'boxScroll' | 'imgScroll', Sprite>;

/** A panel with a list of steps. Claimed ones come last. */
export class RowPanel<View extends RowsView> extends BasePanel<View> {
  private readonly rows: List<RechargeRender, Row>;

  constructor(
    type: Activity,
    view: View,
    private readonly fields: Fields,
  ) {
    super(type, view);
    const list = view.rewardList as List<RechargeRender>;
    const claim = ({ data }: Row) => getReward(data);
    list.itemRender = RechargeRender;
    this.rows = this.bindList(list, {
      render: (cell, row: Row) => cell.setInfo(row, this.rechargeInfo[this.fields.progress]),
      keyOf: ({ data }) => data.id,
      taps: { btnGetReward: claim, btnCumulativeGetReward: claim },
    });
    followScroll(list, view.boxScroll, view.imgScroll);
  }

  protected override refresh(): void {
    const claimed = this.rechargeInfo[this.fields.claimed];
    const rows = this.steps.map((data, place) => {
      const flag = getBit(claimed, place + 1) === 1;
      return { data, flag, rewards: this.rewardsFor(data, flag) };
    });
    this.rows.array = rows.sort((a, b) => Number(a.flag) - Number(b.flag));
  }
}
