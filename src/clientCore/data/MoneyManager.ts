import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { HashMap } from '#core/util/HashMap';
import {
  CLOTHES_COINS,
  EXPERIENCE,
  FAIRY_BEANS,
  FAVOUR,
  HEART_PETALS,
  LEAVES,
  PET_EXPERIENCE,
  SPIRIT_BEANS,
  STAMINA,
  VIP_EXPERIENCE,
} from '#rules/item';

/** Stores how much the player has of each currency. `ItemBagManager` keeps it up to date. */
export class MoneyManager {
  static readonly FAIRY_BEAN_MONEY_ID = FAIRY_BEANS;
  static readonly LEAF_MONEY_ID = LEAVES;
  static readonly SPIRIT_BEAN_MONEY_ID = SPIRIT_BEANS;
  static readonly CLOTH_MONEY_ID = CLOTHES_COINS;
  /** Stamina. Its icon is a four-leaf clover. */
  static readonly HEALTH_ID = STAMINA;
  static readonly EXP_ID = EXPERIENCE;
  static readonly FAVOR_ID = FAVOUR;
  static readonly PET_EXP = PET_EXPERIENCE;
  static readonly VIP_EXP = VIP_EXPERIENCE;
  static readonly HEART_ID = HEART_PETALS;

  /** Experience of the free pet. It is set at the login, before the item bag has loaded. */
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
