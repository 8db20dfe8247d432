import { ItemsInfo } from '#clientCore/data/ItemsInfo';

/** Options of the quick-buy dialog. Callers change those that differ from the defaults. */
export class QuickBuyInfo {
  buyItemName: string;
  buyItemIntro: string;
  /** Item id of the currency. */
  tokenID = 0;
  /** Price of one item. */
  singlePrice = 1;
  haveNum = 0;
  /** How often the player can still buy `stepNum` items. 0 means no limit. */
  limitNum = 0;
  /** Loads the current `limitNum` from the server. Needed if the limit is reset each day or week. */
  askLimit?: () => Promise<number>;
  defaultBuyNum = 1;
  /** The item is sold in multiples of this number. */
  stepNum = 1;
  /** Lower limit of the minus button, as a multiple of `stepNum`. If it is 0, `defaultBuyNum` is the limit. */
  minNum = 0;
  /** Whether the dialog checks that the player can pay. Otherwise `sureFun` has to check. */
  needCheck = true;
  /**
   * Lowest card for the flower pet (see `PetCard`) with which the player may buy the item. 0 means that no card is
   * needed.
   */
  needFairyPetLevel = 0;
  caller: unknown;
  /** Sends the purchase and returns its promise. The dialog closes when the promise resolves. */
  sureFun?: (itemId: number, count: number) => unknown;
  cancelFun?: () => unknown;

  constructor(readonly buyItemID: number) {
    this.buyItemName = ItemsInfo.getItemName(buyItemID);
    this.buyItemIntro = ItemsInfo.getItemCaptions(buyItemID);
  }
}
