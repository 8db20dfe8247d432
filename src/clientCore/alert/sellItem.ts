import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { showReward } from './alert';

/** Sells from either bag, and shows what that has brought. */
export async function sellItem(itemId: number, itemCnt: number, title = ''): Promise<void> {
  const paid = await net.sendAndWait(new pb.cs_user_sell_item({ itemId, itemCnt }));
  showReward([new GoodsInfo(paid.itemId, paid.itemCnt)], title);
}
