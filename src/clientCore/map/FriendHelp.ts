import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { FriendManager } from '#clientCore/friends/FriendManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { MapInfo } from './MapInfo';
import type { MapItemInfo } from './MapItemInfo';
import type { RewardSign } from './MapRewardItem';

/** What a visitor can do for a workshop or a flower: speed it up, and then get something of it, each once a visit. */
export class FriendHelp {
  private isFriendSpeedUpFlag = false;
  private isFriendHarvestFlag = false;

  constructor(private readonly info: MapItemInfo) {}

  static get isAllowed(): boolean {
    return FriendManager.instance.checkIsFriend(MapInfo.mapData);
  }

  get sign(): RewardSign | undefined {
    if (this.canSpeedUp) return { picture: 'commonUI/icon_jiasu.png' };
    return this.canCollect ? { picture: 'commonUI/icon_coin.png' } : undefined;
  }

  async give(): Promise<void> {
    const homeId = Number.parseInt(MapInfo.mapData, 10);
    const { getTime } = this.info;
    if (this.canSpeedUp) {
      const { items } = await net.sendAndWait(new pb.cs_reduce_friend_product_time({ homeId, getTime }));
      this.isFriendSpeedUpFlag = true;
      tell('加速奖励：', items);
    } else if (this.canCollect) {
      const { items } = await net.sendAndWait(new pb.cs_visit_friend_home_get_star({ homeId, getTime }));
      this.isFriendHarvestFlag = true;
      tell('获得：', items);
    }
  }

  private get canSpeedUp(): boolean {
    return !this.isFriendSpeedUpFlag && this.info.isBusy;
  }

  private get canCollect(): boolean {
    return !this.isFriendHarvestFlag && this.info.hasProducts;
  }
}

function tell(start: string, items: readonly pb.Item[]): void {
  for (const { id, cnt } of items) alert.showFWords(`${start}${ItemsInfo.getItemName(id)} x${cnt}`);
}
