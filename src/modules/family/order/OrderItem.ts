/*
 * Fills one order card with its title, dialogue, needed goods and rewards. `setInfo` joins the
 * server's order with its row in the `familyOrder` table and hands the goods and rewards to two
 * lists. The list of goods is also redrawn when the player's materials change.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { globalEvent } from '#core/event/globalEvent';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { OrderItemUI } from '#ui/familyOrder/OrderItemUI';
import type { OrderRwdItemUI } from '#ui/familyOrder/OrderRwdItemUI';

const ENOUGH = '#33c200';
const SHORT = '#c30017';
const BROWN = '#805329';

function showGood(cell: ViewOf<typeof OrderRwdItemUI>, id: number): void {
  cell.ico.skin = ItemsInfo.getItemIconUrl(id);
  cell.imgBg.skin = ItemsInfo.getItemIconBg(id);
  ToolTip.addTips(cell, { id });
}

/** The card of an order. */
export class OrderItem extends viewOf(OrderItemUI) {
  private readonly needs = this.bindList(this.valueList, {
    render: (cell, { itemId, need }: pb.fmlOrderItem) => {
      const owned = ItemsInfo.getItemNum(itemId);
      showGood(cell, itemId);
      // Owning exactly the needed amount is enough: 5/5 shows the first number in green, 4/5 in
      // red.
      cell.txtDown.innerHTML = StringUtils.getColorText2([
        owned,
        owned >= need ? ENOUGH : SHORT,
        `/${need}`,
        BROWN,
      ]);
    },
  });
  private readonly rewards = this.bindList(this.rewardList, {
    render: (cell, { v1: id, v2: count }: xls.pair) => {
      showGood(cell, id);
      cell.txtUp.value = String(count);
    },
  });

  constructor() {
    super();
    // The rewards do not depend on what the player owns, so they need no redraw here.
    this.onEvent(globalEvent.MATERIAL_CHANGE, () => this.needs.refresh());
  }

  /**
   * Sets every part of the card again, since the same card may have shown another order before.
   */
  setInfo({ orderId, dialogue, orderItemInfo }: pb.fmlOrder): void {
    const { ordertitle, npcDialogue, itemReward } = xls.get('familyOrder').get(orderId)!;
    this.txName.text = ordertitle;
    // The order carries an index into the row's dialogue lines, and an index without a line gives
    // an empty text.
    this.txDesc.text = npcDialogue[dialogue] ?? '';
    this.needs.array = orderItemInfo;
    this.rewards.array = itemReward;
  }
}
