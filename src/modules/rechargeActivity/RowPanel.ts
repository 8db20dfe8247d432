import { followScroll } from '#core/component/followScroll';
import { getBit } from '#core/util/bits';
import type { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import type { Activity } from '#rules/rechargeActivity';
import { BasePanel, type PanelView } from './BasePanel';
import { RechargeRender, type Row } from './RechargeRender';
import { getReward } from './steps';

type RowsView = PanelView & Record<'rewardList' | 'boxScroll' | 'imgScroll', Sprite>;

/** A panel that lists its steps, those that were claimed last. */
export abstract class RowPanel<View extends RowsView> extends BasePanel<View> {
  private readonly rows: List<RechargeRender, Row>;

  constructor(type: Activity, view: View) {
    super(type, view);
    const list = view.rewardList as List<RechargeRender>;
    const claim = ({ data }: Row) => getReward(data);
    list.itemRender = RechargeRender;
    this.rows = this.bindList(list, {
      render: (cell, row: Row) => cell.setInfo(row, this.progress),
      taps: { btnGetReward: claim, btnCumulativeGetReward: claim },
    });
    followScroll(list, view.boxScroll, view.imgScroll);
  }

  /** A bit for each step that was claimed. */
  protected abstract get bitData(): number;

  /** What the steps' costs are compared with. */
  protected abstract get progress(): number;

  protected override refresh(): void {
    const rows = this.steps.map((data, place) => ({ data, flag: getBit(this.bitData, place + 1) === 1 }));
    this.rows.array = rows.sort((a, b) => Number(a.flag) - Number(b.flag));
  }
}
