import { ServerManager } from '#clientCore/channel/ServerManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { GameEngine } from '#clientCore/frame/GameEngine';
import { NetErrorManager } from '#clientCore/frame/NetErrorManager';
import { FriendManager } from '#clientCore/friend/FriendManager';
import { MapManager } from '#clientCore/map/MapManager';
import { MapObjectTouchManager } from '#clientCore/map/MapObjectTouchManager';
import { ClothData } from '#clientCore/person/ClothData';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import { GameConfig } from '#core/base/GameConfig';
import * as net from '#core/net/net';
import { getJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { MapAppBean } from './beans/MapAppBean';

/** Brings the player home. */
export async function enterGarden(): Promise<void> {
  const clothes = getJsonPath('clothItemInfo');
  const tables = [
    'characterLevel',
    'vipLevel',
    'babyFree',
    'littleRed',
    'itemCloth',
    'itemBag',
    'materialBag',
    'uiUrl',
  ] as const;
  await Promise.all([res.load([clothes, 'atlas/commonUI.atlas']), ...tables.map((table) => xls.load(table))]);
  ClothData.initData(res.get(clothes));
  ItemsInfo.setUp();
  NetErrorManager.setup();
  ServerManager.setup();
  const { baseInfo, points } = await net.sendAndWait(new pb.cs_get_user_info());
  LocalInfo.wearingClothIdArr = baseInfo!.curClothes;
  LocalInfo.initLoginInfo(baseInfo!);
  RedPoint.setup();
  RedPoint.updateAdd(points);
  FlowerPetInfo.initInfo(baseInfo!);
  await new MapAppBean().start();
  await MapObjectTouchManager.loadRes();
  MapObjectTouchManager.setUp();
  UserInfoTip.setup();
  FriendManager.instance.setup();
  PeopleManager.getInstance().setUp();
  await MapManager.enterHome(LocalInfo.uid, { x: 1196, y: 1282 });
  GameEngine.start();
  GameConfig.enterGame = true;
}
