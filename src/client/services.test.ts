/*
 * Tests client services against a server that the tests steer through `control`, which makes
 * requests fail, pushes messages and changes the player's data. One player enters for the whole
 * file and the managers are set up once, so their state carries over from test to test. The alert
 * functions are mocks, so what the player would see is checked as calls.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { NetErrorManager } from '#clientCore/alert/NetErrorManager';
import { RealManager } from '#clientCore/channel/RealManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MedalConst } from '#clientCore/data/MedalConst';
import { MedalManager } from '#clientCore/data/MedalManager';
import { RainbowManager } from '#clientCore/data/RainbowManager';
import { PetManager } from '#clientCore/person/PetManager';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { REG_ENUM, RegRemoveManager } from '#clientCore/recharge/RegRemoveManager';
import { VelaButton } from '#core/component/VelaButton';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { control, enterAs } from '../../tests/inPage';
import { GameEngine } from './GameEngine';

/**
 * Hoisted because vitest runs `vi.mock` before the imports, and its factory needs this object.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showSpecialItem: vi.fn(), showSmall: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);

const uid = 6701;

beforeAll(async () => {
  await enterAs(uid);
  await Promise.all([xls.load('ServerErrorConf'), xls.load('rechargeLimit')]);
  NetErrorManager.setup();
  await LittleRechargManager.instacne.setup();
  RainbowManager.setup();
  RegRemoveManager.setup();
});
// Forgets the recorded calls, but spies from earlier tests stay in place with their results.
beforeEach(() => vi.clearAllMocks());

// The first two cases differ only in level: the same refusal brings an offer at level 8 but not at
// 7. The third inserts `desc` into its words, and the last shows `desc` itself.
test.each([
  { level: 7, id: 1203001, desc: '', words: '材料仓库满了', offers: 0 },
  { level: 8, id: 1203001, desc: '', words: '材料仓库满了', offers: 1 },
  { level: 8, id: 1210005, desc: '30', words: '下次发言还需要30秒冷却时间', offers: 0 },
  { level: 8, id: 77, desc: '服务器打了个盹', words: '服务器打了个盹', offers: 0 },
])('refusal $id at level $level reads "$words"', async ({ level, id, desc, words, offers }) => {
  const offer = vi.spyOn(LittleRechargManager.instacne, 'activeWindowById').mockResolvedValue();
  // Forced to true, so that this check cannot be what holds back an offer.
  vi.spyOn(LittleRechargManager.instacne, 'checkCanShow').mockReturnValue(true);
  LocalInfo.userInfo.userLv = level;
  await control('fail', { uid, name: 'get_new_player_guide', id, desc });
  // The caller still gets the plain id and `desc`, although the player has been shown the words.
  await expect(net.sendAndWait(new pb.cs_get_new_player_guide())).rejects.toEqual({ id, desc });
  expect(alert.showFWords.mock.calls).toEqual([[words]]);
  expect(offer).toHaveBeenCalledTimes(offers);
});

test('medals are stored on the server', async () => {
  // The lowest signed 32-bit integer, so the round trip also covers the negative limit.
  const value = -2147483648;
  await MedalManager.setMedal([new pb.CommonData({ id: MedalConst.FLOWER_WIKI_1, value })]);
  const medals = await MedalManager.getMedal([MedalConst.FLOWER_WIKI_1, MedalConst.SCIENCE_OPEN_STATUS]);
  // The second id, which is not set here, is absent from the result instead of appearing with a
  // zero.
  expect(medals.map((medal) => [medal.id, medal.value])).toEqual([[MedalConst.FLOWER_WIKI_1, value]]);
});

test('the rainbow time and the items found in it are shown', async () => {
  const heard = vi.fn();
  // Registered before the push, so the event cannot be missed. The mock serves as both caller and
  // listener.
  EventManager.once(globalEvent.CHECK_RAINBOW, heard, heard);
  const fields = { state: 1, startTime: 5, duration: 60 };
  await control('push', { uid, name: 'rainbow_enable_notify', fields });
  await vi.waitFor(() => expect(heard).toHaveBeenCalled());
  expect(LocalInfo.rainbowInfo).toMatchObject(fields);
  const item = [
    { id: 1550001, cnt: 2 },
    { id: 800001, cnt: 1 },
  ];
  await control('push', { uid, name: 'rainbow_item_info_notify', fields: { item } });
  await vi.waitFor(() => expect(alert.showSpecialItem).toHaveBeenCalledTimes(2));
  expect(alert.showSpecialItem.mock.calls[0]).toMatchObject([1550001, 2, {}, 3]);
});

// With `rewardStatus` 1, the reply itself removes the button. With 0, the button stays until
// `remove` is called.
test.each([
  { buyStatus: 1, rewardStatus: 1, staysAfterReply: false },
  { buyStatus: 1, rewardStatus: 0, staysAfterReply: true },
])(
  'a button for a gift with buyStatus $buyStatus and rewardStatus $rewardStatus',
  async ({ staysAfterReply, ...gift }) => {
    await control('player', { uid, firstRecharge: gift });
    const button = new VelaButton();
    const leave = vi.spyOn(button, 'destory');
    // Setting the id makes the button send its request, so the gift's data and the spy must be in
    // place before.
    button.removeId = REG_ENUM.FIRST_RECHARGE_GIFT;
    // The server replies in order. When this reply arrives, the button has received its own.
    await net.sendAndWait(new pb.cs_get_new_player_guide());
    expect(leave).toHaveBeenCalledTimes(staysAfterReply ? 0 : 1);
    RegRemoveManager.remove(REG_ENUM.FIRST_RECHARGE_GIFT);
    // The repeated call must have no effect: the count stays at one, also for a button that its
    // reply has already removed.
    RegRemoveManager.remove(REG_ENUM.FIRST_RECHARGE_GIFT);
    expect(leave).toHaveBeenCalledTimes(1);
  },
);

test('a button can still be removed after its request has failed', async () => {
  await control('fail', { uid, name: 'get_first_recharge_gift_info', id: 1, desc: '' });
  const button = new VelaButton();
  const leave = vi.spyOn(button, 'destory');
  button.removeId = REG_ENUM.FIRST_RECHARGE_GIFT;
  // Once this reply is here, the button's failed request has been answered too, so the removal
  // below really comes after the failure.
  await net.sendAndWait(new pb.cs_get_new_player_guide());
  RegRemoveManager.remove(REG_ENUM.FIRST_RECHARGE_GIFT);
  expect(leave).toHaveBeenCalledTimes(1);
});

test('the game moves each pet in every frame and checks the allowed playing time once a second', async () => {
  const check = vi.spyOn(RealManager.ins, 'checkPlayGame');
  const [first, second] = [{ update: vi.fn() }, { update: vi.fn() }];
  PetManager.ins.add(1, first);
  // The number 1 and the string '1' are the same key, so the second pet replaces the first, which
  // then gets no updates.
  PetManager.ins.add('1', second);
  GameEngine.start();
  await vi.waitFor(() => expect(check).toHaveBeenCalledTimes(1));
  expect(first.update).not.toHaveBeenCalled();
  // More than ten updates before the first check show that pets move per frame and not once a
  // second.
  expect(second.update.mock.calls.length).toBeGreaterThan(10);
  PetManager.ins.remove(1);
  // Removing an id that was not added here, and updating after the removals, must not throw.
  PetManager.ins.remove(2);
  PetManager.ins.update();
});
