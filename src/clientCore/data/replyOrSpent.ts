import { replyOrDone } from '#core/net/lostReply';
import { ItemsInfo } from './ItemsInfo';

/** Gives the reply, or nothing where it is lost although the player has paid for what was asked. */
export function replyOrSpent<Reply>(reply: Promise<Reply>, itemId: number): Promise<Reply | undefined> {
  const before = ItemsInfo.getItemNum(itemId);
  return replyOrDone(reply, () => ItemsInfo.getItemNum(itemId) < before);
}
