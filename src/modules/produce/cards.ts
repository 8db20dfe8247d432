/*
 * Draws a card in the production screen's list, for a flower kind or a workshop. ProduceModule
 * calls `showSelection` and then `showFlower` or `showWorkshop`; these fill in the texts and
 * finish in `showOnly`, which settles what is visible. Nothing is stored here: each drawing reads
 * the managers, the tables and the guide again, so refreshing the list is enough to show a change.
 * The shop table must be loaded first.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import { isUnmet, parseUnlockInfo } from '#clientCore/produce/shopLocks';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import { IN_PACKAGE } from '#rules/map';
import { SCIENCE } from '#rules/scienceTree';
import { UNLOCK_KIND } from '#rules/shop';
import type { BuildingItemUI } from '#ui/produce/item/BuildingItemUI';
import { checkCanUpgrade, currentLevel, ownWorkshop, timeOfProduct } from './workshops';

export type Card = ViewOf<typeof BuildingItemUI>;

const FLOWER_ICON_SCALE = 0.7;

export function showSelection(card: Card, isSelected: boolean): void {
  card.imgSel.visible = isSelected;
  card.imgBg.skin = isSelected ? 'produce/bgSelect.png' : 'produce/bgNormal.png';
}

export function showWorkshop(card: Card, id: number): void {
  const workshop = ownWorkshop(id);
  const goods = goodsOf(id);
  card.ico.skin = pathConfig.getBuildingIconPath(id);
  // The same list also draws flowers, at 0.7, so the scale must be set back here.
  card.ico.scale(1);
  card.txName.text = goods.itemName;
  // A workshop that the player does not own yet is presented at level 1.
  card.txLv.text = workshop?.level ?? 1;
  card.txLimit.text = currentLevel(id).stackLimit;
  card.txTime.text = StringUtils.getTimeStr(timeOfProduct(id));
  if (workshop) showOwned(card, workshop);
  else showForSale(card, goods);
}

function showOwned(card: Card, workshop: MapItemInfo): void {
  const work = workshop.isBusy ? card.boxIng : card.imgLeisure;
  card.txProTime.text = StringUtils.getDateStr(workshop.produceRestTime);
  // A workshop in the package gets the button for placing it instead of a working or idle state.
  // The remaining time is written in any case, but shows only with `boxIng`.
  showOnly(card, [
    workshop.putState === IN_PACKAGE ? card.btnPlace : work,
    checkCanUpgrade(workshop) ? card.btnLv : card.btnInfo,
  ]);
}

function showForSale(card: Card, { sell, unlockConditions }: xls.Row<'shop'>): void {
  // Only the first unmet condition is named. If player level 5 and tree level 3 are both unmet, in
  // that order, the card asks for player level 5. With none unmet, the card gets the buy button.
  const unmet = unlockConditions.find(isUnmet);
  card.txCost.text = sell[0].v2;
  if (unmet)
    card.txBuildLimit.text = `${unmet.v1 === UNLOCK_KIND.PLAYER ? '玩家' : '神树'}${unmet.v2}级解锁购买`;
  // The price stays visible on a locked card too.
  showOnly(card, [card.cost, unmet ? card.boxBuildLock : card.btnBuy]);
}

export function showFlower(card: Card, { flowerId, exp }: pb.FlowerInfo): void {
  const home = MapItemsInfoManager.instance;
  // A flower kind and its seed have different ids: the shop and the package go by the seed, the
  // level, icon and planted flowers by the flower.
  const seedId = SeedFlowerRelateConf.getRelateID(flowerId)!;
  const seeds = home.getPackageSeedNum(seedId);
  const planted = home.getFlowerInMapByID(flowerId).length;
  card.ico.skin = ItemsInfo.getItemIconUrl(flowerId);
  card.ico.scale(FLOWER_ICON_SCALE);
  card.txName.text = ItemsInfo.getItemName(flowerId);
  card.txLv.text = FlowerGrowConf.getFlowerLevel(flowerId, exp);
  card.txLimit.text = FlowerGrowConf.getFlowerMax(flowerId, exp);
  card.txTime.text = StringUtils.getTimeStr(growingTime(flowerId));
  card.txtSeedNum.text = seeds;
  card.txtFlowerGrowNum.text = planted;

  // Only the first condition counts for a seed. A text that is not empty locks the card.
  const lock = parseUnlockInfo(goodsOf(seedId).unlockConditions[0]);
  card.txtUnlockCondition.text = lock;
  // In the guide's lesson on buying seeds, show the button for buying even if the player already has seeds.
  const isToBuy = guide.currentStep().operationBehavior === 'clickProduceGetIcon';
  // Three seeds give the button for placing, none the button for getting more.
  const button = seeds > 0 && !isToBuy ? card.btnPlace : card.btnGet;
  const counts = planted > 0 ? [card.boxFlower, card.boxFlowerGrow] : [card.boxFlower];
  // The lock takes the place of the button. ProduceModule's `choose` reads the visibility of
  // `boxLock` to refuse a tap, so this line also decides whether the card can be selected.
  showOnly(card, [card.btnInfo, ...counts, lock ? card.boxLock : button]);
}

/** Shows the given parts of a card, and hides its other buttons, states and locks. A locked card is grey. */
function showOnly(card: Card, shown: readonly Sprite[]): void {
  // Cards are redrawn for other items, so a part that is not listed here would keep its old
  // visibility. Add each new switchable part to one of these lists.
  const buttons = [card.btnInfo, card.btnLv, card.btnGet, card.btnPlace, card.btnBuy];
  const states = [card.boxIng, card.imgLeisure, card.cost, card.boxFlower, card.boxFlowerGrow];
  const locks = [card.boxLock, card.boxBuildLock];
  for (const part of [...buttons, ...states, ...locks]) part.visible = shown.includes(part);
  // Must follow the loop, as it reads the visibility just set.
  card.boxMain.gray = locks.some(({ visible }) => visible);
}

/**
 * Searches by `itemId`, not by the table's own key. The item must be in the shop table; for
 * flowers, pass the seed's id.
 */
function goodsOf(itemId: number): xls.Row<'shop'> {
  const goods = xls.get('shop').getValues();
  return goods.find((each) => each.itemId === itemId)!;
}

/** Returns the seconds that a flower needs to grow. Science makes this time shorter. */
function growingTime(flowerId: number): number {
  const { growUp } = xls.get('flowerPlant').get(flowerId)!;
  const whole = growUp.reduce((sum, stage) => sum + stage, 0);
  // The increment is a percentage taken off the sum of all stages: stages of 60, 120 and 180 make
  // 360, and an increment of 10 leaves 324.
  return (whole * (100 - ScienceTreeManager.ins.increment(SCIENCE.FASTER_GROWTH))) / 100;
}
