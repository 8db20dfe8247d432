/*
 * Runs the screen of a timed event in which tickets buy draws, with a showcase of suits and
 * characters and a pack for sale. A draw goes from `callClick` through a server request to
 * `prizes.reveal`, and `isDrawing` keeps a second one from starting meanwhile. A purchase in
 * `cheapBuyPanel` comes back as an event that makes `checkBuyCheapReward` show the next pack. The
 * remaining time is worked out again whenever the event windows are announced or the view becomes
 * stale.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { PrizeShow } from '#clientCore/prize/PrizeShow';
import { isDelivered } from '#clientCore/recharge/packs';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { BC } from '#core/event/BC';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { DAY } from '#rules/day';
import { DRAW_EVENT, DRAW_TICKET, DRAW_TIMES, SHOWN_SUITS } from '#rules/luckyDrawActivity';
import { POOL } from '#rules/prize';
import { LuckyDrawActivityModuleUI } from '#ui/luckyDrawActivity/LuckyDrawActivityModuleUI';
import { CHEAP_PACKAGE_BUY_SUCC, CheapBuyPanel } from './CheapBuyPanel';
import { ClothDetailPanel } from './ClothDetailPanel';
import { NpcDetailPanel } from './NpcDetailPanel';
import { Showcase } from './Showcase';

const TICK_MS = 1000;
/** Each pack is sold once. The second is offered after the first. */
const PACKS = [
  { productId: 21, skin: 'luckyDrawActivity/reward6.png' },
  { productId: 22, skin: 'luckyDrawActivity/reward68.png' },
];

/**
 * Asks for the delivery state on each call and keeps no result. If 21 is delivered and 22 is not,
 * this returns 22; once both are, it returns undefined.
 */
const nextPack = () => PACKS.find(({ productId }) => !isDelivered(productId));

/** The event in which the player spends tickets to draw prizes. A showcase presents the best prizes. */
export class LuckyDrawActivityModule extends viewOf(LuckyDrawActivityModuleUI) {
  private readonly prizes = new PrizeShow(this, POOL.EVENT, [DRAW_TICKET]);
  private readonly showcase = new Showcase(this.boxPet, this.boxCloth);
  private readonly cheapBuyPanel = new CheapBuyPanel();
  private readonly npcShowPanel = new NpcDetailPanel();
  private readonly clothShowPanel = new ClothDetailPanel();
  /** True from the request for a draw until its animation has ended. */
  private isDrawing = false;

  override init(): void {
    this.addPreLoad(this.prizes.load());
    this.addPreLoad(xls.load('SkillBase'));
  }

  override onPreloadOver(): void {
    // The pictures and the try-on buttons are matched to `SHOWN_SUITS` by position, so the order
    // here and in `addEventListeners` must stay the same.
    for (const [index, model] of [this.imgSuit1, this.imgSuit2, this.imgSuit3].entries())
      model.skin = pathConfig.getSuitImg(SHOWN_SUITS[index], LocalInfo.sex);
    this.checkBuyCheapReward();
    this.showActivityTime();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnCallOne, () => this.callClick(DRAW_TIMES.ONCE));
    this.onDeliberateClick(this.btnCallTen, () => this.callClick(DRAW_TIMES.TEN));
    this.onClick(this.btnShowRewardDetail, () => this.prizes.preview());
    this.onClick(this.imgRewardBox, this.showCheapBoxInfo);
    this.onClick(this.npcDetail1, () => this.showNpcDetail(1));
    this.onClick(this.npcDetail2, () => this.showNpcDetail(2));
    for (const [index, button] of [this.btnTry1, this.btnTry2, this.btnTry3].entries())
      this.onClick(button, () => this.tryOn(SHOWN_SUITS[index]));
    this.onClick(this.btnLeft, () => this.showcase.slide('right'));
    this.onClick(this.btnRight, () => this.showcase.slide('left'));
    this.on(Events.MOUSE_DOWN, this, (press: SpriteEvent) => this.showcase.watchSwipe(this, press));
    // The pack event is fired on the panel itself, not as a global event, so it needs a listener
    // on that object.
    BC.addEvent(this, this.cheapBuyPanel, CHEAP_PACKAGE_BUY_SUCC, this, this.checkBuyCheapReward);
    this.onEvent('event_windows_told', this.showActivityTime);
    this.onStale(this.showActivityTime);
    timer.loop(TICK_MS, this, this.tickShowcase);
  }

  override popupOver(): void {
    this.prizes.showMoney();
  }

  protected override closeOver(): void {
    // `tryOn` adds this panel as a child of the screen instead of opening it through `DialogMgr`,
    // so the screen disposes of it here.
    this.clothShowPanel.dispose();
  }

  /** Shows the number of days that are left, or on the last day a countdown. */
  private showActivityTime(): void {
    // With no end time, 0 makes the difference negative, which leads to the countdown branch.
    const [, endTime = 0] = SystemOpenManager.ins.getActTimeZone(DRAW_EVENT);
    // Rounds down: 2.5 days left are shown as 2, and 23 hours give 0, which starts the countdown.
    const days = Math.floor((endTime - serverTime()) / DAY);
    // This method runs repeatedly. A countdown left from an earlier call could overwrite the
    // number of days.
    this.stopCountDown(this.txtRestDay);
    if (days >= 1) this.txtRestDay.text = `${days}天`;
    else this.countDown(this.txtRestDay, endTime);
  }

  private async callClick(times: number): Promise<void> {
    // `isDrawing` is tested first, so a tap during a draw does nothing, not even show the tip that
    // the event is over.
    if (this.isDrawing || this.isOver()) return;
    // For ten draws with 7 tickets this is 3, the number offered for purchase. While a guide is
    // running, the request is sent even if tickets are lacking.
    const lacking = times - ItemsInfo.getItemNum(DRAW_TICKET);
    if (lacking > 0 && !guide.isRunning()) return alert.alertQuickBuy(DRAW_TICKET, lacking, true);
    // Set before the first `await`, so that a second tap cannot pass the check above while the
    // request is under way.
    this.isDrawing = true;
    try {
      const { item } = await net.sendAndWait(new pb.cs_activity_draw({ times }));
      await this.prizes.reveal(item);
    } finally {
      // Also runs when the request or the animation fails; otherwise no further draw could start
      // until the screen is opened anew.
      this.isDrawing = false;
    }
  }

  /** Returns whether the event is over, and if so tells the player. Tickets can then neither be used nor bought. */
  private isOver(): boolean {
    const isOver = SystemOpenManager.ins.checkActOver(DRAW_EVENT);
    if (isOver) alert.showFWords('活动已经结束了');
    return isOver;
  }

  // ---- the showcase

  private tickShowcase(): void {
    // The try-on panel is asked separately, because it is a child of this screen and not opened
    // through `DialogMgr`.
    this.showcase.tick(DialogMgr.ins.curShowPanelNum > 0 || this.clothShowPanel.displayed);
  }

  private showNpcDetail(which: number): void {
    this.npcShowPanel.showNpc(which);
    DialogMgr.ins.openOver(this, this.npcShowPanel);
  }

  private tryOn(suitId: number): void {
    // The same figure is used for every suit, so it is dressed before it is shown.
    this.clothShowPanel.showCloth(suitId);
    this.addChild(this.clothShowPanel).showPanel();
  }

  // ---- the packs

  private checkBuyCheapReward(): void {
    // Once both packs are delivered, there is none left and the whole box disappears.
    const pack = nextPack();
    this.boxDailyInfo.visible = pack !== undefined;
    if (pack) this.imgRewardBox.skin = pack.skin;
  }

  /**
   * Offers the next pack. First checks again which pack that is, as an earlier purchase may have been delivered
   * meanwhile.
   */
  private showCheapBoxInfo(): void {
    this.checkBuyCheapReward();
    const pack = nextPack();
    // The missing pack is tested first, so a player who has bought both gets no tip about the
    // event's end.
    if (!pack || this.isOver()) return;
    // Must precede the opening: it also stores the product id that the buy button will use.
    this.cheapBuyPanel.showInfo(pack.productId);
    DialogMgr.ins.openOver(this, this.cheapBuyPanel);
  }
}
