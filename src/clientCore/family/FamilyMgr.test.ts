/*
 * Drives the shared `FamilyMgr.ins` with requests sent through `net.sendAndWait`, then checks the
 * replies, the manager's state and the events it fires. Before each test, `enter` logs in a new
 * player and repeats the start steps, so server data belongs to a fresh uid while the manager
 * object stays the same. Alerts and the expulsion notice are mocked, and tests that would open a
 * screen or a map spy on those calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapManager } from '#clientCore/map/MapManager';
import { NoticeInfoManager } from '#clientCore/notice/NoticeInfoManager';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { BaseBuild, FamlyPost } from '#rules/family';
import { control, enterAs } from '../../../tests/inPage';
import { FamilyMgr } from './FamilyMgr';

/**
 * `vi.mock` calls are moved above the imports, so the mocks they use must be created with
 * `vi.hoisted`. An ordinary constant would not be initialised yet.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showSmall: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);
const leaveAlert = vi.hoisted(() => vi.fn());
vi.mock('./LeaveAlert', () => ({
  LeaveAlert: class {
    /**
     * Records the arguments so that a test can run the close callback itself. This class has no
     * `closed` field, so `onExpelled` would build another notice for each message it handles.
     */
    constructor(...options: unknown[]) {
      leaveAlert(...options);
    }
    open() {}
  },
}));

const LEAVES = 9900002;
const BEANS = 9900001;
const { TREE, GARDEN, SHOP } = BaseBuild;
/**
 * `FamilyMgr` reads tables with a synchronous `xls.get`, so they are loaded before a test uses it.
 */
const TABLES = [
  'manageBuildingId',
  'manageBuildingUpdate',
  'familyPosition',
  'littleRed',
  'itemBag',
  'materialBag',
] as const;

/**
 * Goes up with each `enter`, which gives each test a new player and keeps the family names built
 * from it unique.
 */
let uid = 7500;
const family = FamilyMgr.ins;
const ask = net.sendAndWait;
const create = (familyName: string, badgeType = 1001) =>
  ask(new pb.cs_create_family({ familyName, declaration: '一起种花', badgeType, badgeBase: 2001 }));
const donate = (buildId: number, level: number) => ask(new pb.cs_family_donate({ buildId, level }));

/** Runs the steps of the client's start that concern the family. */
async function enter(items: Record<number, number> = {}): Promise<void> {
  await enterAs(++uid, { bags: { items } });
  await Promise.all(TABLES.map((table) => xls.load(table)));
  BuildingUpgradeConf.initBuildUpgradeInfo();
  LocalInfo.uid = uid;
  // Must come before `setup`, because the `familyId` setter writes into `srvUserInfo`. Since
  // `setup` then receives the id already stored there, no `family_changed` event fires.
  LocalInfo.srvUserInfo = (await ask(new pb.cs_get_user_info())).baseInfo!;
  family.setup(LocalInfo.srvUserInfo.familyId);
  NoticeInfoManager.setUp();
}

beforeEach(async () => {
  vi.restoreAllMocks();
  // Empties the call records of the hoisted mocks, so `mock.calls[0]` and `lastCall` refer to the
  // current test.
  vi.clearAllMocks();
  await enter({ [LEAVES]: 1250, [BEANS]: 6000 });
});

test('a family is created for leaves, takes donations, and fires an event for each change', async () => {
  const open = vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  const go = vi.spyOn(MapManager, 'enterFamily').mockResolvedValue();
  await family.openFamily();
  expect(open).toHaveBeenCalledWith('familyAc.FamilyAcModule');
  await expect(create('名字太长的家族不行')).rejects.toMatchObject({ id: 1212001 });
  await expect(create('徽章', 9)).rejects.toMatchObject({ id: 1212001 });
  const { fmlInfo } = await create(`花${uid}`);
  await expect(create(`草${uid}`)).rejects.toMatchObject({ id: 1212001 });
  // Simulates a reconnect, which must load the new family even if the reply above was lost.
  EventManager.event('reconnected');
  // `catchUp` first asks the server for the player's base info, so the id may arrive some time
  // after the event.
  await vi.waitFor(() => expect(family.familyId).toBe(fmlInfo!.fmlId));
  await family.openFamily();
  expect(go).toHaveBeenCalledWith(fmlInfo!.fmlId, 2);
  // `openFamily` has loaded `svrMsg` by now. The founder has post 1, whose row does not grant the
  // `leave` right.
  expect([family.svrMsg!.post, family.checkDonate(), family.checkLimit(1, 'leave')]).toEqual([
    1,
    true,
    false,
  ]);
  // Sets old values: the activity of the day before, and another post. The server's reply leaves out fields that are 0,
  // and these must be reset too.
  Object.assign(family.svrMsg!, { liveness: 10, post: FamlyPost.MEMBER });
  const promoted = vi.fn();
  EventManager.on(globalEvent.SYN_POST_CHANAGE, promoted, promoted);
  // The stored post is MEMBER but the server replies with 1, so `refreshInfo` fires the post event
  // exactly once.
  await family.refreshInfo();
  expect([family.svrMsg!.liveness, promoted.mock.calls.length]).toEqual([0, 1]);

  // `openFamily` does not fill `baseBuilds`, so the list is requested and stored here.
  family.initBuilds((await ask(new pb.cs_get_family_build_list({ fmlId: '' }))).builds);
  expect([TREE, GARDEN].map((id) => family.getBuildLevel(id))).toEqual([1, 0]);
  const told = vi.fn();
  EventManager.on(globalEvent.UPDATE_FAMILY_BUILD, told, told);
  expect(await donate(GARDEN, 1)).toMatchObject({ donate: 0, locked: 0, flag: 0 });
  // `donate` in the reply is the running total: 25 now, 100 after the level 3 donation, and 125
  // after one more of level 1.
  expect(await donate(TREE, 1)).toMatchObject({ donate: 25, locked: 1, flag: 1 });
  await expect(donate(TREE, 3)).resolves.toMatchObject({ donate: 100 });
  await expect(donate(TREE, 3)).rejects.toMatchObject({ id: 1201010 });
  await donate(TREE, 1);
  expect((await donate(TREE, 2)).flag).toBe(0);
  // One event for each of the three donations that changed the total. The rejected one and the two
  // with flag 0 add none.
  expect(told).toHaveBeenCalledTimes(3);
  expect(family.baseBuilds[0].attrs!.fAttrs!.donate).toBe(125);
  // Reloads `svrMsg`, whose `donatedCnt` now uses up the allowance. `day_began` then sets only
  // that count to 0, without a request.
  await family.openFamily();
  expect(family.checkDonate()).toBe(false);
  EventManager.event('day_began');
  expect(family.checkDonate()).toBe(true);
});

test('donations raise the level of a building, up to the level of the tree', () => {
  // Level 2 starts at exactly 7900. Experience far above 816030 still gives level 10.
  const levels = [0, 7899, 7900, 816030, 9999999].map((exp) => family.calculateBuildLv(TREE, exp));
  expect(levels).toEqual([1, 1, 2, 10, 10]);
  const build = (buildId: number, donated: number) =>
    new pb.Build({
      buildId,
      attrs: new pb.BuildAttrs({ fAttrs: new pb.FamilyBuildAttrs({ donate: donated }) }),
    });
  // The shop comes before the tree on purpose: its level is worked out when read, so 999999 is
  // still capped by the tree's level 3. Building 308002 is filtered out because its type is not
  // that of a base building.
  family.initBuilds([build(308002, 0), build(SHOP, 999999), build(TREE, 22900)]);
  expect([SHOP, GARDEN, TREE].map((id) => family.getBuildLevel(id))).toEqual([3, 0, 3]);
  expect(family.baseBuilds).toHaveLength(2);
});

test('a simulated family accepts everybody, and new members are asked whether to visit its map', async () => {
  // `onJoined` asks whether to visit the map only while the family screen is open.
  vi.spyOn(ModuleManager, 'checkModuleOpen').mockReturnValue(true);
  const { familyLists } = await ask(new pb.cs_get_family_lists({ type: 0, page: 1 }));
  const deer = familyLists.find(({ fmlId }) => fmlId === '10001')!;
  expect(deer).toMatchObject({ fmlName: '鹿角下午茶', chiefNick: '小鹿阿栗', hasReq: 0 });
  await ask(new pb.cs_family_apply_operation({ fmlId: deer.fmlId, opt: 0 }));
  expect([family.familyId, LocalInfo.srvUserInfo!.familyName]).toEqual(['10001', '鹿角下午茶']);
  expect(alert.showSmall.mock.calls[0][0]).toBe('成功加入家族，是否进入？');
  const { memberList } = await ask(new pb.cs_family_joined_member_info({ page: 1 }));
  expect(memberList.slice(0, 2)).toMatchObject([{ userid: 990001, post: 1, status: 0 }, { post: 2 }]);
  await expect(ask(new pb.cs_unlock_family_build({ buildId: GARDEN }))).rejects.toMatchObject({
    desc: '当前职位没有这个权限哦~',
  });
  await ask(new pb.cs_family_apply_operation({ opt: 2 }));
  // The server no longer lists a family but the client still has one, so `catchUp` calls
  // `leaveFamily`.
  EventManager.event('reconnected');
  await vi.waitFor(() => expect(family.checkInFamily()).toBe(false));
  await expect(ask(new pb.cs_family_joined_member_info({ page: 1 }))).rejects.toMatchObject({ id: 0 });
});

test('the leader admits, appoints and expels members, and an expelled member gets the notice at the next login', async () => {
  const { fmlInfo } = await create(`树${uid}`);
  const { fmlId } = fmlInfo!;
  // Saved because the next `enter` raises `uid`.
  const chief = uid;
  await enter();
  const member = uid;
  await ask(new pb.cs_family_apply_operation({ fmlId, opt: 0 }));
  await enterAs(chief);
  // Takes the member offline, so the expulsion below can only reach them at the next login.
  await control('drop', { uid: member });
  const { applyList } = await ask(new pb.cs_family_applied_member_info({ page: 1 }));
  // Simulated players may apply too.
  expect(applyList.map(({ userid }) => userid)).toContain(member);
  // Code 1 admits an applicant and code 5 expels a member.
  const opt = (memberId: number, code: number) =>
    ask(new pb.cs_member_acception_opt({ memberId, opt: code }));
  expect((await opt(member, 1)).flag).toBe(0);
  const appoint = (position: number) => ask(new pb.cs_member_position_change({ memberId: member, position }));
  await appoint(FamlyPost.ELDER);
  await expect(ask(new pb.cs_delete_family_info({ fmlId }))).rejects.toMatchObject({ id: 0 });
  await opt(member, 5);
  await expect(opt(member, 5)).rejects.toMatchObject({ id: 0 });
  await enterAs(member);
  NoticeInfoManager.setUp();
  await ask(new pb.cs_get_remove_family_popout());
  // The notice carries the post and nickname of the leader who expelled the member, not the
  // member's own post.
  expect(leaveAlert).toHaveBeenCalledExactlyOnceWith(FamlyPost.SHAIKH, `园丁${chief}`, expect.any(Function));
  const leave = vi.spyOn(family, 'leaveFamily');
  const [, , onClose] = leaveAlert.mock.lastCall!;
  // Closing the notice is what removes the family data. The callback looks up `leaveFamily` when
  // it runs, so the spy set after the notice was built still sees the call.
  onClose();
  expect(leave).toHaveBeenCalledOnce();
});

test('only one member at a time can arrange decorations, and these cannot overlap', async () => {
  await create(`石${uid}`);
  // With `opt` 0 an item is placed, with 1 it is taken back and with 2 it is moved. `getTime`
  // identifies an item that already stands on the map.
  const place = (x: number, y: number, getTime = 0, opt = 0) => {
    const item = new pb.mapItem({ buildId: 308001, getTime, opt, pos: new pb.Point({ x, y }) });
    return ask(new pb.cs_family_map_build_opt({ items: [item] }));
  };
  await expect(place(25, 33)).rejects.toMatchObject({ desc: '当前有玩家正在布置，请稍后再试！' });
  // Claims the right to arrange. Without it, the placement above was refused.
  expect((await ask(new pb.cs_family_build_opt_status({ opt: 0 }))).status).toBe(0);
  const [tree, garden] = (await ask(new pb.cs_get_family_build_list({ fmlId: '' }))).builds;
  await expect(place(tree.pos!.x, tree.pos!.y)).rejects.toMatchObject({ id: 1102003 });
  const { builds } = await place(tree.pos!.x + 4, tree.pos!.y);
  expect(builds).toHaveLength(5);
  // Only two away from the decoration just placed at +4, so the two overlap.
  await expect(place(tree.pos!.x + 6, tree.pos!.y)).rejects.toMatchObject({ id: 1102002 });
  // The new decoration was appended at index 4, and taking it back leaves the four original
  // buildings.
  expect((await place(0, 0, builds[4].getTime, 1)).builds).toHaveLength(4);

  const aside = { x: garden.pos!.x + 1, y: garden.pos!.y };
  expect((await place(aside.x, aside.y, garden.getTime, 2)).builds[1].pos).toMatchObject(aside);
  await expect(place(0, 0, garden.getTime, 1)).rejects.toMatchObject({ desc: '家族建筑不能收回！' });
});

test('orders are stored by key, and each removed order is counted', async () => {
  const told = vi.fn();
  EventManager.on(globalEvent.SYN_FAMILY_ORDER, told, told);
  const fields = { finishCnt: 3, order: [{ gettime: 1 }, { gettime: 2, orderId: 7 }] };
  await control('push', { uid, name: 'family_order_notify', fields });
  // The event fires after `initOrders` has filled the map, so the orders can be read once it
  // arrives.
  await vi.waitFor(() => expect(told).toHaveBeenCalledOnce());
  family.deleteOrder(1);
  // Removing key 1 raises the count from 3 to 4 and leaves the order stored under key 2.
  expect([family.finishCut, family.orderMap!.getValues()]).toMatchObject([4, [{ orderId: 7 }]]);
  family.leaveFamily();
  expect(family.orderMap).toBeUndefined();
});
