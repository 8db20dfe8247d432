/*
 * Runs the picking activity from its announcement until no round is left. After start has loaded
 * the resources and built the views, the server's messages begin a round, take away picked fruits
 * and finish it, while two timers check the avatar's reach and redraw the banner. A pick is only a
 * request: the fruit disappears when the server reports it as picked. `isPlaying` tells a round
 * from the wait before it, and `shown` exists only between the end of loading and destory.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { cleanUp } from '#core/base/lifetime';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import * as res from '#core/res/res';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { ACTIVITY, ANNOUNCED, FRUITS, PICK } from '#rules/familyActivity';
import { PickItemActivityHaveInfoUI } from '#ui/familyPickItem/PickItemActivityHaveInfoUI';
import { PickItemActivityInfoUI } from '#ui/familyPickItem/PickItemActivityInfoUI';
import { FamilyFruits, fruitAt } from './FamilyFruits';
import { showBanner } from './showBanner';

const TICK = 500;
const TICKS_A_SECOND = 1000 / TICK;
const CHECK_FRAMES = 2;
const BASKET_X = 20;

/**
 * The texts for refused picks, by the server's code. A code without an entry gives an empty text.
 */
const REFUSALS: Record<number, ((posId: number) => string) | undefined> = {
  [PICK.TAKEN]: () => '速度慢了。已经被人捡走了！',
  [PICK.ENOUGH]: (posId) => `背包中的${ItemsInfo.getItemName(fruitAt(posId))}已达本轮可拥有最大上限`,
  [PICK.OVER]: () => '活动结束了！',
};

/**
 * The fruit picking on the family's map, with its banner, the player's basket and the fruits. The avatar picks a fruit
 * by coming close to it.
 */
export class FamilyPickItemBean {
  /**
   * Replaced by a new record when a round finishes, so a late reply can be matched to its round by
   * identity.
   */
  private info!: pb.FamilyActivity;
  private shown?: {
    banner: ViewOf<typeof PickItemActivityInfoUI>;
    basket: ViewOf<typeof PickItemActivityHaveInfoUI>;
    fruits: FamilyFruits;
  };
  private isPlaying = false;
  /**
   * Begins at the server's canPick and falls by one for each fruit reported as picked.
   */
  private restNum = 0;
  /** Ticks since the round began. */
  private ticks = 0;
  private isDestroyed = false;

  async start(info: pb.FamilyActivity): Promise<void> {
    this.info = info;
    // Registered before the loading, so that a round that finishes meanwhile still updates `info`.
    net.listen(pb.sc_notify_family_activity_finish, this, this.onFinish);
    await Promise.all([res.load('atlas/familyPickItem.atlas'), xls.load('familyPick'), xls.load('family')]);
    // If destory ran during the loading, its cleanup is over, and views and timers made now would
    // stay behind.
    if (this.isDestroyed) return;
    const banner = showBanner(new (viewOf(PickItemActivityInfoUI))(), 'pickingBanner');
    const basket = LayerManager.uiLayer.addChild(new (viewOf(PickItemActivityHaveInfoUI))());
    Object.assign(basket, { name: 'basket', anchorY: 0.5 }).pos(BASKET_X, stage.height / 2);
    this.shown = { banner, basket, fruits: new FamilyFruits(MapManager.mapItemsLayer!) };
    net.listen(pb.sc_notify_family_map_pick_item_begin, this, this.onBegin);
    net.listen(pb.sc_notify_family_map_items, this, this.onPicked);
    timer.frameLoop(CHECK_FRAMES, this, this.checkReach);
    timer.loop(TICK, this, this.tick);
    this.refresh();
    this.showCounts();
    // A player who arrives after the round has begun has to ask for its fruits.
    if (serverTime() >= this.info.startTime) void this.joinRound();
  }

  destory(): void {
    this.isDestroyed = true;
    cleanUp(this);
    timer.clearAll(this);
    this.shown?.banner.dispose();
    this.shown?.basket.dispose();
    this.shown?.fruits.clear();
    this.shown = undefined;
  }

  // ---- rounds

  private async joinRound(): Promise<void> {
    const { info } = this;
    const reply = await net.sendAndWait(new pb.cs_family_pick_items_info());
    // Drops the reply if the bean was destroyed or the round finished during the wait.
    if (!this.shown || this.info !== info || reply.flag !== 1) return;
    // FamilyFruits.add leaves other positions alone, so fruits that the reply no longer contains
    // must go first.
    this.shown.fruits.clear();
    this.onBegin(reply);
  }

  private onBegin({ pickItems, canPick }: { pickItems: pb.PickItem[]; canPick: number }): void {
    this.isPlaying = true;
    this.ticks = 0;
    this.restNum = canPick;
    this.shown!.fruits.add(pickItems);
    this.showCounts();
    this.tick();
  }

  private onPicked({ pickItems }: pb.sc_notify_family_map_items): void {
    // With 2 left and 3 reported, the result is 0 and not -1.
    this.restNum = Math.max(0, this.restNum - pickItems.length);
    for (const { posId } of pickItems) this.shown!.fruits.remove(posId);
    this.refresh();
  }

  private onFinish({ activity, items }: pb.sc_notify_family_activity_finish): void {
    // Other activities of the family may finish with the same message.
    if (activity?.eventId !== ACTIVITY.PICKING) return;
    this.isPlaying = false;
    this.info = activity;
    if (items.length > 0) alert.showReward(GoodsInfo.createArray(items));
    // A count of 0 ends the activity. destory then clears `shown`, and the calls below do nothing.
    if (activity.count === 0) this.destory();
    this.shown?.fruits.clear();
    this.refresh();
    this.showCounts();
  }

  // ---- picking

  private checkReach(): void {
    // Set whenever this runs: start creates it before the timer, and destory stops the timer
    // before clearing it.
    const { fruits } = this.shown!;
    fruits.turnGlows();
    if (!this.isPlaying) return;
    // reachedFrom returns a position once for each approach, so an avatar that stands still beside
    // a fruit does not repeat the request.
    for (const posId of fruits.reachedFrom(PeopleManager.getInstance().player)) void this.pick(posId);
  }

  private async pick(posId: number): Promise<void> {
    const { isOver } = await net.sendAndWait(new pb.cs_family_map_pick_item({ posId }));
    // Only the basket changes here; onPicked removes the fruit.
    if (isOver === PICK.DONE) this.showCounts();
    else alert.showFWords(REFUSALS[isOver]?.(posId) ?? '');
  }

  private tick(): void {
    this.refresh();
    // One tick more than the period, so that the server never refuses the request as too early.
    const period = xls.get('family').get(1)!.pickGainTime * TICKS_A_SECOND + 1;
    // With a pickGainTime of 10, the period is 10 * 2 + 1 = 21 ticks, so requests are 10.5 seconds
    // apart. Ticks are counted between rounds too, but onBegin resets them.
    if (++this.ticks % period === 0 && this.isPlaying) void this.fetchGain();
  }

  private async fetchGain(): Promise<void> {
    const { items } = await net.sendAndWait(new pb.cs_get_family_pick_items_gain(), true);
    for (const { id, cnt } of items) alert.showFWords(`获得：${ItemsInfo.getItemName(id)} x${cnt}`);
  }

  // ---- drawing

  private refresh(): void {
    if (!this.shown) return;
    const { banner, basket } = this.shown;
    const { startTime, endTime, count } = this.info;
    const now = serverTime();
    // A time that has passed reads as zero, not as a negative one.
    const until = (time: number) => StringUtils.getDateStr(Math.max(0, time - now));
    const round = `第${StringUtils.num2Chinese(count)}轮`;
    // The banner appears ANNOUNCED seconds before the start and hides while the map is edited. The
    // basket follows it, but only during a round.
    banner.visible = now >= startTime - ANNOUNCED && !MapInfo.mapEditState;
    basket.visible = banner.visible && this.isPlaying;
    banner.txtTitle.text = this.isPlaying ? '花园采摘活动正在进行中' : '花园采摘活动即将开始';
    banner.boxPlay.visible = this.isPlaying;
    banner.boxWait.visible = !this.isPlaying;
    banner.txtRound.text = round;
    banner.txtRound1.text = round;
    banner.txtRestNum.text = this.restNum;
    banner.txtRestTime.text = until(endTime);
    banner.txtRestTime1.text = until(startTime);
  }

  private showCounts(): void {
    if (!this.shown) return;
    const { txtNum_1, txtNum_2, txtNum_3 } = this.shown.basket;
    // The labels follow the order of FRUITS: txtNum_1 shows FRUITS[0]. The numbers are what the
    // player owns, not the picks of this round.
    for (const [index, label] of [txtNum_1, txtNum_2, txtNum_3].entries())
      label.text = `x${ItemsInfo.getItemNum(FRUITS[index])}`;
  }
}
