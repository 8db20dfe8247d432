/*
 * Lists the suits of one style at a time, with their prices and quality, and opens a suit's
 * details on a tap. The tab control stores the chosen style in `style`, and `showList` reads it to
 * fetch the rows from `SellStoreModel`. The refresh event takes the same path, so it keeps the
 * style that the player chose.
 */
import { SUIT_STYLE, type TabGroup } from '#clientCore/clothTab/clothTabs';
import { SellTabControl } from '#clientCore/clothTab/SellTabControl';
import { showQuality } from '#clientCore/clothTab/showQuality';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { SuitPanelUI } from '#ui/sellStore/SuitPanelUI';
import { SellStoreModel, type StoreEntry } from './SellStoreModel';
import { showPrices } from './showPrices';

const TAB_SUITS = Object.values(SUIT_STYLE).map((style): TabGroup => [style, []]);

/** The store's suits, style by style. */
export class SuitPanel extends viewOf(SuitPanelUI) {
  private style: number = SUIT_STYLE.GRACE;

  constructor(openDetail: (suitId: number) => void) {
    super();
    this.bindList(this.list, {
      render: (cell, suit: StoreEntry) => {
        cell.img.skin = pathConfig.getSuitImg(suit.clothId, LocalInfo.sex);
        cell.txtName.text = suit.name;
        cell.imgHave.visible = suit.have;
        cell.imgTime.visible = suit.onTimeSell;
        showQuality(cell.imgHalo, cell.listStar, suit.quality);
        showPrices(cell, suit);
      },
      taps: { btnCheck: ({ clothId }) => openDetail(clothId) },
    });
    new SellTabControl(this.boxTabCon, TAB_SUITS, this.style, 'clickSellStoreModuleTab', (style) => {
      this.style = style;
      this.showList();
      // Only a change of style goes back to the start of the list. The refresh event calls
      // `showList` alone, without this step.
      this.list.scrollTo(0);
    });
    this.onEvent('EV_NEED_REFRESH_LIST', this.showList);
  }

  private showList(): void {
    this.list.array = SellStoreModel.instance.getSuitByTag(this.style);
  }
}
