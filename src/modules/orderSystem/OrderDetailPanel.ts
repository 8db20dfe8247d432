/*
 * Shows an order that is ready to be delivered: who asks for it, what it needs and what it pays.
 * `show` fills the whole panel when an order is selected or changed, while `showNeeds` updates the
 * goods alone.
 */
import { showItem, showItems } from '#clientCore/alert/itemViews';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { orderReward } from '#rules/orderSystem';
import { taskPanelUI } from '#ui/orderSystem/panel/taskPanelUI';
import type { OrderData } from './OrderData';

/** The customer, the goods and the rewards of an order. */
export class OrderDetailPanel extends viewOf(taskPanelUI) {
  private readonly needs = this.bindList(this.itemList, {
    render: (cell, { id, needed, held }: OrderData['needs'][number]) => {
      showItem(cell.reward, id, needed, { needed: true });
      // `held` was counted when `order.needs` was read, so the mark changes only after another
      // `showNeeds`.
      cell.imgOk.visible = held >= needed;
    },
  });

  show(order: OrderData): void {
    const { publishNPC, itemReward, foundationReward, FriendLiness } = order.config;
    this.txNpc.text = xls.get('characterId').get(publishNPC)?.name ?? `npc表:${publishNPC}`;
    this.imgRole.skin = `res/itemUI/role/${publishNPC}.png`;
    this.dialog.text = order.getDialogue();
    this.showNeeds(order);
    // The spread makes a new array, so the `push` below does not add to the reward list of the
    // table row.
    const pairs = [...itemReward, { v1: MoneyManager.EXP_ID, v2: foundationReward }];
    // With a `FriendLiness` of 20, a `needFaver` of 100 and a `faver` of 90, the panel shows 10.
    const role = RoleManager.instance.getRoleById(publishNPC);
    // A role gains favour only if the player owns it, and only up to the end of its current level.
    if (role && role.faverPercent < 1)
      pairs.push({ v1: MoneyManager.FAVOR_ID, v2: Math.min(FriendLiness, role.needFaver - role.faver) });
    const science = (effect: number) => ScienceTreeManager.ins.increment(effect);
    showItems(
      this.rewardList,
      pairs.map(({ v1: id, v2 }) => ({ id, cnt: orderReward(id, v2, science) })),
      { tip: false },
    );
  }

  /**
   * Separate from `show`, which would also draw a dialogue line at random again and so could
   * change the customer's words.
   */
  showNeeds(order: OrderData): void {
    this.needs.array = order.needs;
  }
}
