import * as alert from '#clientCore/alert/alert';
import { SUIT_STYLE } from '#clientCore/clothTab/clothTabs';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { outfitWith } from '#clientCore/data/saveWornClothes';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import {
  type ClothStoreRow,
  finalPrice,
  isCurrent,
  isOnSale,
  meetsRequirements,
  OFFER,
} from '#rules/clothStore';
import { isForSex } from '#rules/sex';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** Fired when the player has tried on or taken off a piece. */
    EV_NEED_CHANGE_CLOTH: [];
    /** Fired when the owned clothes, the offers or the cart have changed. */
    EV_NEED_REFRESH_LIST: [];
  }
}

export const CLOTH_STORE_TYPE = { ClothStore: 1, GodTreeStore: 2 } as const;

/** An offer with the data that the lists show. */
export interface StoreEntry extends ClothStoreRow {
  name: string;
  quality: number;
  have: boolean;
  onTimeSell: boolean;
}

const PIECES: readonly number[] = [OFFER.PIECE, OFFER.EXCHANGE];
/** The styles by the `type` of a suit. All other suits count as gorgeous. */
const STYLES: Record<number, number | undefined> = { 1: SUIT_STYLE.GRACE, 2: SUIT_STYLE.LOVELY };
const OUT_OF_SALE = '超出售卖时间';

const deviceTime = () => Date.now() / 1000;
const pieceOf = (id: number) => xls.get('itemCloth').get(id);
const isOwned = (id: number) => LocalInfo.checkHaveCloth(id);
const refreshLists = () => EventManager.event('EV_NEED_REFRESH_LIST');

/** The data of a visit to the store: the offers, the clothes that are tried on, the cart and the purchases. */
export class SellStoreModel {
  static readonly instance = new SellStoreModel();
  shopType: number = CLOTH_STORE_TYPE.ClothStore;
  private rows: ClothStoreRow[] = [];
  /** The ids of the pieces that are tried on, by the kind of clothes. */
  private readonly triedOn = new Map<number, number>();
  private readonly cart = new Set<number>();
  /** Pieces whose purchase has no reply yet, also from an earlier visit. */
  private readonly buying = new Set<number>();

  initData(shopType: number): void {
    this.clearData();
    this.shopType = shopType;
    this.readOffers();
  }

  /** Reads the offers from the table, whose dates change every fortnight. */
  readOffers(): void {
    this.rows = xls
      .get('clothStore')
      .getValues()
      .filter(
        (offer) => isForSex(offer, LocalInfo.sex) && (offer.type === OFFER.EXCHANGE) === this.isExchange,
      );
    refreshLists();
  }

  clearData(): void {
    this.rows = [];
    this.triedOn.clear();
    this.cart.clear();
  }

  get isExchange(): boolean {
    return this.shopType === CLOTH_STORE_TYPE.GodTreeStore;
  }

  /** The currencies that this store accepts. */
  get currencies(): number[] {
    const { HEART_ID, FAIRY_BEAN_MONEY_ID, CLOTH_MONEY_ID } = MoneyManager;
    return this.isExchange ? [HEART_ID] : [FAIRY_BEAN_MONEY_ID, CLOTH_MONEY_ID];
  }

  // ---- offers

  getClothByType(kind: number): StoreEntry[] {
    return this.entries(({ type, clothId }) => PIECES.includes(type) && pieceOf(clothId)?.kind === kind);
  }

  getClothByClothIdArr(ids: readonly number[]): StoreEntry[] {
    return this.entries(({ type, clothId }) => PIECES.includes(type) && ids.includes(clothId));
  }

  getSuitByTag(style: number): StoreEntry[] {
    return this.entries(({ type, clothId }) => {
      const suit = type === OFFER.SUIT && xls.get('suits').get(clothId);
      return Boolean(suit && (STYLES[suit.type] ?? SUIT_STYLE.GORGEOUS) === style);
    });
  }

  calcuFinalPriceById(id: number): xls.pair[] {
    const row = this.rows.find(({ clothId }) => clothId === id);
    return row ? finalPrice(row, LocalInfo.isVip) : [];
  }

  /** The total price of these pieces, in each of the store's currencies. */
  totalsOf(ids: readonly number[]): xls.pair[] {
    const prices = ids.flatMap((id) => this.calcuFinalPriceById(id));
    return this.currencies.map((currency) => ({
      v1: currency,
      v2: prices.reduce((sum, { v1, v2 }) => (v1 === currency ? sum + v2 : sum), 0),
    }));
  }

  /** Returns the offers to list. Clothes that the player does not own come first. */
  private entries(isListed: (row: ClothStoreRow) => boolean): StoreEntry[] {
    const hasRole = (id: number) => Boolean(RoleManager.instance.getRoleById(id));
    return this.rows
      .filter((row) => isListed(row) && meetsRequirements(row, LocalInfo.userLv, hasRole))
      .map((row) => {
        const suit = row.type === OFFER.SUIT ? SuitsInfo.getSuitInfo(row.clothId) : undefined;
        const { name, quality } = suit?.suitInfo ?? pieceOf(row.clothId)!;
        const have = suit?.allGet ?? isOwned(row.clothId);
        return { ...row, name, quality, have, onTimeSell: isCurrent(row.timeLimit, deviceTime()) };
      })
      .sort((one, other) => Number(one.have) - Number(other.have) || one.priority - other.priority);
  }

  private filterTimeByIds(ids: readonly number[]): number[] {
    return this.rows
      .filter((row) => ids.includes(row.clothId) && isOnSale(row, deviceTime()))
      .map(({ clothId }) => clothId);
  }

  // ---- trying on

  get selectClothes(): number[] {
    return [...this.triedOn.values()];
  }

  /** The player's clothes, in which the pieces that are tried on replace those of the same kind. */
  get actualWearingClothes(): number[] {
    return outfitWith(this.selectClothes);
  }

  upCloth(id: number): void {
    this.triedOn.set(pieceOf(id)!.kind, id);
    EventManager.event('EV_NEED_CHANGE_CLOTH');
  }

  downCloth(id: number): void {
    if (this.triedOn.delete(pieceOf(id)!.kind)) EventManager.event('EV_NEED_CHANGE_CLOTH');
  }

  clearCloth(): void {
    this.triedOn.clear();
    EventManager.event('EV_NEED_CHANGE_CLOTH');
  }

  // ---- the cart

  /** The ids of the pieces in the cart, without those that the player owns by now or is just buying. */
  get cartClothes(): number[] {
    return [...this.cart].filter((id) => this.canBuy(id));
  }

  isInCart(id: number): boolean {
    return this.cart.has(id);
  }

  pushToCart(id: number): void {
    if (this.canBuy(id)) this.cart.add(id);
  }

  removeFromCart(id: number): void {
    this.cart.delete(id);
  }

  clearCart(): void {
    this.cart.clear();
    refreshLists();
  }

  // ---- buying

  /** Buys those of the pieces that are on sale. Returns true when the player has confirmed the reward. */
  async buyCloth(wanted: readonly number[]): Promise<boolean> {
    const ids = wanted.filter((id) => this.canBuy(id));
    if (ids.length === 0) return false;
    const clothesid = this.filterTimeByIds(ids);
    if (clothesid.length === 0) {
      alert.showFWords(`${ids.map((id) => `${pieceOf(id)?.name} `).join('')}${OUT_OF_SALE}`);
      refreshLists();
      return false;
    }
    await this.purchase(clothesid, net.sendAndWait(new pb.cs_buy_clothes({ clothesid })));
    return this.waitRewardPanel(clothesid);
  }

  async buySelectSuit(suitId: number): Promise<void> {
    if (this.filterTimeByIds([suitId]).length === 0) {
      alert.showFWords(OUT_OF_SALE);
      refreshLists();
      return;
    }
    const pieces = SuitsInfo.getSuitInfo(suitId).clothes ?? [];
    await this.purchase(pieces, net.sendAndWait(new pb.cs_buy_suit({ suitId })));
    void this.waitRewardPanel(pieces);
  }

  private canBuy(id: number): boolean {
    return !isOwned(id) && !this.buying.has(id);
  }

  /**
   * Waits for the reply to a purchase, and then adds the pieces to the player's clothes, even if the store has closed.
   * Until then, the pieces cannot be bought again.
   */
  private async purchase(pieces: readonly number[], reply: Promise<unknown>): Promise<void> {
    for (const id of pieces) this.buying.add(id);
    try {
      await unlessScreensClose(reply);
      LocalInfo.addClothes(pieces.map((clothesid) => ({ clothesid })));
      for (const id of pieces) this.cart.delete(id);
    } finally {
      for (const id of pieces) this.buying.delete(id);
      refreshLists();
    }
  }

  /**
   * Returns true when the player confirms the panel, or false if it closes in another way, such as by a lost
   * connection.
   */
  private waitRewardPanel(pieces: readonly number[]): Promise<boolean> {
    return new Promise((resolve) => {
      const goods = pieces.map((id) => new GoodsInfo(id, 1));
      const panel = alert.showReward(goods, '购买成功', { callBack: { funArr: [() => resolve(true)] } });
      // CLOSE is fired before the callback of the confirmation, so let that callback answer first.
      panel?.once(Events.CLOSE, this, () => queueMicrotask(() => resolve(false)));
    });
  }
}
