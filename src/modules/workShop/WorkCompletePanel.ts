/*
 * Presents a newly crafted decoration with its large picture and its name, all filled in by the
 * constructor from the id alone.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { WorkCompletePanelUI } from '#ui/workShop/WorkCompletePanelUI';

export class WorkCompletePanel extends viewOf(WorkCompletePanelUI) {
  override sideClose = true;
  override isResult = true;

  constructor(decorationId: number) {
    super();
    this.imgIcon.skin = pathConfig.getDecorationBigUI(decorationId);
    this.txtName.text = ItemsInfo.getItemName(decorationId);
    // The count is 1, as each craft request of the workshop makes one piece.
    alert.showIfClosedUnread(this, [new GoodsInfo(decorationId, 1)]);
  }
}
