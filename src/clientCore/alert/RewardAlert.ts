/*
 * Fills a dialog with the icon and name of one item, both looked up by its id. Opening it is up to
 * the caller.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { viewOf } from '#core/view/viewOf';
import { RewardAlertUI } from '#ui/alert/RewardAlertUI';

/** Dialog that shows a new decoration. */
export class RewardAlert extends viewOf(RewardAlertUI) {
  override sideClose = true;

  constructor(id: number) {
    super();
    this.ico.skin = ItemsInfo.getItemIconUrl(id);
    this.txt.text = `获得新装饰：${ItemsInfo.getItemName(id)}`;
  }
}
