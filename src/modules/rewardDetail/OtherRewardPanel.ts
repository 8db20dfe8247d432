/*
 * Lists items by quality and shows a tip for the one that is tapped. The sort works on a copy, so
 * the module's reward array keeps its order, and items of equal quality stay in the order they
 * came in.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { canScroll, followScroll } from '#core/component/followScroll';
import { viewOf } from '#core/view/viewOf';
import { OtherRewardPanelUI } from '#ui/rewardDetail/panel/OtherRewardPanelUI';
import { showCell } from './cells';

/** The page of all other items, ordered by quality from low to high. */
export class OtherRewardPanel extends viewOf(OtherRewardPanelUI) {
  override init(ids: readonly number[]): void {
    const { getItemQuality } = ItemsInfo;
    followScroll(this.listReward, this.imgProgress, this.imgBar);
    this.bindList(this.listReward, {
      // Items on this page are never marked as owned.
      render: (cell, id: number) => showCell(cell, id, false),
      onTap: (id, cell) => ToolTip.showTips(cell, { id }),
    }).array = ids.toSorted((one, other) => getItemQuality(one) - getItemQuality(other));
    // Checked after the list has been filled, so that the answer fits its items.
    this.imgProgress.visible = this.imgBot.visible = canScroll(this.listReward);
  }
}
