import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { producerOf } from '#clientCore/data/producerOf';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { MINUTE } from '#rules/day';
import { materialTipsUI } from '#ui/materialTips/materialTipsUI';

/**
 * Card that shows which building makes a material, and how long that takes. The tables of buildings and recipes must be
 * loaded.
 */
export class MaterialTipsPanel extends viewOf(materialTipsUI) {
  /** Shows a material's data. Hides the card if no building makes the material. */
  setItemId(id: number): void {
    const maker = xls.get('manageBuildingId').get(producerOf(id));
    this.visible = maker !== null;
    if (!maker) return;
    const seconds = Math.round(xls.get('manageBuildingFormula').get(maker.unlock1Formula)!.timeS);
    this.txtName.text = ItemsInfo.getItemName(id);
    this.housename.text = `${maker.name}生产`;
    this.time.text = `${Math.floor(seconds / MINUTE)}m${seconds % MINUTE}s`;
  }
}
