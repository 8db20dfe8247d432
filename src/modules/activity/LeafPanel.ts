/*
 * Draws the growth plan from the `growPlan` rows and a status message loaded from the server.
 * Preloading fetches both, `onPreloadOver` fills the texts and the list, and later changes edit or
 * reload `status` and then call `redraw`. `buyPlan` leaves `status` alone: the plan counts as
 * bought once `product_delivered` arrives or a reload reports it. A claim marks its own bit after
 * the reply, so it needs no reload.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { bySex } from '#clientCore/data/rewardsOf';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import * as net from '#core/net/net';
import { getBit, setBit } from '#core/util/bits';
import { RedPoint } from '#core/util/RedPoint';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { GROW_PLAN_PRODUCT, RED_POINT } from '#rules/activity';
import { LeafPanelUI } from '#ui/activity/panel/LeafPanelUI';
import type { LeafRenderUI } from '#ui/activity/render/LeafRenderUI';
import { received, showSlot } from './rewards';

/**
 * Adds up the amounts in `v2` and ignores the ids, so the sum has a meaning only for rewards of
 * one kind. An empty list gives 0.
 */
const total = (rewards: readonly xls.pair[]) => rewards.reduce((sum, { v2 }) => sum + v2, 0);

/** The growth plan. The player buys it once, and then gets leaves at certain levels. */
export class LeafPanel extends viewOf(LeafPanelUI) {
  private status = new pb.sc_get_grow_plan_info();
  private readonly steps = this.bindList(this.list, {
    render: this.showStep,
    taps: {
      // List positions count from 0 and reward ids from 1, so the first row claims id 1.
      btnGet: (_row, _cell, position) => this.wait(this.claim(position + 1)).then(() => this.redraw()),
    },
  });

  override init(): void {
    this.addPreLoad(xls.load('growPlan'));
    this.addPreLoad(this.loadStatus());
  }

  override onPreloadOver(): void {
    const { cost, rewardFamale, rewardMale } = RechargeManager.getShopInfo(GROW_PLAN_PRODUCT)!;
    this.steps.array = xls.get('growPlan').getValues();
    this.txtPrice.text = `￥${cost}`;
    this.txtAtOnce.text = total(bySex(rewardFamale, rewardMale));
    this.txtLater.text = total(this.steps.array.map(({ reward }) => reward));
    this.redraw();
  }

  override addEventListeners(): void {
    this.onDeliberateClick(this.btnBuy, buyPlan);
    this.onEvent('product_delivered', this.onDelivery);
    // A delivery or a claim may have been missed while the connection was down, so the whole
    // status is loaded again.
    this.onEvent('reconnected', () => this.wait(this.loadStatus()).then(() => this.redraw()));
  }

  private get isBought(): boolean {
    return this.status.hasGrowPlan === 1;
  }

  private async loadStatus(): Promise<void> {
    this.status = await net.sendAndWait(new pb.cs_get_grow_plan_info());
  }

  private redraw(): void {
    this.boxBuy.visible = !this.isBought;
    this.imgHaveBuy.visible = this.isBought;
    this.steps.refresh();
  }

  private showStep(
    cell: ViewOf<typeof LeafRenderUI>,
    { level, reward }: xls.Row<'growPlan'>,
    position: number,
  ): void {
    // The bit number equals the reward id, so position 2 reads bit 3. `claim` sets the same bit.
    const isClaimed = this.isBought && getBit(this.status.rewardStatus, position + 1) === 1;
    showSlot(cell.item, { id: reward.v1, cnt: reward.v2 }, isClaimed);
    cell.txtDes.text = `主角达到${level}级`;
    cell.btnGet.visible = this.isBought && !isClaimed && LocalInfo.userLv >= level;
    cell.imgDes.visible = !cell.btnGet.visible;
  }

  /**
   * Marks the plan as bought without asking the server again. Deliveries of other products arrive
   * here too and are ignored.
   */
  private onDelivery(productId: number): void {
    if (productId !== GROW_PLAN_PRODUCT) return;
    this.status.hasGrowPlan = 1;
    this.redraw();
  }

  private async claim(id: number): Promise<void> {
    const { item } = await net.sendAndWait(new pb.cs_get_grow_plan_reward({ id }));
    // Runs only after the reply, so a failed request leaves the reward claimable.
    this.status.rewardStatus = setBit(this.status.rewardStatus, id, 1);
    received(item ? [item] : [], RED_POINT.GROW_PLAN);
  }
}

async function buyPlan(): Promise<void> {
  await RechargeManager.buy(GROW_PLAN_PRODUCT);
  void RedPoint.reqRedPointRefresh(RED_POINT.GROW_PLAN);
}
