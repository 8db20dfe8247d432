import * as alert from '#clientCore/alert/alert';
import { MONEY_SHOP, ToolTip } from '#clientCore/alert/ToolTip';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { canScroll, followScroll } from '#core/component/followScroll';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { finalPrice } from '#rules/clothStore';
import type { SuitItemUI } from '#ui/pray/SuitItemUI';
import { SuitPanelUI } from '#ui/pray/SuitPanelUI';

/** Returns the price of a piece or a suit, or an empty list if it is not sold. */
function priceOf(id: number): xls.pair[] {
  const offer = xls.get('clothStore').get(id);
  return offer ? finalPrice(offer, LocalInfo.isVip) : [];
}

/**
 * Returns whether the player has enough spirit beans. If not, offers to buy more. The server checks all other
 * currencies.
 */
function checkSpritBean(price: xls.pair[]): boolean {
  const { SPIRIT_BEAN_MONEY_ID } = MoneyManager;
  const lacks = price.some(({ v1, v2 }) => v1 === SPIRIT_BEAN_MONEY_ID && ItemsInfo.getItemNum(v1) < v2);
  if (lacks) {
    alert.showSmall('灵豆不足，是否前去补充？', {
      callBack: { funArr: [() => ToolTip.gotoMod(MONEY_SHOP)] },
    });
  }
  return !lacks;
}

/** Sells the suit of a prayer form, whole or piece by piece. */
export class SuitPanel extends viewOf(SuitPanelUI) {
  private suitId = 0;
  private readonly pieces = this.bindList(this.list, {
    render: this.listRender,
    taps: { buy: (id) => this.buyPiece(id) },
    isDeliberate: true,
  });
  private readonly prices = this.bindList(this.costList, {
    render(cell, { v1: currency, v2: amount }: xls.pair) {
      cell.ico.skin = ItemsInfo.getItemIconUrl(currency);
      cell.num.text = amount;
    },
  });

  constructor() {
    super();
    followScroll(this.list, this.imgProgress, this.imgBar);
  }

  show(formId: number): void {
    this.suitId = xls.get('godprayBase').get(formId)!.suitId;
    setActionKey(this.btnAllBuy, this.suitId);
    const { suitInfo } = SuitsInfo.getSuitInfo(this.suitId);
    this.txtHeading.text = suitInfo.name;
    this.txDesc.text = suitInfo.describe;
    this.ico.skin = pathConfig.getSuitImg(this.suitId, LocalInfo.sex);
    this.prices.array = priceOf(this.suitId);
    if (this.prices.length === 0) console.warn(`${this.suitId} clothStore中找不到`);
    this.showPieces();
    this.pieces.scrollTo(0);
    this.imgProgress.visible = canScroll(this.list);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnAllBuy, this.onBuySuit);
    this.onEvent(globalEvent.CLOTH_CHANGE, this.showPieces);
  }

  private showPieces(): void {
    const { clothes, allGet } = SuitsInfo.getSuitInfo(this.suitId);
    this.pieces.array = clothes;
    this.btnAllBuy.visible = this.prices.length > 0;
    this.btnAllBuy.disabled = allGet;
  }

  private listRender(cell: ViewOf<typeof SuitItemUI>, id: number): void {
    const { name, quality } = xls.get('itemCloth').get(id)!;
    const price = priceOf(id).at(0);
    const owned = LocalInfo.checkHaveCloth(id);
    cell.txName.text = name;
    cell.ico.skin = ItemsInfo.getItemIconUrl(id);
    cell.list.array = Array.from({ length: quality });
    cell.costIco.skin = price ? ItemsInfo.getItemIconUrl(price.v1) : '';
    cell.txCost.text = price?.v2 ?? '';
    cell.imgHas.visible = owned;
    cell.buy.visible = !owned && price !== undefined;
  }

  /**
   * Buys a piece. The server sends the new piece in another message, which redraws its cell. If the panel has closed,
   * shows the piece as a reward.
   */
  private async buyPiece(id: number): Promise<void> {
    if (!checkSpritBean(priceOf(id))) return;
    await net.sendAndWait(new pb.cs_buy_clothes({ clothesid: [id] }));
    if (this.closed) alert.showReward([new GoodsInfo(id, 1)], '购买成功');
  }

  private async onBuySuit(): Promise<void> {
    const { suitId } = this;
    const clothes = this.pieces.array;
    if (!checkSpritBean(priceOf(suitId))) return;
    await net.sendAndWait(new pb.cs_buy_suit({ suitId }));
    // Add only the pieces that the server has not sent yet in other messages: those records have more details.
    const missing = clothes.filter((id) => !LocalInfo.checkHaveCloth(id));
    LocalInfo.addClothes(missing.map((clothesid) => ({ clothesid })));
    alert.showReward(
      clothes.map((id) => new GoodsInfo(id, 1)),
      '购买成功',
    );
    if (!this.closed) this.showPieces();
  }
}
