import { ItemsInfo } from '#clientCore/data/ItemsInfo';

/** Options of the quick-buy dialog. Callers change those that differ from the defaults. */
export class QuickBuyInfo {
  buyItemName: string;
  buyItemIntro: string;
  /** Item id of the currency, and the price of one item. */
  tokenID = 0;
  singlePrice = 1;
  haveNum = 0;
  /** Number of steps (`stepNum`) that the player can still buy. 0 means no limit. */
  limitNum = 0;
  /** Loads `limitNum` again. Needed if the limit starts anew each day or week. */
  askLimit?: () => Promise<number>;
  defaultBuyNum = 1;
  stepNum = 1;
  /** Smallest number of steps. 0 means that `defaultBuyNum` is the smallest number. */
  minNum = 0;
  /** Whether the dialog checks that the player can pay. Otherwise `sureFun` has to check. */
  needCheck = true;
  /** Lowest type of pet card that the buyer needs. 0 means none. */
  needFairyPetLevel = 0;
  caller: unknown;
  /** Sends the purchase and returns its promise. No other purchase dialog opens before that has settled. */
  sureFun?: (itemId: number, count: number) => unknown;
  cancelFun?: () => unknown;

  constructor(readonly buyItemID: number) {
    this.buyItemName = ItemsInfo.getItemName(buyItemID);
    this.buyItemIntro = ItemsInfo.getItemCaptions(buyItemID);
  }
}
