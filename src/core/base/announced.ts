/**
 * Modules that are opened by their names before they are built; the player is told that they are not there yet.
 * Whoever builds one takes its line away, and from then on its datum is checked.
 */
export type Announced =
  | 'activity.ActivityModule'
  | 'adventureMission.AdventureMissionModule'
  | 'cardGame.CardGameModule'
  | 'collection.CollectionModule'
  | 'commonShop.CommonShopModule'
  | 'familyQA.FamilyQAModule'
  | 'familyTailor.FamilyTailorModule'
  | 'favorTask.FavorPlotPanel'
  | 'favorTask.FavorTaskPanel'
  | 'favorTask.TaskCompletePanel'
  | 'firstRechargeGift.FirstRechargeGift'
  | 'flowerPet.FlowerPetModule'
  | 'friend.FriendModule'
  | 'linkGame.LinkGameModule'
  | 'littleCharge.LittleChargeModule'
  | 'luckyDrawActivity.LuckyDrawActivityModule'
  | 'miniGameResult.MiniGameResultModule'
  | 'moneyShop.MoneyShopModule'
  | 'newbieGift.NewbieGiftModule'
  | 'rainbow.RainbowModule'
  | 'randomEvent.RandomEventInfoPanel'
  | 'randomEvent.RandomEventPlotPanel'
  | 'randomEvent.RandomEventRewardPanel'
  | 'rebate.RebateModule'
  | 'rechargeActivity.RechargeActivityModule'
  | 'scienceTree.ScienceTreeModule'
  | 'secretTrainingGame.SecretTrainingGameModule'
  | 'test.TestModule';
