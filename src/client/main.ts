import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { MapManager } from '#clientCore/map/MapManager';
import { MapObjectTouchManager } from '#clientCore/map/MapObjectTouchManager';
import { ClothData } from '#clientCore/person/ClothData';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { registerComponents } from '#core/component/registerComponents';
import * as net from '#core/net/net';
import { getJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { pb } from '#pb';
import { MapAppBean } from './beans/MapAppBean';

/** Signs in without asking, which only a server for tests allows. */
async function signIn(uid: number): Promise<void> {
  const session = await fetch('/control/session', { method: 'POST', body: JSON.stringify({ uid }) });
  const { token } = await session.json();
  await net.connect(`${location.origin.replace('http', 'ws')}/game`, uid);
  await net.sendAndWait(new pb.cs_gateway_enter_server({ token }));
}

registerComponents();
await Promise.all([stage.start(document.body), loadFonts()]);
await setUpFrame();
net.init();

/** Brings the player home. */
async function enterGarden(): Promise<void> {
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
  const { baseInfo, points } = await net.sendAndWait(new pb.cs_get_user_info());
  LocalInfo.wearingClothIdArr = baseInfo!.curClothes;
  LocalInfo.initLoginInfo(baseInfo!);
  RedPoint.setup();
  RedPoint.updateAdd(points);
  FlowerPetInfo.initInfo(baseInfo!);
  await new MapAppBean().start();
  await MapObjectTouchManager.loadRes();
  MapObjectTouchManager.setUp();
  PeopleManager.getInstance().setUp();
  await MapManager.enterHome(LocalInfo.uid, { x: 1196, y: 1282 });
}

const { searchParams } = new URL(location.href);
if (searchParams.has('auto')) {
  LocalInfo.uid = Number(searchParams.get('uid'));
  await signIn(LocalInfo.uid);
  await enterGarden();
} else {
  void ModuleManager.open('gallery.MeadowModule');
}
