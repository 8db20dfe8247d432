import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { arraysAreEqual } from '#core/util/arraysAreEqual';
import { pb } from '#pb';
import { ClothData } from './ClothData';
import { LocalInfo } from './LocalInfo';
import { requestOwnBaseInfo } from './requestOwnBaseInfo';

/** Saves worn clothes on the server. After the reply, updates `LocalInfo` and tells the other screens. */
export async function saveWornClothes(clothesid: number[]): Promise<void> {
  const isDone = async () => arraysAreEqual((await requestOwnBaseInfo()).curClothes, clothesid);
  await replyOrDone(net.sendAndWait(new pb.cs_save_user_clothes({ clothesid })), isDone);
  LocalInfo.wearingClothIdArr = clothesid;
  EventManager.event(globalEvent.USER_CHANGE_CLOTH);
}

/**
 * Returns the clothes that the player would wear after putting on these pieces. Each piece replaces the worn piece of
 * its kind.
 */
export function outfitWith(pieces: readonly number[]): number[] {
  const all = [...LocalInfo.wearingClothIdArr, ...pieces].flatMap((id) => ClothData.getCloth(id) ?? []);
  return [...new Map(all.map(({ clothType, id }) => [clothType, id])).values()];
}
