/*
 * Shows one suit with its description, price and pieces, and either the part for buying or the
 * mark that the suit is owned. `show` stores the suit's id, which the purchase and the refresh
 * event use later, so it has to run before them.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { viewOf } from '#core/view/viewOf';
import { DetailPanelUI } from '#ui/sellStore/DetailPanelUI';
import { SellStoreModel } from './SellStoreModel';
import { showAmounts } from './showPrices';

/** One suit with its pieces, to be bought whole. */
export class DetailPanel extends viewOf(DetailPanelUI) {
  private readonly model = SellStoreModel.instance;
  private suitId = 0;

  constructor(goBack: () => void) {
    super();
    this.bindList(this.list, {
      render: (cell, id: number) => {
        cell.img.skin = ItemsInfo.getItemIconUrl(id);
        cell.txtType.text = ItemsInfo.getItemName(id);
        // The mark follows the whole suit: a piece that is owned on its own stays unmarked until
        // the suit is complete.
        cell.mcHave.visible = this.mcSuitHaveState.visible;
      },
    });
    this.onClick(this.btnClose, goBack);
    this.onDeliberateClick(this.btnBuy, () => this.model.buySelectSuit(this.suitId));
    this.onEvent('EV_NEED_REFRESH_LIST', () => this.show(this.suitId));
  }

  show(suitId: number): void {
    const { suitInfo, clothes, allGet } = SuitsInfo.getSuitInfo(suitId);
    this.suitId = suitId;
    this.txtDes.text = suitInfo.describe;
    showAmounts(
      this.model.totalsOf([suitId]),
      [this.imgCoin1, this.txtCoin1],
      [this.imgCoin2, this.txtCoin2],
    );
    this.mcSuitBuyCon.visible = !allGet;
    // The rows copy this visibility when they are drawn, so set it before the list gets its
    // pieces.
    this.mcSuitHaveState.visible = allGet;
    this.list.array = clothes;
  }
}
