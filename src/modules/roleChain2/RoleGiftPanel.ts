/*
 * Shows the gifts in the bag and the favour of one role, and sends a gift on each tap. `show` sets
 * the role and draws both parts. The answer to a gift comes back from outside through `thank`,
 * which measures the gain against `favourBefore`, plays the effect and the voice, and tells the
 * player. A role with a favour task sees the task box in place of the gifts.
 */
import * as alert from '#clientCore/alert/alert';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { FavorTaskMgr } from '#clientCore/task/FavorTaskMgr';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { ITEM_USE } from '#rules/itemUse';
import { GiftPanelUI } from '#ui/roleChain2/GiftPanelUI';
import { RoleChainVoice } from './RoleChainVoice';
import { showHeart } from './showHeart';

const EFFECT = 'res/animate/favor/effect.sk';

/** The row of gifts. `RoleChainModule` slides it in and out, and updates it when the bag or the favour has changed. */
export class RoleGiftPanel extends viewOf(GiftPanelUI) {
  private roleId = 0;
  /**
   * The favour at the latest tap, from which `thank` works out the gain.
   */
  private favourBefore = 0;
  private readonly gifts = this.bindList(this.list, {
    render: (cell, id: number) => {
      cell.img.skin = ItemsInfo.getItemIconUrl(id);
      cell.txtName.text = ItemsInfo.getItemName(id);
      cell.txtNum.text = `拥有:${ItemBagManager.getItemNum(id)}`;
    },
    onTap: (id) => this.give(id),
    isDeliberate: true,
  });

  show(roleId: number): void {
    this.turnTo(roleId);
    this.showFavour();
    this.showGifts();
  }

  /**
   * Can be called on its own when the bag changes, as it does not depend on the role.
   */
  showGifts(): void {
    this.gifts.array = ItemBagManager.getItemsByEvent(ITEM_USE.BOND_GIFT).map(
      ({ goodsInfo }) => goodsInfo.itemID,
    );
    this.txtEmpty.visible = this.gifts.length === 0;
  }

  thank(roleId: number, levelChanged: boolean): void {
    // Comes first, because the `role` getter reads the id set here, and because the new favour may
    // have brought a task that hides the gift box.
    this.turnTo(roleId);
    const { name, faver, faverPercent } = this.role;
    if (this.boxGift.visible) {
      const effect = BoneMgr.ins.play(EFFECT, 0, false, this.spFavor);
      effect.pos(this.spFavor.width / 2, this.spFavor.height / 2);
      // The heart and the figures keep their old values until the effect has ended.
      effect.once(Events.COMPLETE, this, this.showFavour);
    }
    // The gain chooses among the gift lines: from 120 to 140 it is 20, which gives 'gift2'. A new
    // level has its own line, for which the gain is not used.
    RoleChainVoice.instance.playSound(roleId, levelChanged ? 'favorLvUp' : 'gift', faver - this.favourBefore);
    // A full bar with the last task still unfinished means that a task comes next, so the message
    // points to it.
    const wantsTask = faverPercent === 1 && !FavorTaskMgr.ins.checkTaskOver(roleId);
    alert.showFWords(`你和${name}的好感度增加啦！${wantsTask ? '先去完成任务吧' : ''}`);
  }

  private get role() {
    // The role must be owned, as the callers read its fields without a check.
    return RoleManager.instance.getRoleById(this.roleId)!;
  }

  private turnTo(roleId: number): void {
    this.roleId = roleId;
    this.boxTask.visible = FavorTaskMgr.ins.checkHaveTask(roleId);
    this.boxGift.visible = !this.boxTask.visible;
  }

  private showFavour(): void {
    const { role } = this;
    showHeart(this.spFavor, role);
    this.txtExp.text = ` ${role.faver}/${role.needFaver}`;
  }

  /** Every tap gives one gift, without waiting for the reply. */
  private give(giftId: number): void {
    // Must be read before the request, as the reply raises the role's favour and the gain would be
    // lost.
    this.favourBefore = this.role.faver;
    void RoleManager.instance.giveGift(this.roleId, giftId);
    guide.reportAction('selectFirstGift');
  }
}
