/*
 * Shows what a workshop or a seed produces, and the time it needs. `show` takes the id of the
 * shop's item, and `productOf` turns it into the id of the product and a number of seconds.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { InfoTipsPanelUI } from '#ui/shop/panel/InfoTipsPanelUI';

/** Shows the product of a workshop or a seed, and how long it takes at the first level. */
export class InfoTipsPanle extends viewOf(InfoTipsPanelUI) {
  show(itemId: number): void {
    const { id, seconds } = productOf(itemId);
    this.mcItemImg.skin = ItemsInfo.getItemIconUrl(id);
    this.txtItemName.text = ItemsInfo.getItemName(id);
    this.txtTime.text = StringUtils.getTimeStr2(seconds);
  }
}

/**
 * The table of workshops decides the case: an id without a row there is taken for a seed. Callers
 * must therefore pass one or the other.
 */
function productOf(itemId: number): { id: number; seconds: number } {
  const workshop = xls.get('manageBuildingId').get(itemId);
  if (workshop) {
    const { outputItem, timeS } = xls.get('manageBuildingFormula').get(workshop.unlock1Formula)!;
    return { id: outputItem, seconds: timeS };
  }
  const flowerId = SeedFlowerRelateConf.getRelateID(itemId)!;
  return { id: flowerId, seconds: FlowerGrowConf.getGrowTimeByLevel(flowerId, 1) };
}
