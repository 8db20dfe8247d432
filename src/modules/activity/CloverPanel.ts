import * as alert from '#clientCore/alert/alert';
import { showCost, showItem } from '#clientCore/alert/itemViews';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { setBit } from '#core/util/bits';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { CLAIM, LATE_CLAIM_PRICE, RED_POINT, staminaWindows, windowClaims } from '#rules/activity';
import { dayOf } from '#rules/day';
import { CloverPanelUI } from '#ui/activity/panel/CloverPanelUI';
import { received } from './rewards';

/** The number of the claim that is open all day. The claims for certain hours have the numbers from 1 on. */
const DAILY = 0;

const FACES: Record<number, string> = {
  [CLAIM.OPEN]: 'commonBtn/btn_get.png',
  [CLAIM.TAKEN]: 'commonBtn/btn_yilinqu.png',
  [CLAIM.MISSED]: 'commonBtn/btn_bulin2.png',
  [CLAIM.NOT_YET]: 'commonBtn/btn_bulin.png',
};
const WIDTH = { usual: 135, late: 151 };

/** The state of the claims on one day, as the server sent it. */
interface Claims {
  day: number;
  /** The state of the claim that is open all day: one of `CLAIM`. */
  daily: number;
  /** A bit for each claim for certain hours. It is set if the player has claimed. */
  windows: number;
}

const statesOf = ({ daily, windows }: Claims) => [
  daily,
  ...windowClaims(GlobalConfig.getPhysicalTime, windows, serverTime()),
];

/** The panel for claiming free stamina, three times a day. */
export class CloverPanel extends viewOf(CloverPanelUI) {
  private readonly cards = [
    { button: this.btn1, item: this.item1, txtTime: this.txtTime1 },
    { button: this.btn2, item: this.item2, txtTime: this.txtTime2, cost: this.cost2 },
    { button: this.btn3, item: this.item3, txtTime: this.txtTime3, cost: this.cost3 },
  ];
  private claims?: Claims;

  override onPreloadOver(): void {
    const { AddRewardNum, RewardNum } = xls.get('global').get(1)!;
    const times = [
      '全天可领',
      ...staminaWindows(GlobalConfig.getPhysicalTime).map((ends) => ends.join(' - ')),
    ];
    for (const [claim, { button, item, txtTime }] of this.cards.entries()) {
      const { v1: id, v2: count } = claim === DAILY ? AddRewardNum : RewardNum;
      showItem(item, id, count);
      txtTime.text = times[claim] ?? '';
      button.createFontImg().centerX = 0;
    }
    void this.load();
  }

  override addEventListeners(): void {
    for (const [claim, { button }] of this.cards.entries()) this.onClick(button, () => this.onGet(claim));
    this.onStale(this.load);
  }

  private async load(): Promise<void> {
    const day = dayOf(serverTime());
    const { status: daily } = await this.wait(net.sendAndWait(new pb.cs_get_daily_strength_status()));
    void RedPoint.reqRedPointRefresh(RED_POINT.STAMINA);
    this.setBtnStatus(DAILY, daily);
    const { status: windows } = await this.wait(net.sendAndWait(new pb.cs_get_strength_activity_status()));
    this.claims = { day, daily, windows };
    await this.redraw(this.claims);
  }

  private async redraw(claims: Claims): Promise<void> {
    if (claims.day !== dayOf(serverTime())) return this.load();
    const states = statesOf(claims);
    for (const claim of this.cards.keys()) this.setBtnStatus(claim, states[claim] ?? CLAIM.NOT_YET);
  }

  private setBtnStatus(claim: number, state: number): void {
    const { button, cost } = this.cards[claim];
    button.fontSkin = FACES[state];
    button.width = state === CLAIM.MISSED ? WIDTH.late : WIDTH.usual;
    button.disabled = state === CLAIM.TAKEN || state === CLAIM.NOT_YET;
    button.isDeliberate = state === CLAIM.MISSED;
    if (!cost) return;
    cost.visible = state === CLAIM.MISSED;
    showCost(cost, MoneyManager.LEAF_MONEY_ID, LATE_CLAIM_PRICE);
  }

  /**
   * Claims only if the button still shows the current state. If the time has changed that state, the tap only redraws
   * the buttons, so that it costs the player nothing.
   */
  private async onGet(claim: number): Promise<void> {
    const { claims } = this;
    if (!claims) {
      alert.showFWords('系统初始化中，请稍后~');
      return;
    }
    const state = statesOf(claims)[claim];
    if (claims.day === dayOf(serverTime()) && this.cards[claim].button.fontSkin === FACES[state])
      await this.wait(take(claims, claim, state));
    await this.redraw(claims);
  }
}

function requestFor(claim: number, state: number) {
  if (claim === DAILY) return net.sendAndWait(new pb.cs_get_daily_strength_reward());
  if (state === CLAIM.OPEN) return net.sendAndWait(new pb.cs_get_strength_activity_reward());
  return net.sendAndWait(new pb.cs_replacement_strength_activity_reward({ type: claim }));
}

async function take(claims: Claims, claim: number, state: number): Promise<void> {
  const { items } = await requestFor(claim, state);
  if (claim === DAILY) claims.daily = CLAIM.TAKEN;
  else claims.windows = setBit(claims.windows, claim, 1);
  received(items, RED_POINT.STAMINA, '恭喜获得：');
}
