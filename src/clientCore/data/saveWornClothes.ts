import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { LocalInfo } from './LocalInfo';

/** Makes these the clothes that the player is seen in, once the server has agreed. */
export async function saveWornClothes(clothesid: number[]): Promise<void> {
  await net.sendAndWait(new pb.cs_save_user_clothes({ clothesid }));
  LocalInfo.wearingClothIdArr = clothesid;
  EventManager.event(globalEvent.USER_CHANGE_CLOTH);
}
