/*
 * Fills one cell of the shop list from its table row and from the product data that
 * `RechargeManager` returns for the row's `chargeId`. Whether the id is in `IOS_TEST_IDS`, and
 * whether the product has been paid for before, decide the description, the picture and the extra
 * reward.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { bySex } from '#clientCore/data/rewardsOf';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import type { ViewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import type { ChargeRenderUI } from '#ui/moneyShop/ChargeRenderUI';

export type ProductRow = xls.Row<'rechargeMoneyShop'>;

/** The ids of products that are sold elsewhere in the game. This shop lists them only for an app store's review. */
export const IOS_TEST_IDS = [23, 24, 25, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38];
const BAG_PICTURES = 3;

export function showProduct(cell: ViewOf<typeof ChargeRenderUI>, row: ProductRow, index: number): void {
  const { chargeId, desc, tag } = row;
  const { name, cost, rewardFamale, rewardMale } = RechargeManager.getShopInfo(chargeId)!;
  const isForReview = IOS_TEST_IDS.includes(chargeId);
  cell.txtName.text = name;
  cell.txtDes.text = desc;
  const isFirst = RechargeManager.checkBuyLimitInfo(chargeId).payFinTimes === 0;
  cell.txtDes.visible = isForReview || isFirst;
  cell.imgTag.visible = tag !== '';
  cell.txtTag.text = tag;
  cell.txtPrice.text = `￥${cost}`;
  // Pictures for review products repeat: indexes 0, 1, 2 and 3 give 1, 2, 3 and 1. Other products
  // need a picture for each position.
  cell.imgIcon.skin = isForReview
    ? `moneyShop/bagbag${(index % BAG_PICTURES) + 1}.png`
    : `moneyShop/icon${index + 1}.png`;

  // Just the first reward is shown. The empty array after a first payment leaves `bonus`
  // undefined, which hides the box.
  const [bonus] = isForReview ? bySex(rewardFamale, rewardMale) : isFirst ? row.reward : [];
  cell.boxExtra.visible = bonus !== undefined;
  if (!bonus) return;
  cell.imgExtraIcon.skin = ItemsInfo.getItemIconUrl(bonus.v1);
  cell.txtExtra.text = bonus.v2;
}
