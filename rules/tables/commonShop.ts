import type { GoodsColumns } from './familyShop';

declare module '../tables' {
  interface Tables {
    commonShopID: {
      shopID: number;
      shopName: string;
      npcID: number;
      /** One to three, and the number of each one's pictures. */
      tabArr: number[];
      tabImgArr: number[];
      costCurrency: number[];
    };
    CommonShopData: GoodsColumns & {
      /** 0 both, 1 female, 2 male */
      sex: number;
      /** Lowest pet card with which a player can buy this. */
      privilege: number;
    };
  }
}
