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
  /** One more potion was counted during a hold. `preview` is the level that all of them would give. */
  onCounted(potionId: number, count: number, preview: LevelInfo): void;
  /** A request has ended, whether the server granted it or not. */
  onFed(roleId: number, levelBefore: number): void;
}

interface Hold {
  roleId: number;
  potionId: number;
  count: number;
}

/** Counts potions while one is held down, then feeds all of them with one request. Only one request runs at a time. */
export class PotionFeed {
  private hold?: Hold;
  /** Feeds that wait for the current request, as quick taps come faster than replies. */
  private waiting: Hold[] = [];
  private requesting = false;

  constructor(private readonly watcher: FeedWatcher) {}

  /** Starts to count potions while one is held down. Ends an earlier hold, as two thumbs may hold two potions. */
  start(roleId: number, potionId: number): void {
    this.end();
    if (ItemsInfo.getItemNum(potionId) === 0) {
      alert.showFWords('物品不足');
      void LittleRechargManager.instacne.handleShortage(SHORTAGE.POTIONS);
      return;
    }
    this.hold = { roleId, potionId, count: 0 };
    timer.loop(TICK, this, this.tick);
  }

  /** Ends the hold and feeds the counted potions, at least one. With a potion's id, only a hold of that potion ends. */
  end(potionId?: number): void {
    const { hold } = this;
    if (!hold || (potionId !== undefined && potionId !== hold.potionId)) return;
    this.cancel();
    const count = Math.max(hold.count, 1);
    const same = this.waiting.find((each) => each.roleId === hold.roleId && each.potionId === hold.potionId);
    if (same) same.count += count;
    else this.waiting.push({ ...hold, count });
    if (!this.requesting) void this.sendNext();
  }

  /** Ends the hold without feeding. */
  cancel(): void {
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
      // The network layer has already shown the reason for a refusal.
      await RoleManager.instance.upgrageLv(roleId, potionId, fed).catch(() => {});
      this.requesting = false;
    }
    this.watcher.onFed(roleId, lv);
    void this.sendNext();
  }
}
