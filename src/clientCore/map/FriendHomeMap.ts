/*
 * Holds back the display of another player's home until the atlas, the `friendLevel` table and the
 * owner's data have arrived, because `init` awaits `preload` before it changes the main UI.
 */
import { FriendHomeInfoMgr } from '#clientCore/friends/FriendHomeInfoMgr';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { HomeMap } from './HomeMap';
import { MapInfo } from './MapInfo';

/** The home of another player, who need not be a friend. */
export class FriendHomeMap extends HomeMap {
  protected override readonly mainUI = 'friendHome';

  protected override async preload(): Promise<void> {
    const owner = Number.parseInt(MapInfo.mapData, 10);
    await res.load('atlas/main/friendHome.atlas');
    await xls.load('friendLevel');
    await FriendHomeInfoMgr.ins.checkFriendInfo(owner);
    await FriendHomeInfoMgr.ins.getFriendRankInfo();
  }
}
