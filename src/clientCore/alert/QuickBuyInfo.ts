import { ItemsInfo } from '#clientCore/data/ItemsInfo';

/** What the quick-buy dialog offers. The caller fills in whatever differs from a plain offer. */
export class QuickBuyInfo {
  buyItemName: string;
  buyItemIntro: string;
  /** The currency paid with, and the price of one in it. */
  tokenID = 0;
  singlePrice = 1;
  haveNum = 0;
  /** How many steps may still be bought, 0 for no limit. */
  limitNum = 0;
  /** Asks for that anew, where a new day or week has a limit of its own. */
  askLimit?: () => Promise<number>;
  defaultBuyNum = 1;
  stepNum = 1;
  /** 0 for the default count. */
  minNum = 0;
  /** The dialog itself refuses when the currency is short. */
  needCheck = true;
  /** The least pet card that the buyer must hold. */
  needFairyPetLevel = 0;
  caller: unknown;
  /** Sends the purchase, and returns its promise: no other purchase box opens until that has settled. */
  sureFun?: (itemId: number, count: number) => unknown;
  cancelFun?: () => unknown;

  constructor(readonly buyItemID: number) {
    this.buyItemName = ItemsInfo.getItemName(buyItemID);
    this.buyItemIntro = ItemsInfo.getItemCaptions(buyItemID);
  }
}
