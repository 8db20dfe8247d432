import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { LittleRechargManager, SHORTAGE } from '#clientCore/recharge/LittleRechargManager';
import { busy } from '#core/component/busy';
import * as guide from '#core/guide/guide';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { STAR_DUST } from '#rules/item';
import { ITEM_KIND } from '#rules/map';
import { restOfProduct, speedUpCost } from '#rules/production';
import { finishNow } from './requests';

/**
 * Asks whether to speed up a workshop or a flower, and pays no more than the price shown. The button is busy until the
 * reply.
 */
export function askToSpeedUp(item: MapItemInfo, button: Sprite): void {
  const price = priceOf(item);
  if (price === 0) return;
  const agree = () => busy(button, () => speedUp(item, price, button));
  alert.showSmall(`是否消耗${price}星之粉进行加速？`, { callBack: { funArr: [agree] } });
}

/**
 * Pays for the speed-up, or asks again if the price is now higher than `agreed`. While the player decides, the work may
 * end, or go on with a product that costs more.
 */
async function speedUp(item: MapItemInfo, agreed: number, button: Sprite): Promise<void> {
  const price = priceOf(item);
  const missing = price - ItemsInfo.getItemNum(STAR_DUST);
  if (price > agreed) return askToSpeedUp(item, button);
  if (missing > 0 && !guide.isRunning()) return offerStarDust(missing);
  const finished = price > 0 ? finishNow(item, agreed) : undefined;
  guide.reportAction('clickAlertShowSmallSureBtn');
  await finished;
}

/** Returns the price of a speed-up, or 0 if nothing is in progress. */
function priceOf(item: MapItemInfo): number {
  item.updateProduceInfo();
  if (!item.isBusy) return 0;
  const seconds =
    item.type === ITEM_KIND.FLOWER
      ? item.getFlowerGrowTimeInfo().restTime
      : restOfProduct(item.produceRestTime, item.produceOneNeedTime);
  return speedUpCost(seconds, xls.get('global').getValues()[0].starDust);
}

function offerStarDust(missing: number): Promise<void> {
  return LittleRechargManager.instacne.handleShortage(SHORTAGE.STAR_DUST, () =>
    alert.alertQuickBuy(STAR_DUST, missing, true),
  );
}
