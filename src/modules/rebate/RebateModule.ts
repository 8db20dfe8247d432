/*
 * Sells a pack and hands out its later rewards day by day. Two bit fields from the server are
 * folded into one state for each free day, and redraw derives the buttons and the day cells from
 * these states and from whether the pack is delivered. The table and the states are both
 * preloaded, because the first redraw needs them. A delivery only redraws, stale data is fetched
 * again first, and a claim changes the state locally.
 */
import * as alert from '#clientCore/alert/alert';
import { showItems } from '#clientCore/alert/itemViews';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { type Item, isFemale, rewardsOf } from '#clientCore/data/rewardsOf';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { isDelivered } from '#clientCore/recharge/packs';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import * as net from '#core/net/net';
import { getBit } from '#core/util/bits';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { DAY } from '#rules/day';
import { FREE_DAYS, rowOfDay, SHOP_ID } from '#rules/rebate';
import { RabateModuleUI } from '#ui/rebate/RabateModuleUI';
import type { RebateRenderUI } from '#ui/rebate/render/RebateRenderUI';

const REBATE_EVENT = 7;
/**
 * loadStates sets no state for this day, as its reward comes with the pack itself; showDay derives
 * one from the delivery.
 */
const PURCHASE_DAY = 0;

/**
 * NO_REWARD means neither due nor claimed, so it also covers the days still ahead.
 */
const STATE = { NO_REWARD: 0, HAVE_REWARD: 1, GETED_REWARD: 2 };

/** A pack for money that brings a further reward on each of the next two days. */
export class RebateModule extends viewOf(RabateModuleUI) {
  private readonly states = new Map<number, number>();
  /**
   * The position in this array is the day, 0 to 2. It selects the skin, the row for the preview
   * and the picture that showDay greys.
   */
  private readonly details = [this.btnDetail_0, this.btnDetail_1, this.btnDetail_2];
  private readonly days = this.bindList(this.list, { render: this.showDay });

  override init(): void {
    this.addPreLoad(xls.load('rechargeRebate'));
    this.addPreLoad(this.loadStates());
  }

  override onPreloadOver(): void {
    this.imgSuit.skin = isFemale() ? 'unpack/rebate/woman.png' : 'unpack/rebate/man.png';
    for (const [day, detail] of this.details.entries())
      detail.skin = `rebate/detail_${day}_${LocalInfo.sex}.png`;
    this.redraw();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnBuy, () => RechargeManager.buy(SHOP_ID));
    this.onClick(this.btnGetRwd, this.claim);
    this.onEvent('product_delivered', this.redraw);
    this.onStale(() => this.wait(this.loadStates()).then(() => this.redraw()));
    this.everySecond(this.showTimeLeft);
    for (const [day, detail] of this.details.entries())
      this.onClick(detail, () => ModuleManager.open('rewardDetail.PreviewModule', rowOf(day).showpiece));
  }

  private showTimeLeft(now: number): void {
    const [, end = 0] = SystemOpenManager.ins.getActTimeZone(REBATE_EVENT);
    // A day that has begun counts as a whole one: one and a half days left show as 2. After the
    // end, or without a known end, the text shows 0.
    this.txtDay.text = `${Math.max(0, Math.ceil((end - now) / DAY))}天`;
  }

  private async loadStates(): Promise<void> {
    const { status, flag } = await net.sendAndWait(new pb.cs_get_pay_back_reward_status());
    for (const day of FREE_DAYS) {
      const unlessDue = getBit(flag, day) ? STATE.GETED_REWARD : STATE.NO_REWARD;
      // The status bit wins: a day with that bit set is due, whatever its bit in `flag` says.
      this.states.set(day, getBit(status, day) ? STATE.HAVE_REWARD : unlessDue);
    }
  }

  /**
   * Follows the order of FREE_DAYS, so the first match is taken when several days are in the same
   * state.
   */
  private firstDayIn(state: number): number | undefined {
    return FREE_DAYS.find((day) => this.states.get(day) === state);
  }

  private redraw(): void {
    const isDue = this.firstDayIn(STATE.HAVE_REWARD) !== undefined;
    // False only when each free day has been claimed, which then hides the claim button for good.
    const isMoreToCome = isDue || this.firstDayIn(STATE.NO_REWARD) !== undefined;
    this.days.array = [PURCHASE_DAY, ...FREE_DAYS];
    this.btnBuy.visible = !isDelivered(SHOP_ID);
    this.btnGetRwd.visible = isDelivered(SHOP_ID) && isMoreToCome;
    this.btnGetRwd.fontSkin = isDue ? 'rebate/t_getReward.png' : 'rebate/t_tomorrow.png';
  }

  private showDay(cell: ViewOf<typeof RebateRenderUI>, day: number): void {
    const ofPurchase = isDelivered(SHOP_ID) ? STATE.GETED_REWARD : STATE.NO_REWARD;
    // The fallback serves the purchase day, which has no entry in the map.
    const state = this.states.get(day) ?? ofPurchase;
    cell.imgIcon.skin = `rebate/icon_${day}.png`;
    // A claimed day shows its printed rewards alone. Before that, the items that stand in for a
    // showpiece already owned are added after the printed ones, and the day's detail picture turns
    // grey.
    const inPlace = state === STATE.GETED_REWARD ? [] : inPlaceOfShowpiece(day);
    this.details[day].gray = inPlace.length > 0;
    showItems(cell.listRwd, [...rewardsOf(rowOf(day)), ...inPlace]);
    cell.imgGet.visible = state === STATE.GETED_REWARD;
    cell.boxTitle.visible = state === STATE.NO_REWARD;
    cell.imgTitle.skin = this.conditionOf(day);
  }

  /**
   * Of the days that are not yet due, the first is promised for tomorrow and a later one for the
   * third day. If days 1 and 2 both wait, day 1 reads as tomorrow; once day 1 is due, day 2 does.
   */
  private conditionOf(day: number): string {
    if (day === PURCHASE_DAY) return 'rebate/购买即得.png';
    return day === this.firstDayIn(STATE.NO_REWARD) ? 'rebate/明日可领.png' : 'rebate/第3天可领.png';
  }

  private async claim(): Promise<void> {
    const day = this.firstDayIn(STATE.HAVE_REWARD);
    // With nothing due the button carries the picture for tomorrow, and a tap on it merely closes
    // the panel.
    if (day === undefined) return this.destroy();
    await this.wait(claimDay(day));
    // Set only after the reply, so a request that rejects leaves the day due. Each tap claims one
    // day; if another is due, the redraw keeps the button for it.
    this.states.set(day, STATE.GETED_REWARD);
    this.redraw();
  }
}

/**
 * Needs the table that init preloads, and a row for each day that is passed in.
 */
const rowOf = (day: number) => xls.get('rechargeRebate').get(rowOfDay(day))!;

/**
 * Returns the items that replace the day's suit or fairy sprite if the player already owns it, or else an empty list.
 */
function inPlaceOfShowpiece(day: number): Item[] {
  const { showpiece } = rowOf(day);
  return expectedRewards([{ id: showpiece, cnt: 1 }]).filter(({ id }) => id !== showpiece);
}

async function claimDay(day: number): Promise<void> {
  const { itms } = await net.sendAndWait(new pb.cs_get_pay_back_reward({ day }));
  alert.showReward(GoodsInfo.createArray(itms));
}
