/*
 * Runs the shared FriendManager against a test server whose player records are written and read
 * through control requests. Before each test the player's friends and requests are reset on the
 * server and loaded again, because the manager keeps its lists from test to test. The tests then
 * compare three things: the manager's lists, the server's records and the messages shown to the
 * player, which are caught by a mock.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as xls from '#core/xls/xls';
import { control, enterAs } from '../../../tests/inPage';
import { FriendManager } from './FriendManager';

/**
 * `vi.mock` is moved above the imports, so the object that it returns must be created by
 * `vi.hoisted` to exist by then.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);

const UID = 5300;
const [CLOSE, FAR, BUSY, SHY, SLOW] = [5301, 5302, 5303, 5304, 5305];
const NEIGHBOUR = 990001;
const CLOVERS = 9900006;

let manager: FriendManager;
const friend = (friendShip: number) => ({ friendShip, isGift: 0, giveTime: 0 });
const recordOf = async (uid: number) => (await fetch(`/control/player?uid=${uid}`)).json();
const clovers = async () => (await recordOf(UID)).bags.items[CLOVERS];
const given = async () => Object.values((await recordOf(UID)).deeds.counts['give clover']);

beforeAll(async () => {
  console.log = () => {};
  await Promise.all([xls.load('global'), xls.load('friendLevel'), xls.load('characterLevel')]);
  GlobalConfig.setup();
  LocalInfo.uid = UID;
  for (const uid of [CLOSE, FAR, SHY, SLOW]) await control('player', { uid });
  // Fifty friends fill this player's list, so the server cannot let anyone else become a friend of
  // BUSY.
  const many = Object.fromEntries(Array.from({ length: 50 }, (_, index) => [10000 + index, friend(0)]));
  await control('player', { uid: BUSY, records: { friends: many } });
  await enterAs(UID);
  manager = FriendManager.instance;
});

beforeEach(async () => {
  vi.clearAllMocks();
  // NEIGHBOUR has the lowest friendship, so it can come first in the list only by being online.
  // CLOSE (9) and FAR (3) show the order by friendship.
  const friends = { [FAR]: friend(3), [CLOSE]: friend(9), [NEIGHBOUR]: friend(1) };
  await control('player', { uid: UID, records: { friends }, friends: { applications: [BUSY, SHY] } });
  await manager.refreshFriendList();
});

test('friends who are online come first, then the order is by friendship', () => {
  const uids = manager.friendList.map(({ friendUid }) => friendUid);
  expect(uids.filter((uid) => [CLOSE, FAR, NEIGHBOUR].includes(uid))).toEqual([NEIGHBOUR, CLOSE, FAR]);
  expect(manager.applyList.map(({ friendUid }) => friendUid)).toEqual([BUSY, SHY]);
});

test('a player whose friend list is full stays in the list of requests', async () => {
  // SHY and the player have now asked each other. Accepting one request must also clear the
  // opposite one on the server.
  await control('player', { uid: SHY, friends: { applications: [UID] } });
  await manager.responseFriend(1, [BUSY, SHY]);
  expect((await recordOf(SHY)).friends.applications).toEqual([]);
  expect([BUSY, SHY].map((uid) => manager.checkIsFriend(uid))).toEqual([false, true]);
  expect(manager.applyList.map(({ friendUid }) => friendUid)).toEqual([BUSY]);
  // The player's own list still has room, so the message has to blame the other side.
  expect(alert.showFWords).toHaveBeenCalledExactlyOnceWith('对方的好友已经满了，或者撤回了申请~');
  await manager.responseFriend(2, [BUSY]);
  expect(manager.applyList).toEqual([]);
});

test('each change of the block list fires an event', async () => {
  const heard: number[][] = [];
  const hear = () => heard.push(manager.blackList.map(({ userid }) => userid));
  // The function is passed as its own caller too, which lets `offAllCaller(hear)` remove exactly
  // this listener.
  EventManager.on(globalEvent.FRIEND_INFO_CHANGE, hear, hear);
  await manager.addToBlackList(SHY);
  await manager.removeFromBlackList(SHY);
  EventManager.offAllCaller(hear);
  expect(heard).toEqual([[SHY], []]);
});

test('a gift can be sent once a day, and claimed once', async () => {
  await manager.giveFriendGift([NEIGHBOUR]);
  await manager.giveFriendGift([NEIGHBOUR]);
  // Neither value is set by `giveFriendGift` itself. Both arrive as push messages, so the test has
  // to wait: the friendship grows from 1 to 2, and a gift from NEIGHBOUR is ready to be claimed.
  await vi.waitFor(() =>
    expect(manager.getFriendInfoById(NEIGHBOUR)).toMatchObject({ isGift: 1, friendShip: 2 }),
  );
  // Two gifts were sent, but the server counted one.
  expect(await given()).toEqual([1]);
  const before = await clovers();
  // Both claims are under way at the same time, yet only one clover may be added.
  await Promise.all([manager.getFriendGift([NEIGHBOUR]), manager.getFriendGift([NEIGHBOUR])]);
  expect(await clovers()).toBe(before + 1);
  expect(alert.showFWords).toHaveBeenLastCalledWith('获得小鹿阿栗赠送的1个四叶草^_^');

  // Ending the friendship and applying again must not open a second gift on the same day, so the
  // count stays at 1.
  await manager.deleteFriend(NEIGHBOUR);
  await manager.applyAddFriends([NEIGHBOUR]);
  await manager.giveFriendGift([NEIGHBOUR]);
  expect(await given()).toEqual([1]);
});

test('a refresh that fails leaves the lists as they were', async () => {
  // `friendList` builds a new array on each access, so the lists are compared by content and
  // order, not by identity.
  const { friendList, applyList } = manager;
  await control('fail', { uid: UID, name: 'get_friend_list', id: 0, desc: '请稍后再试' });
  await expect(manager.refreshFriendList()).rejects.toBeDefined();
  expect([manager.friendList, manager.applyList]).toEqual([friendList, applyList]);
});

test('players cannot add themselves or a friend', async () => {
  await expect(manager.applyAddFriends([UID])).rejects.toBeNull();
  expect(alert.showFWords).toHaveBeenCalledWith('不能添加自己为好友');
  await expect(manager.applyAddFriends([NEIGHBOUR])).rejects.toMatchObject({ desc: '你们已经是好友啦~' });
});

test('a player who has become a friend is no longer recommended', async () => {
  const [{ userid }] = await manager.refreshRecommendList();
  // Only the friend list is loaded again. The stored recommendations still contain this player, so
  // the getter has to leave the player out.
  await control('player', { uid: UID, records: { friends: { [userid]: friend(0) } } });
  await manager.refreshFriendList();
  expect(manager.recommandList.map((user) => user.userid)).not.toContain(userid);
});

test('accepting more friends than the list can hold shows a message', async () => {
  // One place is left free. SHY, the first in the request, takes it, and SLOW must stay in the
  // list of requests.
  const others = Array.from({ length: manager.friendLimit! - 1 }, (_, index) => 53000 + index);
  await Promise.all(others.map((uid) => control('player', { uid })));
  const records = { friends: Object.fromEntries(others.map((uid) => [uid, friend(0)])) };
  await control('player', { uid: UID, records, friends: { applications: [SHY, SLOW] } });
  await manager.refreshFriendList();
  await manager.responseFriend(1, [SHY, SLOW]);
  expect(manager.applyList.map(({ friendUid }) => friendUid)).toEqual([SLOW]);
  expect(alert.showFWords).toHaveBeenCalledExactlyOnceWith('你的好友已经满啦~');
});
