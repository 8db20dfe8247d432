import { tellReward } from '#clientCore/alert/tellReward';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { IN_PACKAGE, ITEM_KIND } from '#rules/map';

interface Gain {
  id: number;
  cnt: number;
  /** In milliseconds. */
  time: number;
}

/**
 * What the player has got although no reply told of it. Goods come by notices of their own, just before the reply to
 * whatever brings them. Where that is lost, the player learns of them here, whichever screen has asked.
 */
export class UntoldGoods {
  private static held = new Map<number, number>();
  private static gains: Gain[] = [];
  /** From when on gains may lack their reply. */
  private static since = Number.POSITIVE_INFINITY;

  /** The player's stores must be filled. */
  static setUp(): void {
    const owner = UntoldGoods;
    owner.held = countHeld();
    net.listen(pb.sc_add_build_notify, owner, owner.onBuilds);
    EventManager.on('reply_came', owner, owner.onReply);
    EventManager.on('reply_missed', owner, owner.suspectSince);
    EventManager.on('news_missed', owner, owner.tell);
  }

  /** To be called whenever the stores have changed. */
  static compare(): void {
    const held = countHeld();
    const time = Date.now();
    for (const [id, count] of held) {
      const cnt = count - (UntoldGoods.held.get(id) ?? 0);
      if (cnt > 0) UntoldGoods.gains.push({ id, cnt, time });
    }
    UntoldGoods.held = held;
  }

  /** The same once the stores have been read anew: nobody told what came while the connection was away. */
  static compareAfterAbsence(): void {
    UntoldGoods.suspectSince(Date.now());
    UntoldGoods.compare();
  }

  /** Workshops and decorations come into the package. Flowers stand for seeds, which the bag holds. */
  private static onBuilds({ builds }: pb.sc_add_build_notify): void {
    const time = Date.now();
    const kindOf = (id: number) => xls.get('manageBuildingId').get(id)?.type;
    for (const { buildId: id, whereIs } of builds)
      if (whereIs === IN_PACKAGE && kindOf(id) !== ITEM_KIND.FLOWER)
        UntoldGoods.gains.push({ id, cnt: 1, time });
  }

  /** For a notice that tells of these itself. */
  static forget(items: readonly { id: number }[]): void {
    const ids = new Set(items.map(({ id }) => id));
    UntoldGoods.gains = UntoldGoods.gains.filter(({ id }) => !ids.has(id));
  }

  /** Whoever asked tells what has come since. */
  private static onReply(since: number): void {
    UntoldGoods.gains = UntoldGoods.gains.filter(({ time }) => time < since);
  }

  private static suspectSince(time: number): void {
    UntoldGoods.since = Math.min(UntoldGoods.since, time);
  }

  private static tell(): void {
    const goods = UntoldGoods.gains.filter(({ time }) => time >= UntoldGoods.since);
    UntoldGoods.gains = [];
    UntoldGoods.since = Number.POSITIVE_INFINITY;
    if (goods.length === 0) return;
    net.expectNoLoss();
    tellReward(GoodsInfo.createArray(goods, true));
  }
}

/** What comes with every payment is no goods. */
const isGoods = ({ itemID }: GoodsInfo) => itemID !== MoneyManager.VIP_EXP;

function countHeld(): Map<number, number> {
  const stacks = [...ItemBagManager.getAllItems(), ...MaterialBagManager.getAllItems()];
  return new Map([
    ...stacks
      .map(({ goodsInfo }) => goodsInfo)
      .filter(isGoods)
      .map(({ itemID, itemNum }) => [itemID, itemNum] as const),
    ...LocalInfo.allClothes.map(({ id }) => [id, 1] as const),
    ...RoleManager.instance.getAllRoles().map(({ id }) => [id, 1] as const),
  ]);
}
