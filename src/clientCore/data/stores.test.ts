/*
 * Checks the client's stores of items, roles, clothes and suits against a server that the helpers
 * from `tests/inPage` steer. Before each test the stores are filled again for a player with a new
 * uid, because they are singletons or static and keep their state between tests. A test then
 * changes the player through a request, or through `control`, which alters the server's data or
 * pushes a notice. Afterwards it compares what the stores return and which events they fired.
 * Changes made with `control('player', …)` reach the stores only after a reload.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { NoticeInfoManager } from '#clientCore/notice/NoticeInfoManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { control, enterAs, withoutReply } from '../../../tests/inPage';
import { Blueprints } from './Blueprints';
import { ClothData } from './ClothData';
import { expectedRewards } from './expectedRewards';
import { GoodsInfo } from './GoodsInfo';
import { ItemBagManager } from './ItemBagManager';
import { ItemsInfo } from './ItemsInfo';
import { LocalInfo } from './LocalInfo';
import { MaterialBagManager } from './MaterialBagManager';
import { MoneyManager } from './MoneyManager';
import { RoleManager } from './RoleManager';
import { SuitsInfo } from './SuitsInfo';
import { saveWornClothes } from './saveWornClothes';

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory returns must be hoisted
 * too. As a plain constant it would not be initialised yet when the factory runs.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showUpgradeNotice: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);

const BEANS = 9900001;
const EXPERIENCE = 9900007;
const POTION = 1500001;
const PETALS = 1300001;
const BOX = 1900001;
const HAT = 115062;
const SUIT = 2100150;
const FRIEND = 1410001;

const TABLES = [
  'itemBag',
  'materialBag',
  'itemCloth',
  'suits',
  'uiUrl',
  'vipLevel',
  'littleRed',
  'manageBuildingId',
] as const;

/**
 * Raised before each test, so that no test meets the items, roles or clothes that an earlier one
 * changed on the server.
 */
let uid = 6500;
const roles = RoleManager.instance;
/**
 * Passed as the caller in every `EventManager.on` here, so that one `offAllCaller(heard)` removes
 * the listeners of the previous test.
 */
const heard = vi.fn();

/** Fills the stores in the same way as the start of the client. */
beforeEach(async () => {
  vi.clearAllMocks();
  EventManager.offAllCaller(heard);
  LocalInfo.uid = ++uid;
  await enterAs(uid, { bags: { items: { [EXPERIENCE]: 1000 } } });
  // `xls.get` is synchronous, so the tables must be there before `SuitsInfo.setup` and the other
  // steps below read them.
  await Promise.all(TABLES.map((table) => xls.load(table)));
  SuitsInfo.setup();
  ClothData.initData(
    Object.fromEntries(
      xls
        .get('itemCloth')
        .getKeys()
        .map((id) => [id, { id: Number(id), partArr: [] }]),
    ),
  );
  ItemsInfo.setUp();
  MoneyManager.setUp();
  await ItemBagManager.setUp();
  await MaterialBagManager.setUp();
  LocalInfo.addClothes((await net.sendAndWait(new pb.cs_get_user_all_clothes())).clothes);
  await roles.initXml();
  await roles.reload();
  const { baseInfo, pkgSize } = await net.sendAndWait(new pb.cs_get_user_info());
  // The level of the previous test's player is still in `LocalInfo`. Starting from 0 makes the new
  // level count as a login and not as a rise.
  LocalInfo.userInfo.userLv = 0;
  LocalInfo.initLoginInfo(baseInfo!);
  LocalInfo.wearingClothIdArr = baseInfo!.curClothes;
  LocalInfo.pkgSize = pkgSize;
  NoticeInfoManager.setUp();
});

test('the count of every kind of item is known, and changes with a notice before the reply arrives', async () => {
  // Id 1 belongs to no item and counts as 0. The suit also counts as 0, although the player owns
  // all its pieces.
  const counts = () => [BEANS, PETALS, HAT, SUIT, 1].map((id) => ItemsInfo.getItemNum(id));
  expect(counts()).toEqual([3000, 20, 1, 0, 0]);
  const entry = ItemBagManager.getFairyNum(BEANS);
  const changes: unknown[] = [];
  EventManager.on(globalEvent.ITEM_BAG_CHANGE, heard, (items: pb.ItemInfo[]) => changes.push(...items));
  // Reads the count inside the listener: the 0 recorded below shows that the store is updated
  // before the event fires.
  EventManager.on(globalEvent.MATERIAL_CHANGE, heard, () => changes.push(counts()[1]));
  await net.sendAndWait(new pb.cs_user_sell_item({ itemId: PETALS, itemCnt: 20 }));
  // Twenty petals bring 80 beans: 3000 + 80 = 3080.
  expect(counts()).toEqual([3080, 0, 1, 0, 0]);
  expect(changes).toEqual([0, { itemId: BEANS, itemCnt: 3080 }]);
  // `entry` was fetched before the sale, so the bag must change the existing entry and not replace
  // it.
  expect(entry!.goodsInfo.itemNum).toBe(3080);
  expect([MoneyManager.getNumById(BEANS), MaterialBagManager.checkMatUnlock(PETALS)]).toEqual([3080, true]);
});

test('an entry with a count of 0 leaves the bag, and a gift box has a red dot until the player has seen it', async () => {
  expect(ItemBagManager.needShowRed(BOX)).toBe(true);
  ItemBagManager.cancleRed(BOX);
  expect([ItemBagManager.needShowRed(BOX), ItemBagManager.checkHasItemRed()]).toEqual([false, false]);
  await net.sendAndWait(new pb.cs_use_gift_bag_item({ itemId: BOX, num: 1 }));
  // The only box is used up, so the bag has no entry, yet `getItemsData` still returns one with a
  // count of 0 for an id that is asked for.
  expect(ItemBagManager.getFairyNum(BOX)).toBeNull();
  expect(ItemBagManager.getItemsData([BOX])[0]).toMatchObject({ goodsInfo: { itemNum: 0 } });
});

test('a rise by several levels fires one event, and the login fires none', async () => {
  const levels: number[] = [];
  EventManager.on(globalEvent.USER_LEVEL_UP, heard, () => levels.push(LocalInfo.userLv));
  // From level 0, `refreshUserLv` must stay silent. An event here would make `levels` too long for
  // the check below.
  LocalInfo.userInfo.userLv = 0;
  LocalInfo.refreshUserLv();
  const before = LocalInfo.userLv;
  // The count in a notice is the new total, not the gain: experience goes from 1000 to 9000.
  const items = [new pb.ItemInfo({ itemId: EXPERIENCE, itemCnt: 9000 })];
  await control('push', { uid, name: 'item_change_notify', fields: { items } });
  await vi.waitFor(() => expect(levels).toHaveLength(1));
  expect(levels[0]).toBeGreaterThan(before + 1);
  expect(roles.getSelfInfo().lv).toBe(LocalInfo.userLv);
});

test('a role keeps its favour from a notice when a later reply replaces its record', async () => {
  const first = roles.getRoleById(FRIEND)!;
  const changed = vi.fn();
  EventManager.on(globalEvent.FAVOR_UPDATE, heard, changed);
  await roles.giveGift(FRIEND, 1510011);
  expect([first.faver, first.needFaver]).toEqual([10, 100]);
  expect(changed).toHaveBeenCalledWith(false, FRIEND);
  const before = first.fight;
  // One potion gives 400 experience. The reply creates a new `RoleInfo`, while `first` keeps its
  // old experience of 0, so code must not hold on to a role across requests. The favour of 10 came
  // by notice and has to be carried over.
  await roles.upgrageLv(FRIEND, POTION, 1);
  const renewed = roles.getRoleById(FRIEND)!;
  expect(renewed).not.toBe(first);
  expect([renewed.faver, renewed.exp, first.exp]).toEqual([10, 400, 0]);
  expect(renewed.fight).toBeGreaterThan(before);
  // A refused request must leave the record in place, hence the check for the same object.
  await expect(roles.upgradeStar(FRIEND)).rejects.toMatchObject({ id: 1201010 });
  expect(roles.getRoleById(FRIEND)).toBe(renewed);
});

test('the stores have the new state even if the reply was lost', async () => {
  await withoutReply(uid, 'role_update_lvl', () => roles.upgrageLv(FRIEND, POTION, 1));
  expect(roles.getRoleById(FRIEND)!.exp).toBe(400);
  // Leaves out the hat so that the list differs from the worn one. Otherwise the check would pass
  // without any save.
  const worn = LocalInfo.wearingClothIdArr.filter((id) => id !== HAT);
  await withoutReply(uid, 'save_user_clothes', () => saveWornClothes(worn));
  expect(LocalInfo.wearingClothIdArr).toEqual(worn);

  // The end time is in seconds, 600 from now. The check for more than 500 leaves room for slow
  // replies.
  const rainbow = { endTime: Math.floor(Date.now() / 1000) + 600 };
  await control('player', { uid, spiritTree: { level: 7 }, warehouse: { size: 360, level: 3 }, rainbow });
  EventManager.event('reconnected');
  await vi.waitFor(() =>
    expect([LocalInfo.treeLv, LocalInfo.pkgSize, LocalInfo.pkglvl]).toEqual([7, 360, 3]),
  );
  expect(LocalInfo.rainbowInfo.duration).toBeGreaterThan(500);
});

test('a role awakens into a form with its fairy sprite, which can be made the main one', async () => {
  const sprite = xls.get('awakeBase').get(2410001)!.needCurrency;
  expect(roles.checkRoleCanAwake(FRIEND)).toBe(false);
  await control('player', { uid, bags: { items: { [sprite]: 1 } } });
  await ItemBagManager.setUp();
  const name = ItemsInfo.getItemName(sprite);
  expect(roles.getAwakeConditions(1420001)).toEqual([{ title: `拥有:${name}`, num: '1/1', ok: true }]);
  expect(roles.checkRoleCanAwake(FRIEND)).toBe(true);
  // Takes the id of the awakening, 2410001, whereas the form that results is the role 1420001.
  await roles.awake(2410001);
  expect(roles.getRoleById(1420001)!.xlsId.mutexId).toBe(FRIEND);
  expect(roles.getAllBaseRoles()).toHaveLength(3);
  await roles.setAwakeMain(FRIEND, 1420001);
  expect(roles.getRoleById(FRIEND)!.srvData.curAwake).toBe(1420001);
  // The player has not awakened 1430001, so the call changes nothing and does not throw.
  await roles.setAwakeMain(FRIEND, 1430001);
  expect(roles.getRoleById(FRIEND)!.srvData.curAwake).toBe(1420001);
  await expect(roles.awake(1)).rejects.toThrow('no awakening');
});

test("a worn prayer form gives the player's character its element, skills and bonus", () => {
  const lead = roles.getSelfInfo();
  const before = lead.getAttrInfo(1);
  // Both steps are needed: the bonus sums over all forms in `allPray`, while skin, element and
  // skills come from `curPray` alone.
  lead.srvData.allPray.push(1400005);
  lead.changePray(1400005);
  expect(lead.getAttrInfo(1)).toMatchObject({ pray: 5000, total: before.total + 5000 });
  expect(lead).toMatchObject({ skinId: 1400005, Identity: 1, name: `园丁${uid}`, faverLv: 0, needFaver: 0 });
  expect(lead.skillInfos.map(({ skillId }) => skillId)).toEqual([1600005, 1605005]);
});

test('finds the worn parts of the face, the owned suits and the pieces of a suit, and adds new clothes', async () => {
  expect(LocalInfo.getFaceIdArr()).toEqual([4100205, 4100206, 4100207]);
  expect(SuitsInfo.getAllMySuit()).toEqual([SUIT, 2100009]);
  // Sex 2 is passed explicitly, because the default is the player's own. The hat is in this list
  // too, but owning it alone does not complete the suit.
  const man = SuitsInfo.getSuitInfo(SUIT, 2);
  expect([man.allGet, man.clothes]).toEqual([false, [115034, 115038, 115042, 115040, HAT]]);
  const told = vi.fn();
  EventManager.on(globalEvent.CLOTH_CHANGE, heard, told);
  const clothes = [new pb.Clothes({ clothesid: 115034, isnew: 1 })];
  await control('push', { uid, name: 'clothes_change_notify', fields: { clothes } });
  await vi.waitFor(() => expect(told).toHaveBeenCalledOnce());
  expect(LocalInfo.allClothes.at(-1)).toMatchObject({ id: 115034, serverInfo: { isnew: 1 } });
});

test('names, pictures and frames of every kind of item', () => {
  // Only the digits of the frame's path are kept, which give its number. Id 7 is unknown and still
  // gets frame 1, with an empty name and icon path.
  const told = [BEANS, PETALS, HAT, SUIT, FRIEND, 400001, 7].map((id) => [
    ItemsInfo.getItemName(id),
    ItemsInfo.getItemIconUrl(id),
    ItemsInfo.getItemIconBg(id).replace(/\D/g, ''),
    ItemsInfo.getItemQuality(id),
  ]);
  expect(told).toEqual([
    ['仙豆', 'res/itemIcon/money/9900001.png', '1', 1],
    ['百合花瓣', 'res/itemIcon/material/1300001.png', '1', 0],
    ['露珠草帽', 'res/cloth/icon/115062.png', '1', 1],
    ['晨露园丁套装', 'res/itemIcon/suits/female/2100150.png', '1', 0],
    ['蒲小满', 'res/itemIcon/role/1410001.png', '3', 0],
    ['百花茶坊', 'res/itemIcon/building/400001.png', '1', 0],
    ['', '', '1', 0],
  ]);
});

test('converts pairs and items to goods, adds up equal ones on request, and finds how many are missing', () => {
  const list = [{ v1: 1, v2: 2 }, new pb.Item({ id: 5, cnt: 1 }), new pb.ItemInfo({ itemId: 1, itemCnt: 3 })];
  const goods = (...pairs: [number, number][]) => pairs.map(([id, count]) => new GoodsInfo(id, count));
  expect(GoodsInfo.createArray(list)).toEqual(goods([1, 2], [5, 1], [1, 3]));
  // Equal ids merge at the place of the first one: 2 + 3 = 5 for id 1.
  expect(GoodsInfo.createArray(list, true)).toEqual(goods([1, 5], [5, 1]));
  expect(ItemsInfo.checkItemsEnough(goods([BEANS, 3000], [99, 1]))).toBe(true);
  expect(ItemsInfo.checkItemsEnough(goods([BEANS, 3001]))).toBe(false);
  // The player has 3000 beans and none of id 99, so 3005 − 3000 = 5 and 2 − 0 = 2 are missing.
  expect(goods([BEANS, 3005], [99, 2]).map((each) => ItemsInfo.getItemLackNum(each))).toEqual([5, 2]);
});

test('an unclaimed reward shows the same items that the server will give, even if the player owns some', async () => {
  // With `FRIEND` and `HAT`, these cover the five ways in which `expectedRewards` recognises an
  // owned item: role, awakening, bag, blueprint and clothes.
  const [woken, held, learned] = [2300008, 2300010, 1800001];
  const [fresh, secondOfBlueprint] = [[1410003, 2300011, 1800002, 2100105], 301002];
  const reward = [FRIEND, woken, held, learned, HAT, ...fresh, BEANS].map((id) => ({ id, cnt: 2 }));
  const letter = { type: 1, title: '', content: '', getTime: Date.now() / 1000, readState: 0, getReward: 0 };
  await control('player', {
    uid,
    bags: { items: { [woken]: 1, [held]: 1 } },
    workShop: { learned: [learned] },
    mails: { list: [{ ...letter, seq: 99, rewards: reward, lockState: 0, partyStartTime: 0 }] },
  });
  await Promise.all([ItemBagManager.setUp(), Blueprints.load()]);
  await roles.awake(2410001);

  // Must run before the claim, which changes what the player owns and thus what would be replaced.
  const shown = expectedRewards(reward);
  const { item } = await net.sendAndWait(new pb.cs_get_mail_reward({ seq: 99 }));
  expect(item).toEqual(shown);
  // Every reward has a count of 2. An item that can be owned once and is still new stays with a
  // count of 1, and its second copy turns into something else.
  const single = shown.filter(({ cnt }) => cnt === 1).map(({ id }) => id);
  expect(single).toEqual([...fresh, secondOfBlueprint]);
});
