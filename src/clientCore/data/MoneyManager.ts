import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { HashMap } from '#core/util/HashMap';

/** The currencies, whose counts the item bag hands on. */
export class MoneyManager {
  static readonly FAIRY_BEAN_MONEY_ID = 9900001;
  static readonly LEAF_MONEY_ID = 9900002;
  static readonly SPIRIT_BEAN_MONEY_ID = 9900003;
  static readonly CLOTH_MONEY_ID = 9900005;
  /** Stamina, shown as a four-leaf clover. */
  static readonly HEALTH_ID = 9900006;
  static readonly EXP_ID = 9900007;
  static readonly FAVOR_ID = 9900009;
  static readonly PET_EXP = 9900016;
  static readonly VIP_EXP = 9900017;
  static readonly HEART_ID = 1540001;

  /** The free pet's experience, which the login tells before the bag does. */
  static petExp = 0;
  private static readonly counts = new HashMap<number>();

  static setUp(): void {
    MoneyManager.counts.clear();
  }

  static add(id: number, count: number): void {
    MoneyManager.counts.add(id, count);
    if (id !== MoneyManager.PET_EXP) return;
    MoneyManager.petExp = count;
    EventManager.event(globalEvent.FLOWER_PET_CHANGE);
  }

  static checkIsMoney(id: number): boolean {
    return MoneyManager.counts.has(id);
  }

  static getNumById(id: number): number {
    return MoneyManager.counts.get(id) ?? 0;
  }
}
