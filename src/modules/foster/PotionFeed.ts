import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { LittleRechargManager, SHORTAGE } from '#clientCore/recharge/LittleRechargManager';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import type { LevelInfo } from '#rules/level';

const TICK = 500;

export const expOf = (potionId: number): number => xls.get('itemBag').get(potionId)!.value;

export interface FeedWatcher {
  /** A hold has counted one more potion, which would bring the role that far. */
  onCounted(potionId: number, count: number, preview: LevelInfo): void;
  /** A feed is over, granted or not. */
  onFed(roleId: number, levelBefore: number): void;
}

interface Hold {
  roleId: number;
  potionId: number;
  count: number;
}

/** Counts potions while one is held down, and asks for all of them at once. One request waits at a time. */
export class PotionFeed {
  private hold?: Hold;
  /** What is to be fed once the request that waits has its reply: quick taps come faster than that. */
  private waiting: Hold[] = [];
  private requesting = false;

  constructor(private readonly watcher: FeedWatcher) {}

  /** Two thumbs may hold two potions: what the first one held until then is fed. */
  start(roleId: number, potionId: number): void {
    this.end();
    if (ItemsInfo.getItemNum(potionId) === 0) {
      alert.showFWords('物品不足');
      void LittleRechargManager.instacne.helpOut(SHORTAGE.POTIONS);
      return;
    }
    this.hold = { roleId, potionId, count: 0 };
    timer.loop(TICK, this, this.tick);
  }

  /** Feeds what was counted, at least one. Given a potion, it ends only a hold of that one. */
  end(potionId?: number): void {
    const { hold } = this;
    if (!hold || (potionId !== undefined && potionId !== hold.potionId)) return;
    this.drop();
    const count = Math.max(hold.count, 1);
    const same = this.waiting.find((each) => each.roleId === hold.roleId && each.potionId === hold.potionId);
    if (same) same.count += count;
    else this.waiting.push({ ...hold, count });
    if (!this.requesting) void this.sendNext();
  }

  /** Forgets a hold without feeding. */
  drop(): void {
    timer.clear(this, this.tick);
    this.hold = undefined;
  }

  private tick(): void {
    const hold = this.hold!;
    if (this.requesting) return;
    if (ItemsInfo.getItemNum(hold.potionId) <= hold.count) {
      this.end();
      return;
    }
    hold.count++;
    const { exp } = RoleManager.instance.getRoleById(hold.roleId)!;
    const preview = RoleInfo.parseLvInfoByExp(exp + hold.count * expOf(hold.potionId));
    if (preview.lv >= LocalInfo.userLv) this.end();
    else this.watcher.onCounted(hold.potionId, hold.count, preview);
  }

  private async sendNext(): Promise<void> {
    const next = this.waiting.shift();
    if (!next) return;
    const { roleId, potionId, count } = next;
    const { lv } = RoleManager.instance.getRoleById(roleId)!;
    // The feed before this one may have taken the last potions.
    const fed = Math.min(count, ItemsInfo.getItemNum(potionId));
    if (lv >= LocalInfo.userLv) alert.showFWords('其他角色等级不能超过主角');
    else if (fed === 0) alert.showFWords('物品不足');
    else {
      this.requesting = true;
      // A refusal has been told by the network layer.
      await RoleManager.instance.upgrageLv(roleId, potionId, fed).catch(() => {});
      this.requesting = false;
    }
    this.watcher.onFed(roleId, lv);
    void this.sendNext();
  }
}
