import { tellReward } from '#clientCore/alert/tellReward';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { IN_PACKAGE, ITEM_KIND } from '#rules/map';

type Counts = ReadonlyMap<number, number>;

interface Goods {
  id: number;
  cnt: number;
}

interface Gain extends Goods {
  /** In milliseconds. */
  time: number;
}

/**
 * What the player has got although no reply told of it. Goods come by notices of their own, just before the reply to
 * whatever brings them. Where that is lost, the player learns of them here, whichever screen has asked.
 */
export class UntoldGoods {
  private static held: Counts = new Map();
  /** What the player's home has, wherever it stands; unknown until the server has told. */
  private static builds?: Map<number, number>;
  /** What the reply to whoever asked may still tell. */
  private static gains: Gain[] = [];
  /** What no reply tells any more, or none ever would, as it came while the connection was away. */
  private static missed: Goods[] = [];
  /** A new connection is there, and the stores are being read anew. */
  private static isReturning = false;
  /** What was told meanwhile, by whoever had asked once more. */
  private static toldOnReturn: number[] = [];

  /** The player's stores must be filled. */
  static setUp(): void {
    const owner = UntoldGoods;
    owner.held = countHeld();
    void countBuilds().then((builds) => {
      owner.builds = builds;
    });
    net.listen(pb.sc_add_build_notify, owner, owner.onBuilds);
    EventManager.on('screens_lost', owner, () => {
      owner.isReturning = true;
      owner.toldOnReturn = [];
    });
    EventManager.on('reply_came', owner, owner.onReply);
    EventManager.on('reply_missed', owner, owner.onReplyMissed);
    EventManager.on('news_missed', owner, owner.tell);
  }

  /** To be called whenever the stores have changed. */
  static compare(): void {
    if (UntoldGoods.isReturning) return;
    const held = countHeld();
    const time = Date.now();
    UntoldGoods.gains.push(...risen(UntoldGoods.held, held).map((goods) => ({ ...goods, time })));
    UntoldGoods.held = held;
  }

  /** The same once the stores have been read anew, after the connection was away. */
  static async compareAfterAbsence(): Promise<void> {
    const builds = await countBuilds();
    const held = countHeld();
    const gained = [
      ...risen(UntoldGoods.held, held),
      ...risen(UntoldGoods.builds ?? builds, builds).filter(({ id }) => !isFlower(id)),
    ].filter(({ id }) => !UntoldGoods.toldOnReturn.includes(id));
    UntoldGoods.missed.push(...gained);
    Object.assign(UntoldGoods, { held, builds, isReturning: false });
    if (UntoldGoods.missed.length > 0) net.expectNoLoss();
  }

  /** Workshops and decorations come into the package. Flowers stand for seeds, which the bag holds. */
  private static onBuilds({ builds }: pb.sc_add_build_notify): void {
    const time = Date.now();
    for (const { buildId: id, whereIs } of builds) {
      if (whereIs !== IN_PACKAGE || isFlower(id)) continue;
      UntoldGoods.gains.push({ id, cnt: 1, time });
      UntoldGoods.builds?.set(id, (UntoldGoods.builds.get(id) ?? 0) + 1);
    }
  }

  /** For whoever tells of these, though no reply that was waited for has brought them. */
  static forget(ids: readonly number[]): void {
    const told = ids.flatMap(SuitsInfo.partsOf);
    if (UntoldGoods.isReturning) UntoldGoods.toldOnReturn.push(...told);
    const isUntold = ({ id }: Goods) => !told.includes(id);
    UntoldGoods.gains = UntoldGoods.gains.filter(isUntold);
    UntoldGoods.missed = UntoldGoods.missed.filter(isUntold);
  }

  /** Whoever asked tells what has come since. */
  private static onReply(since: number): void {
    UntoldGoods.gains = UntoldGoods.gains.filter(({ time }) => time < since);
  }

  /** At once, before a reply to somebody else could seem to tell what has come since. */
  private static onReplyMissed(since: number): void {
    UntoldGoods.missed.push(...UntoldGoods.gains.filter(({ time }) => time >= since));
    UntoldGoods.onReply(since);
  }

  /** What was asked once more is answered first, and a battle tells what it has brought. */
  private static async tell(): Promise<void> {
    await net.sendAndWait(new pb.cs_sync_user_online(), true);
    const goods = UntoldGoods.missed;
    UntoldGoods.missed = [];
    if (goods.length > 0) tellReward(GoodsInfo.createArray(goods, true));
  }
}

const isFlower = (id: number) => xls.get('manageBuildingId').get(id)?.type === ITEM_KIND.FLOWER;

/** What there is more of than before. */
function risen(before: Counts, now: Counts): Goods[] {
  return [...now]
    .map(([id, count]) => ({ id, cnt: count - (before.get(id) ?? 0) }))
    .filter(({ cnt }) => cnt > 0);
}

/** Everything that stands in the player's home or lies in its package. */
async function countBuilds(): Promise<Map<number, number>> {
  const [{ builds }, { decs }] = await Promise.all([
    net.sendAndWait(new pb.cs_map_build_opt(), true),
    net.sendAndWait(new pb.cs_get_all_builds_info(), true),
  ]);
  const counts = new Map(decs.map(({ buildId, buildNum }) => [buildId, buildNum] as const));
  for (const { buildId } of builds) counts.set(buildId, (counts.get(buildId) ?? 0) + 1);
  return counts;
}

/** What comes with every payment is no goods. */
const isGoods = ({ itemID }: GoodsInfo) => itemID !== MoneyManager.VIP_EXP;

function countHeld(): Counts {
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
