import * as net from '#core/net/net';
import { pb } from '#pb';

/** Returns how many of each item the player has bought today or this week, by item id. */
export async function boughtCounts(): Promise<Map<number, number>> {
  const { limitList } = await net.sendAndWait(new pb.cs_get_family_shop_limit_items());
  return new Map(limitList.map(({ itemId, buyCnt }) => [itemId, buyCnt]));
}
