/*
 * Runs one shop, chosen by its id: it puts the goods of up to three tabs on shelves and sells
 * them. The tables have to be loaded before `loadBought` can ask for the player's purchases, and
 * `onPreloadOver` then builds the catalogues and selects the first tab. A tap on goods leads
 * through `offer`, the quick-buy dialog and `confirm` to `buy`. `buy` raises the counts in
 * `bought`, from which `stockOf` works out what is left, both for the cells and for the next
 * offer.
 */
import { AlertLeafEnough } from '#clientCore/alert/AlertLeafEnough';
import * as alert from '#clientCore/alert/alert';
import { QuickBuyInfo } from '#clientCore/alert/QuickBuyInfo';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { UIManager } from '#clientCore/main/UIManager';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { List } from '#engine/List';
import { pb } from '#pb';
import { type Belongings, type CommonShopRow, isInSale, isOwned, priceOf } from '#rules/commonShop';
import { leftOf } from '#rules/goods';
import { isForSex } from '#rules/sex';
import { CommonShopModuleUI } from '#ui/commonShop/CommonShopModuleUI';
import { CommonShopItem } from './CommonShopItem';
import { CommonSingleData } from './CommonSingleData';

/** The only shop that offers a player with too little money a way to get more. The other shops only refuse. */
const FAIRY_MALL = 1;
const COLUMNS = 4;

/**
 * Tells `isOwned` what the player has. An item counts as held if it is in the bag or if
 * `hasAwakened` says so for its id.
 */
const PLAYER: Belongings = {
  holds: (itemId) => ItemsInfo.getItemNum(itemId) > 0 || RoleManager.instance.hasAwakened(itemId),
  hasSuit: (suitId) => SuitsInfo.getSuitInfo(suitId).allGet,
};

/** One of the shops of the table `commonShopID`. It is opened with the id of the shop. */
export class CommonShopModule extends viewOf(CommonShopModuleUI) {
  private shopId = FAIRY_MALL;
  /** The goods of each tab, as loaded when the shop opened. */
  private catalogues: CommonSingleData[][] = [];
  /** The number of each item that the player has bought today or this week, by row id. */
  private bought = new Map<number, number>();
  private readonly tabNodes = [this.mcTab_0, this.mcTab_1, this.mcTab_2];
  private readonly tabs = this.bindTabs(this.tabNodes, this.showTab, {
    look: (tab, chosen, index) => {
      const picture = this.shop.tabImgArr[index];
      if (picture) tab.skin = `commonShop/tab_${chosen ? 'light' : 'dark'}_${picture}.png`;
    },
  });
  private readonly list = this.bindList(this.makeList(), {
    // The shelf is drawn by the first cell of each row, so by the cells 0, 4, 8 and so on.
    render: (cell, goods: CommonSingleData, index) =>
      cell.setInfo(goods, this.stockOf(goods) === 0, index % COLUMNS === 0),
    onTap: (goods) => this.offer(goods),
  });

  /**
   * Use it only after `commonShopID` has loaded and with an id that has a row there: the `!`
   * checks nothing at run time.
   */
  private get shop(): CommonShopRow {
    return xls.get('commonShopID').get(this.shopId)!;
  }

  override init(shopId: number): void {
    this.shopId = shopId;
    this.addPreLoad(xls.load('commonShopID'));
    this.addPreLoad(xls.load('CommonShopData'));
  }

  override isAt(shopId: number): boolean {
    return shopId === this.shopId;
  }

  /**
   * Not part of `init`, because the request reads the shop's tabs from a table that `init` has
   * only begun to load.
   */
  override seqPreLoad(): Promise<void> {
    return this.loadBought();
  }

  private async loadBought(): Promise<void> {
    const request = new pb.cs_get_common_shop_limit_items({ tabs: this.shop.tabArr });
    const { limitList } = await net.sendAndWait(request);
    // Replaces the whole map, so the server's counts take over from those that `buy` added up
    // here.
    this.bought = new Map(limitList.map(({ id, buyCnt }) => [id, buyCnt]));
  }

  override onPreloadOver(): void {
    const { shopID, npcID, tabArr, costCurrency } = this.shop;
    this.catalogues = tabArr.map(findShopDataByTab);
    // A shop with two tabs shows the nodes 0 and 1, and hides the third along with its line.
    for (const [index, tab] of this.tabNodes.entries()) tab.visible = index < tabArr.length;
    this.mcLine_1.visible = this.mcTab_1.visible;
    this.mcLine_2.visible = this.mcTab_2.visible;
    this.imgNpc.skin = `res/commonShop/npc/npc_${npcID}.png`;
    this.imgHeading.skin = `commonShop/shopTitle_${shopID}.png`;
    UIManager.setMoneyIds(costCurrency);
    this.tabs.select(0);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    // Keeps the countdowns, locks and stock in the cells up to date. It does not filter the goods
    // again; `showTab` does that.
    this.everySecond(() => this.list.refresh());
    this.onStale(this.loadBought);
  }

  override popupOver(): void {
    UIManager.showCoinBox(this);
  }

  private makeList(): List<CommonShopItem> {
    const list = new List<CommonShopItem>();
    list.size(this.boxShelves.width, this.boxShelves.height);
    Object.assign(list, {
      repeatX: COLUMNS,
      spaceX: 12,
      spaceY: 10,
      vScrollBarSkin: '',
      itemRender: CommonShopItem,
    });
    return this.boxShelves.addChild(list);
  }

  private showTab(index: number): void {
    // Sale times are checked here and not in the catalogue, so goods whose sale begins while the
    // shop is open appear when their tab is next selected.
    this.list.array = this.catalogues[index].filter(({ xlsData }) => isInSale(xlsData, serverTime()));
    this.list.scrollTo(0);
  }

  private stockOf({ xlsData }: CommonSingleData): number {
    // An id without an entry has not been bought in this period and counts as 0.
    return leftOf(xlsData, this.bought.get(xlsData.id) ?? 0);
  }

  // ---- buying

  private offer(goods: CommonSingleData): void {
    if (goods.isLock) return;
    const left = this.stockOf(goods);
    if (left === 0) {
      alert.showFWords('商品已售罄~');
      return;
    }
    const { id, itemId, cost, privilege } = goods.xlsData;
    // Goods without a limit pass 0 as `limitNum`. For limited goods 0 cannot occur, as sold-out
    // goods were turned away above. `askLimit` loads the counts again before it works out the
    // stock.
    const terms: QuickBuyInfo = Object.assign(new QuickBuyInfo(itemId), {
      tokenID: cost.v1,
      singlePrice: priceOf(goods.xlsData),
      haveNum: ItemsInfo.getItemNum(itemId),
      limitNum: goods.isNumLimit ? left : 0,
      askLimit: goods.isNumLimit ? () => this.loadBought().then(() => this.stockOf(goods)) : undefined,
      needCheck: this.shopId !== FAIRY_MALL,
      needFairyPetLevel: privilege,
      // `terms` can be named inside its own value because this function runs only later, when the
      // dialog calls it.
      sureFun: (_itemId: number, num: number) => this.confirm(id, num, terms),
    });
    alert.quickBuy(terms);
  }

  private async confirm(id: number, num: number, terms: QuickBuyInfo): Promise<void> {
    const { tokenID, singlePrice, needFairyPetLevel } = terms;
    // Four items at 30 cost 120; with 100 in hand, 20 are missing. A result of 0 or less means
    // that the money is enough.
    const missing = singlePrice * num - ItemsInfo.getItemNum(tokenID);
    if (missing > 0 && tokenID === MoneyManager.SPIRIT_BEAN_MONEY_ID) alert.askToTopUp();
    else if (missing > 0 && tokenID === MoneyManager.LEAF_MONEY_ID) AlertLeafEnough.showAlert(missing);
    else if (FlowerPetInfo.petType < needFairyPetLevel) this.askToUpgradePet();
    else {
      await this.wait(this.buy(id, num));
      this.list.refresh();
    }
  }

  private askToUpgradePet(): void {
    const go = () => {
      // Has to come before `destroy`, since it names what opens once this module has closed.
      this.openAfterClose('flowerPet.FlowerPetModule');
      this.destroy();
    };
    alert.showSmall('当前Mossel等级不足，是否前往升级？', { callBack: { funArr: [go] } });
  }

  private async buy(id: number, num: number): Promise<void> {
    const { flag, buyItems } = await net.sendAndWait(new pb.cs_common_shop_buy_item({ id, num }));
    // Any other flag means that nothing was bought, so the counts stay as they are.
    if (flag !== 0) return;
    // Counted here to save another request: 2 bought before and 3 now make 5.
    this.bought.set(id, (this.bought.get(id) ?? 0) + num);
    alert.showReward(GoodsInfo.createArray(buyItems, true), '购买成功');
  }
}

/**
 * Picks a tab's goods for the player's sex, without those already owned. It runs only when the
 * shop opens, so goods that become owned later stay on the shelf until the next opening.
 */
function findShopDataByTab(tab: number): CommonSingleData[] {
  return xls
    .get('CommonShopData')
    .getValues()
    .filter((goods) => goods.tab === tab && isForSex(goods, LocalInfo.sex))
    .filter(({ itemId }) => !isOwned(itemId, xls.get('itemBag').get(itemId), PLAYER))
    .map((goods) => new CommonSingleData(goods));
}
