import type { ModuleName } from '#core/base/moduleNames';

/** Screens that nothing in the game leads to. The test window offers their names, so that nobody has to know them. */
export const WITHOUT_ENTRANCE: readonly ModuleName[] = [
  'warehouse.WarehouseModule',
  'battle.BattleModule',
  'rebate.RebateModule',
  'familyShop.FamilyShopModule',
  'familyShop.SellPanel',
  'achievement.AchievementModule',
  'party.PartyModule',
];
