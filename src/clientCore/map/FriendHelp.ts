import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { FriendManager } from '#clientCore/friends/FriendManager';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { TimeUtil } from '#core/util/TimeUtil';
import { pb } from '#pb';
import { HELPED_TODAY } from '#rules/refusals';
import { MapInfo } from './MapInfo';
import type { MapItemInfo } from './MapItemInfo';
import type { BubbleContent } from './MapRewardItem';

/**
 * Help that a visitor gives to a friend's workshop or flower: speeding it up, and collecting a reward once it is
 * finished. For each item, both are possible once a day.
 */
export class FriendHelp {
  /** Server time in seconds when the visitor last sped up the item, or 0. */
  private spedUpAt = 0;
  /** Server time in seconds when the visitor last collected the reward, or 0. */
  private collectedAt = 0;

  constructor(private readonly info: MapItemInfo) {}

  static get isAllowed(): boolean {
    return FriendManager.instance.checkIsFriend(MapInfo.mapData);
  }

  get bubbleContent(): BubbleContent | undefined {
    if (this.canSpeedUp) return { picture: 'commonUI/icon_jiasu.png' };
    return this.canCollect ? { picture: 'commonUI/icon_coin.png' } : undefined;
  }

  async help(): Promise<void> {
    const place = { homeId: Number.parseInt(MapInfo.mapData, 10), getTime: this.info.getTime };
    if (this.canSpeedUp) {
      const reply = net.sendAndWait(new pb.cs_reduce_friend_product_time(place));
      showItems('加速奖励：', await markDoneAfter(reply, () => (this.spedUpAt = serverTime())));
    } else if (this.canCollect) {
      const reply = net.sendAndWait(new pb.cs_visit_friend_home_get_star(place));
      showItems('获得：', await markDoneAfter(reply, () => (this.collectedAt = serverTime())));
    }
  }

  private get canSpeedUp(): boolean {
    return this.info.isBusy && !TimeUtil.isToday(this.spedUpAt);
  }

  private get canCollect(): boolean {
    return this.info.hasProducts && !TimeUtil.isToday(this.collectedAt);
  }
}

/**
 * Waits for the reply and marks the help as done for today. Also marks it if the server refuses because the player has
 * already helped today. The bubble that offers the help then disappears.
 */
async function markDoneAfter(reply: Promise<{ items: pb.Item[] }>, markDone: () => void): Promise<pb.Item[]> {
  try {
    const { items } = await reply;
    markDone();
    return items;
  } catch (failure) {
    if ((failure as RequestError).id === HELPED_TODAY) markDone();
    throw failure;
  }
}

function showItems(start: string, items: readonly pb.Item[]): void {
  for (const { id, cnt } of items) alert.showFWords(`${start}${ItemsInfo.getItemName(id)} x${cnt}`);
}
