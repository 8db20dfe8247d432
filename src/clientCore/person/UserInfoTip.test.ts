/*
 * Checks the tip with three players: the one who is logged in, one who refuses chats with
 * strangers, and a third one to switch to. Each test gets a new node whose tap opens the tip about
 * `SHY`. Delayed replies let a test change the situation while a request is still under way.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { registerComponents } from '#core/component/registerComponents';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { UserInfoTip } from './UserInfoTip';

/**
 * `vi.mock` is moved above the other statements of the module, so the object that its factory
 * returns has to be hoisted too.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);

const UID = 5401;
const SHY = 5402;
const OTHER = 5403;
let owner: Sprite;

const tip = () => LayerManager.alertLayer.children.find((child) => child instanceof UserInfoTip);

beforeAll(async () => {
  console.log = () => {};
  registerComponents();
  await stage.start(document.body);
  LayerManager.setup();
  await xls.load('characterLevel');
  await control('player', { uid: SHY, profile: { nick: '含羞草' }, privateChat: { fromStrangers: 0 } });
  await control('player', { uid: OTHER });
  await enterAs(UID);
  LocalInfo.uid = UID;
  UserInfoTip.setup();
});

beforeEach(() => {
  owner = stage.addChild(new Sprite());
  UserInfoTip.addTips(owner, SHY);
});

test('no tip shows if the tapped node is removed before the reply', async () => {
  await control('delay', { uid: UID, name: 'get_user_base_info', ms: 100 });
  // Not awaited yet: the call has already registered its listeners and sent the request when the
  // next line removes the node.
  const showing = UserInfoTip.showTips(owner, SHY);
  owner.removeSelf();
  await showing;
  expect(tip()).toBeUndefined();
});

test('strangers cannot write to a player who does not allow it', async () => {
  owner.event(Events.CLICK);
  await vi.waitFor(() => expect(tip()?.txtName.text).toBe('含羞草'));
  tip()!.btnChat.event(Events.CLICK);
  await vi.waitFor(() => expect(alert.showFWords).toHaveBeenCalledWith('含羞草禁止了和陌生人私聊哦~'));
  // With a complete `UserBase` there is no request, so the tip is already filled when this promise
  // resolves.
  await UserInfoTip.showTips(owner, new pb.UserBase({ userid: UID, nick: '我' }));
  expect(tip()!.btnChat.disabled).toBe(true);
});

test('a player gets only one friend request, but the next player can get one too', async () => {
  await control('delay', { uid: UID, name: 'apply_add_friend', ms: 100 });
  await UserInfoTip.showTips(owner, SHY);
  tip()!.btnAddFriend.event(Events.CLICK);
  // Switches the tip to the other player within the 100 ms before the reply to the first request.
  // That reply must not disable the button, which now belongs to `OTHER`.
  await UserInfoTip.showTips(owner, new pb.UserBase({ userid: OTHER, nick: '向日葵' }));
  await vi.waitFor(() => expect(alert.showFWords).toHaveBeenCalledWith('加好友申请发送成功！'));
  expect(tip()!.btnAddFriend.disabled).toBe(false);
  tip()!.btnAddFriend.event(Events.CLICK);
  await vi.waitFor(() => expect(tip()!.btnAddFriend.disabled).toBe(true));
});
