import type { GoodsColumns } from './familyShop';

declare module '../tables' {
  interface Tables {
    commonShopID: {
      shopID: number;
      shopName: string;
      /** Number of the shopkeeper's picture. */
      npcID: number;
      /** Tabs of the shop, at most three: the values of `tab` in `CommonShopData`. */
      tabArr: number[];
      /** Number of the picture for each tab. */
      tabImgArr: number[];
      /** Ids of the currencies that the shop shows at the top. */
      costCurrency: number[];
    };
    CommonShopData: GoodsColumns & {
      /** 0 both, 1 female, 2 male */
      sex: number;
      /** Lowest pet card with which a player can buy it, 0 for none. */
      privilege: number;
    };
  }
}
