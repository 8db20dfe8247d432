import type { ModuleName } from '#core/base/moduleNames';

/** Screens that cannot be reached in the game. The test window offers their names. */
export const WITHOUT_ENTRANCE: readonly ModuleName[] = [
  'warehouse.WarehouseModule',
  'battle.BattleModule',
  'rebate.RebateModule',
  'familyShop.FamilyShopModule',
  'familyShop.SellPanel',
  'achievement.AchievementModule',
  'party.PartyModule',
];
