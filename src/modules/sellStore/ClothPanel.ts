/*
 * Lists the store's single pieces, either those of the chosen tab or those of one suit, and lets
 * the player try them on and collect them for the cart. The shared model holds what is tried on
 * and what is in the cart; the panel keeps just the tab's kind and the search. Taps change the
 * model, and refreshList then rebuilds the list and the totals from it, called directly or through
 * the model's two events.
 */
import * as alert from '#clientCore/alert/alert';
import { CLOTH_GROUPS } from '#clientCore/clothTab/clothTabs';
import { SellTabControl } from '#clientCore/clothTab/SellTabControl';
import { showQuality } from '#clientCore/clothTab/showQuality';
import { ClothData } from '#clientCore/data/ClothData';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { CLOTH_TYPE } from '#clientCore/person/CLOTH_TYPE';
import { ignoreDoubleTap } from '#core/component/busy';
import * as guide from '#core/guide/guide';
import { serverTime } from '#core/net/serverClock';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { sidesOf } from '#rules/clothStore';
import { ClothPanelUI } from '#ui/sellStore/ClothPanelUI';
import type { ClothRenderUI } from '#ui/sellStore/ClothRenderUI';
import { SellStoreModel, type StoreEntry } from './SellStoreModel';
import { showAmounts, showPrices } from './showPrices';

type OfferCell = ViewOf<typeof ClothRenderUI>;

const NEW = 1;
const DIMMED = 0.3;

/** The store's single pieces, to try on and to put into the cart. */
export class ClothPanel extends viewOf(ClothPanelUI) {
  private readonly model = SellStoreModel.instance;
  private kind: number = CLOTH_TYPE.Hair;
  /** The pieces of a suit that the list is limited to, while the player searches for that suit. */
  private searched?: readonly number[];
  private readonly offers = this.bindList(this.listCloth, {
    render: this.showOffer,
    taps: { btnCart: this.toggleInCart },
    onTap: this.toggleTryOn,
  });
  private readonly tabs: SellTabControl;

  constructor(private readonly openCart: () => void) {
    super();
    this.tabs = new SellTabControl(
      this.boxTabCon,
      CLOTH_GROUPS,
      this.kind,
      'clickSellStoreModuleTab',
      (kind) => {
        this.kind = kind;
        this.showFromTop();
      },
    );
    // Keeps the first cell, at which guideTarget points, from being dragged away. This is decided
    // once, when the panel is built.
    this.offers.scrollBar!.touchScrollEnable = !guide.isRunning();
    this.onClick(this.btnClear, () => this.model.clearCloth());
    this.onClick(this.btnCart, this.onCart);
    this.onDeliberateClick(this.btnBuyAll, this.onBuyAll);
    this.onClick(this.btnSearch, this.onSearch);
    this.onEvent('EV_NEED_REFRESH_LIST', this.refreshList);
    this.onEvent('EV_NEED_CHANGE_CLOTH', this.refreshList);
    // Draws the cells again so that the remaining times count down. The entries themselves are not
    // read again here.
    this.everySecond(() => this.offers.refresh());
  }

  guideTarget(name: string): guide.GuideTarget | undefined {
    const cell = this.offers.getCell(0);
    // Without a first cell, this name falls through to the last line and gives undefined.
    if (name === 'btnCart' && cell) return { cell, guideRealTarget: cell.btnCart };
    if (name === 'tabCloth') return this.tabs.getClothListCell(CLOTH_TYPE.CLOTH_ARR, CLOTH_TYPE.Cloth);
    return name === 'btnCartCar' ? this.btnCart : undefined;
  }

  showTotals(): void {
    const cart = this.model.cartClothes;
    showAmounts(this.model.totalsOf(cart), [this.imgCoin1, this.txtCoin1], [this.imgCoin2, this.txtCoin2]);
    this.imgRed.visible = cart.length > 0;
    this.txtCartNum.text = cart.length;
  }

  private showFromTop(): void {
    const isSearching = this.searched !== undefined;
    this.btnSearch.index = isSearching ? 0 : 1;
    this.boxTabCon.alpha = isSearching ? DIMMED : 1;
    // A search ignores `kind`, so the tabs are locked while it lasts. `kind` keeps its value, and
    // the end of the search brings back the same tab.
    this.boxTabCon.mouseEnabled = !isSearching;
    this.refreshList();
    this.offers.scrollTo(0);
  }

  private refreshList(): void {
    const { model, searched } = this;
    this.offers.array = searched ? model.getClothByClothIdArr(searched) : model.getClothByType(this.kind);
    this.txtEmpty.visible = this.offers.length === 0;
    this.showTotals();
  }

  private isTriedOn({ clothId }: StoreEntry): boolean {
    return this.model.selectClothes.includes(clothId);
  }

  private showOffer(cell: OfferCell, offer: StoreEntry): void {
    const { clothId, have, onTimeSell } = offer;
    cell.img.skin = ItemsInfo.getItemIconUrl(clothId);
    cell.txtName.text = offer.name;
    showQuality(cell.imgHalo, cell.listStar, offer.quality);
    cell.imgHave.visible = have;
    cell.btnCart.visible = !have;
    cell.btnCart.index = this.model.isInCart(clothId) ? 1 : 0;
    cell.imgNew.visible = offer.label === NEW;
    cell.imgWearing.visible = cell.imgSelect.visible = this.isTriedOn(offer);
    cell.imgTime.visible = onTimeSell;
    if (onTimeSell) {
      const [, end] = sidesOf(offer.timeLimit);
      // An offer that ends while it is listed keeps its `onTimeSell` until the list is rebuilt, so
      // the difference can drop below zero. With an end of 1000, a clock at 990 gives 10 and a
      // clock at 1005 gives 0.
      cell.txtTime.text = StringUtils.getDateStr(Math.max(0, end - serverTime()));
    }
    showPrices(cell, offer);
  }

  private toggleTryOn(offer: StoreEntry, cell: OfferCell): void {
    if (this.isTriedOn(offer)) {
      this.model.downCloth(offer.clothId);
    } else {
      cell.ani1.play(0);
      // The model keeps one piece for each kind of clothes, so this replaces a tried-on piece of
      // the same kind. It also fires the event that refreshes the list.
      this.model.upCloth(offer.clothId);
    }
  }

  private toggleInCart({ clothId }: StoreEntry): void {
    guide.reportAction('clickClothPanelCartBtn');
    if (this.model.isInCart(clothId)) this.model.removeFromCart(clothId);
    else this.model.pushToCart(clothId);
    // Adding to the cart and removing from it fire no event, unlike trying on, so the list and the
    // totals must be refreshed here.
    this.refreshList();
  }

  private onBuyAll(): void {
    ignoreDoubleTap();
    const { model } = this;
    // pushToCart silently skips pieces that are owned or being bought, and one that is already in
    // the cart changes nothing, so the growth of the cart tells whether anything was added. With 2
    // in the cart and 3 tried on, of which 1 is owned and 1 is in the cart already, the count goes
    // from 2 to 3.
    const before = model.cartClothes.length;
    for (const id of model.selectClothes) model.pushToCart(id);
    alert.showFWords(model.cartClothes.length > before ? '当前试穿的服装已加入购物车' : '没有可打包的新服装');
    this.refreshList();
  }

  private onCart(): void {
    // The dot stays hidden until showTotals runs again with a filled cart, for example when the
    // cart panel closes.
    this.imgRed.visible = false;
    guide.reportAction('clickClothPanelBuyAllBtn');
    this.openCart();
  }

  private onSearch(): void {
    // The search starts from the first piece in the present list that is tried on. If there is
    // none and no search is running, the tap does nothing; during a search, the tap ends it.
    const chosen = this.offers.array.find((offer) => this.isTriedOn(offer));
    if (this.searched) this.searched = undefined;
    else if (chosen) this.searched = this.piecesOfSuit(chosen.clothId);
    else return;
    this.showFromTop();
  }

  /** Returns all pieces of the suit to which a piece belongs, or only the piece itself if it belongs to none. */
  private piecesOfSuit(clothId: number): readonly number[] {
    const suitId = ClothData.getCloth(clothId)?.suitId;
    const pieces = suitId ? SuitsInfo.getSuitInfo(suitId).clothes : undefined;
    if (!pieces) console.warn(`没找到套装信息 clothId:${clothId}`);
    return pieces ?? [clothId];
  }
}
