import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { showReward } from './alert';

/** Sells items from the bag or the warehouse, and shows what the player got for them. */
export async function sellItem(itemId: number, itemCnt: number, title = ''): Promise<void> {
  const paid = await net.sendAndWait(new pb.cs_user_sell_item({ itemId, itemCnt }));
  showReward([new GoodsInfo(paid.itemId, paid.itemCnt)], title);
}
