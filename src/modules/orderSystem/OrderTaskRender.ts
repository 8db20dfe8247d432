/*
 * Draws one order, or hides itself when its slot is empty. An animated change shrinks the old
 * picture, switches to the new order at size zero and grows again; a slot that was empty only
 * grows.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { OrderTaskRenderUI } from '#ui/orderSystem/render/OrderTaskRenderUI';
import type { OrderData } from './OrderData';

/** Numbers of the pictures: for a waiting order, then for orders with one to three stars. */
const BACKGROUNDS = [13, 9, 12, 10];
const STAR_WIDTH = 33;
const REMOVE_MS = 215;
const CREATE_MS = 300;

/** One slot of the board. */
export class OrderTaskRender extends viewOf(OrderTaskRenderUI) {
  private order?: OrderData;
  /**
   * While true, `setOrderUI` only stores the order, and the end of the shrinking draws it.
   */
  private isShrinking = false;

  setOrderUI(order: OrderData | undefined, animated: boolean): void {
    const wasShown = !!this.order;
    this.order = order;
    this.visible = !!order;
    // Stopping the animation matters here: its last step calls `grow`, which needs an order.
    if (!order) this.rest();
    // Let the old picture shrink. `grow` then shows the latest order.
    else if (this.isShrinking) return;
    else if (!animated) this.setHead();
    else if (wasShown) this.shrink();
    else this.grow();
  }

  showTime(): void {
    // Leaves out the hours: 00, 04 and 09 are shown as 04:09.
    if (this.order?.isWaiting) this.txtTime.text = this.order.getRemainTime().slice(1).join(':');
  }

  private rest(): void {
    Tween.clearAll(this);
    this.isShrinking = false;
    this.scale(1);
  }

  private shrink(): void {
    this.rest();
    this.isShrinking = true;
    Tween.to<Sprite>(this, { scaleX: 0, scaleY: 0 }, REMOVE_MS, Ease.backIn, () => this.grow());
  }

  private grow(): void {
    // Resets `isShrinking`, so that later calls draw at once again.
    this.rest();
    this.setHead();
    this.scale(0);
    Tween.to<Sprite>(this, { scaleX: 1, scaleY: 1 }, CREATE_MS, Ease.backOut);
  }

  private setHead(): void {
    const order = this.order!;
    const { isWaiting, config } = order;
    // Zero stars selects the first background and hides all the stars.
    const stars = isWaiting ? 0 : config.orderQuality;
    this.imgBg.skin = `orderSystem/${BACKGROUNDS[stars]}.png`;
    this.boxTime.visible = isWaiting;
    this.imgHead.visible = !isWaiting;
    this.imgHead.skin = ItemsInfo.getItemIconUrl(config.publishNPC);
    this.imgOk.visible = !isWaiting && order.checkItem();
    for (const [i, star] of [this.imgStar_0, this.imgStar_1, this.imgStar_2].entries()) {
      star.visible = i < stars;
      // Centres the row of stars: in a cell 160 wide, two stars start at floor((160 - 66) / 2) =
      // 47 and at 80.
      star.x = Math.floor((this.width - STAR_WIDTH * stars) / 2) + STAR_WIDTH * i;
    }
    this.showTime();
  }
}
