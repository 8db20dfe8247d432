/*
 * Lists the rewards for reaching certain levels, each row with a normal part and a card part that
 * are claimed separately. The server status holds one bit field per part, and `unclaimed` turns a
 * row's two bits into the flags that drawing, scrolling and claiming all work from. A tap goes
 * through `claim`, which picks the parts to ask for, and `take`, which sends the request and marks
 * the bits after the reply.
 */
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { bySex, toItems } from '#clientCore/data/rewardsOf';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as net from '#core/net/net';
import { getBit, setBit } from '#core/util/bits';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { LEVEL_REWARD, RED_POINT } from '#rules/activity';
import { LvRewardPanelUI } from '#ui/activity/panel/LvRewardPanelUI';
import type { LvRewardRenderUI } from '#ui/activity/render/LvRewardRenderUI';
import { received, showSlot } from './rewards';

/**
 * Bit flags: they are joined with `|` and tested with `&`, so they must not share a bit.
 */
const { NORMAL, CARD } = LEVEL_REWARD;

export class LvRewardPanel extends viewOf(LvRewardPanelUI) {
  private status = new pb.sc_get_level_activity_status();
  private readonly rows = this.bindList(this.list, {
    render: this.showRow,
    taps: {
      imgGet: (_row, _cell, position) => this.claim(position),
      imgVipGet: (_row, _cell, position) => this.claim(position),
    },
  });

  override init(): void {
    this.addPreLoad(xls.load('levelReward'));
    this.addPreLoad(this.loadStatus());
  }

  override onPreloadOver(): void {
    this.rows.array = xls.get('levelReward').getValues();
    // Finds the first row whose normal part is open. If there is none, the index is -1 and the
    // list starts at the top.
    const firstOpen = this.rows.array.findIndex((_row, position) => this.unclaimed(position) & NORMAL);
    this.rows.scrollTo(Math.max(0, firstOpen));
  }

  override addEventListeners(): void {
    // Keeps the scroll position: only the rows are redrawn after the reload.
    this.onEvent('reconnected', () => this.wait(this.loadStatus()).then(() => this.rows.refresh()));
  }

  private async loadStatus(): Promise<void> {
    this.status = await net.sendAndWait(new pb.cs_get_level_activity_status());
  }

  /** Returns the flags, `NORMAL` and `CARD`, of the rewards in a row that the player has not claimed yet. */
  private unclaimed(position: number): number {
    const { flag, flag2 } = this.status;
    // Row 0 uses bit 1 in both fields. If only its `flag` bit is set, the result is `CARD`.
    return (getBit(flag, position + 1) ? 0 : NORMAL) | (getBit(flag2, position + 1) ? 0 : CARD);
  }

  private showRow(
    cell: ViewOf<typeof LvRewardRenderUI>,
    row: xls.Row<'levelReward'>,
    position: number,
  ): void {
    const open = this.unclaimed(position);
    cell.txtLv.text = `角色到达${row.levelLimit}`;
    cell.imgHave.visible = open === 0;
    cell.imgGet.visible = (open & NORMAL) !== 0;
    cell.imgGet.disabled = LocalInfo.userLv < row.levelLimit;
    // Hide this button while `imgGet` covers it: a disabled `imgGet` would let taps through to it.
    cell.imgVipGet.visible = open === CARD;
    const printed = toItems(bySex(row.reward, row.rewardMale));
    // A claimed row shows the rewards as the table has them; an open one shows what
    // `expectedRewards` makes of them.
    const rewards = open & NORMAL ? expectedRewards(printed) : printed;
    for (const [index, slot] of [cell.slot1, cell.slot2, cell.slot3].entries()) {
      slot.visible = index < rewards.length;
      if (slot.visible) showSlot(slot, rewards[index], !(open & NORMAL));
    }
    showSlot(cell.slotCard, toItems([row.addReward])[0], !(open & CARD));
  }

  private async claim(position: number): Promise<void> {
    // Without `isQuarter` only the normal part can be asked for. A row with just `CARD` open then
    // gives 0, and the tap leads to the flower pet module instead of sending a request.
    const type = this.unclaimed(position) & (this.status.isQuarter === 1 ? NORMAL | CARD : NORMAL);
    if (type === 0) {
      ModuleManager.closeModuleByName('activity');
      await ModuleManager.open('flowerPet.FlowerPetModule');
      return;
    }
    await this.wait(this.take(position + 1, type));
    this.rows.refresh();
  }

  private async take(index: number, type: number): Promise<void> {
    LoadingManager.showSmall();
    // The loading sign must go away after a failure too, hence `finally`.
    const { reward } = await net
      .sendAndWait(new pb.cs_get_level_activity_reward({ index, type }))
      .finally(() => LoadingManager.hideSmall(true));
    // Read after the reply, because a reconnect may have replaced `this.status` during the wait.
    const { status } = this;
    if (type & NORMAL) status.flag = setBit(status.flag, index, 1);
    if (type & CARD) status.flag2 = setBit(status.flag2, index, 1);
    received(reward, RED_POINT.LEVELS);
  }
}
