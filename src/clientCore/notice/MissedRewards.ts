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
  /** Time of arrival in milliseconds. */
  time: number;
}

/**
 * Shows rewards that no screen has shown, because the connection was lost. Items arrive in push messages, just before
 * the reply to the request that brought them. Normally, the screen that sent the request shows the items. If the reply
 * is lost, that screen has closed, so this class shows the items instead.
 */
export class MissedRewards {
  private static owned: Counts = new Map();
  /**
   * Number of each building that the player has, on the map and in the package. Undefined until the server has
   * answered.
   */
  private static builds?: Map<number, number>;
  /** New items that a screen may still show when its reply arrives. */
  private static gains: Gain[] = [];
  /** New items that no screen will show: their reply was lost, or they came while there was no connection. */
  private static missed: Goods[] = [];
  /** True from the return of a lost connection until the player's data has been reloaded. */
  private static isReconnecting = false;
  /** Ids of items that were shown elsewhere while `isReconnecting` was true. */
  private static shownMeanwhile: number[] = [];

  /** Starts to watch for missed rewards. The player's items, clothes and roles must be loaded. */
  static setUp(): void {
    const owner = MissedRewards;
    owner.owned = countOwned();
    void countBuilds().then((builds) => {
      owner.builds = builds;
    });
    net.listen(pb.sc_add_build_notify, owner, owner.onBuilds);
    EventManager.on('reconnect_closes_screens', owner, () => {
      owner.isReconnecting = true;
      owner.shownMeanwhile = [];
    });
    EventManager.on('reply_received', owner, owner.forgetGainsSince);
    EventManager.on('reply_lost', owner, owner.keepGainsSince);
    EventManager.on('reconnected', owner, owner.showMissed);
  }

  /** Finds new items. Call this each time the player's items, clothes or roles have changed. */
  static findNew(): void {
    if (MissedRewards.isReconnecting) return;
    const owned = countOwned();
    const time = Date.now();
    MissedRewards.gains.push(
      ...findIncreases(MissedRewards.owned, owned).map((goods) => ({ ...goods, time })),
    );
    MissedRewards.owned = owned;
  }

  /** Finds items that are new since the connection was lost. Call this when the player's data has been reloaded. */
  static async findNewAfterReconnect(): Promise<void> {
    const builds = await countBuilds();
    const owned = countOwned();
    const gained = [
      ...findIncreases(MissedRewards.owned, owned),
      ...findIncreases(MissedRewards.builds ?? builds, builds).filter(({ id }) => !isFlower(id)),
    ].filter(({ id }) => !MissedRewards.shownMeanwhile.includes(id));
    MissedRewards.missed.push(...gained);
    Object.assign(MissedRewards, { owned, builds, isReconnecting: false });
    if (MissedRewards.missed.length > 0) net.skipLossWarning();
  }

  /**
   * Records new buildings that the player can place. Leaves out flowers: the server sends them for new seeds, and seeds
   * are already counted as items.
   */
  private static onBuilds({ builds }: pb.sc_add_build_notify): void {
    const time = Date.now();
    for (const { buildId: id, whereIs } of builds) {
      if (whereIs !== IN_PACKAGE || isFlower(id)) continue;
      MissedRewards.gains.push({ id, cnt: 1, time });
      MissedRewards.builds?.set(id, (MissedRewards.builds.get(id) ?? 0) + 1);
    }
  }

  /**
   * Marks items as shown. Call this for rewards that a screen shows itself, so that `MissedRewards` does not show them
   * again.
   */
  static markShown(ids: readonly number[]): void {
    const shown = ids.flatMap(SuitsInfo.partsOf);
    if (MissedRewards.isReconnecting) MissedRewards.shownMeanwhile.push(...shown);
    const isNotShown = ({ id }: Goods) => !shown.includes(id);
    MissedRewards.gains = MissedRewards.gains.filter(isNotShown);
    MissedRewards.missed = MissedRewards.missed.filter(isNotShown);
  }

  /**
   * Forgets the items that arrived after a request was sent (at the time `since`). The screen that gets the reply shows
   * them.
   */
  private static forgetGainsSince(since: number): void {
    MissedRewards.gains = MissedRewards.gains.filter(({ time }) => time < since);
  }

  /** Keeps the items of a lost reply. This must happen at once, or the reply to another request would remove them. */
  private static keepGainsSince(since: number): void {
    MissedRewards.missed.push(...MissedRewards.gains.filter(({ time }) => time >= since));
    MissedRewards.forgetGainsSince(since);
  }

  /**
   * Shows the missed items. First sends a request and waits for the reply. By then, repeated requests and a running
   * battle have shown their own rewards.
   */
  private static async showMissed(): Promise<void> {
    await net.sendAndWait(new pb.cs_sync_user_online(), true);
    const goods = MissedRewards.missed;
    MissedRewards.missed = [];
    if (goods.length > 0) tellReward(GoodsInfo.createArray(goods, true));
  }
}

const isFlower = (id: number) => xls.get('manageBuildingId').get(id)?.type === ITEM_KIND.FLOWER;

/** Returns the items whose number has grown, and by how much. */
function findIncreases(before: Counts, now: Counts): Goods[] {
  return [...now]
    .map(([id, count]) => ({ id, cnt: count - (before.get(id) ?? 0) }))
    .filter(({ cnt }) => cnt > 0);
}

/** Counts the buildings on the map of the player's home and in its package. */
async function countBuilds(): Promise<Map<number, number>> {
  const [{ builds }, { decs }] = await Promise.all([
    net.sendAndWait(new pb.cs_map_build_opt(), true),
    net.sendAndWait(new pb.cs_get_all_builds_info(), true),
  ]);
  const counts = new Map(decs.map(({ buildId, buildNum }) => [buildId, buildNum] as const));
  for (const { buildId } of builds) counts.set(buildId, (counts.get(buildId) ?? 0) + 1);
  return counts;
}

/** Returns false for VIP experience, which comes with every payment and is not shown as an item. */
const isGoods = ({ itemID }: GoodsInfo) => itemID !== MoneyManager.VIP_EXP;

function countOwned(): Counts {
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
