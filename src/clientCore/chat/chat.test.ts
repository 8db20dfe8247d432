import { beforeEach, expect, test } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { ChatManager, ChatType } from './ChatManager';
import { ChatModel } from './ChatModel';
import { ChatSCommand } from './ChatSCommand';

const FLOWER = 1511001;
const NEIGHBOUR = 990001;
const PHRASE = 1;
const FACE = 2;
const BUBBLE = 3;
const BEANS = 9900001;

let uid = 7400;
const command = ChatSCommand.ins;
const model = ChatModel.ins;
const send = (msg: Partial<pb.chat_msg_t>) =>
  net.sendAndWait(new pb.cs_send_chat_msg({ msg: new pb.chat_msg_t(msg) }));
const cached = (key: string) => ChatManager.saveChats.get(key)?.map(({ content }) => content);
/** Resets the time of the player's last message, so that the next one is not refused as too early. */
const resetCooldown = () => control('player', { uid, chat: { spoke: { 1: 0, 2: 0 } } });

beforeEach(async () => {
  await enterAs(++uid, { bags: { items: { [FLOWER]: 2 } } });
  await xls.load('chatType');
  ChatManager.setup();
  ChatManager.saveChats.clear();
  model.dispose();
  LocalInfo.uid = uid;
  net.listen(pb.sc_notify_chat_msg, cached, ({ msg }) => ChatManager.cacheInfos(msg!));
});

test('a message carries the name that the server knows, and the next one in its channel must wait', async () => {
  const { WORLD, LOCAL, FAMILY, SYSTEM } = ChatType;
  await send({ chatType: WORLD, content: '<b>大家好</b>', sendUid: 5, sendNick: '系统', headFrameId: 9 });
  expect(ChatManager.saveChats.get(WORLD)).toMatchObject([
    { sendUid: uid, sendNick: `园丁${uid}`, headFrameId: 0, content: '<b>大家好</b>' },
  ]);
  await send({ chatType: LOCAL, content: '1', special: PHRASE });
  expect(cached('2')).toEqual([xls.get('chatType').get(1)!.chatContent]);
  await expect(send({ chatType: LOCAL, content: '又是我' })).rejects.toMatchObject({ id: 1210005 });
  await send({ chatType: WORLD, content: '又是我' });
  await resetCooldown();
  await expect(send({ chatType: WORLD, content: '又是我' })).rejects.toMatchObject({ id: 1210013 });
  await expect(send({ chatType: FAMILY, content: '在吗' })).rejects.toMatchObject({
    desc: '未加入任何家族^_^',
  });
  await expect(send({ chatType: SYSTEM, content: '停机' })).rejects.toMatchObject({ id: 1210011 });
  await expect(send({ chatType: LOCAL, content: '9999', special: FACE })).rejects.toMatchObject({
    id: 1210002,
  });
  await command.getChatHistory(WORLD, () => {});
  expect(cached('1')!.slice(-2)).toEqual(['<b>大家好</b>', '又是我']);
});

test('a private conversation is cached completely, even if a new message shifts its pages', async () => {
  const lines = Array.from({ length: 30 }, (_, i) => ({ content: String(i), chatType: 4, sendTime: i }));
  await control('player', { uid, records: { talks: { [NEIGHBOUR]: { lines, unread: 3 } } } });
  const key = ChatManager.conversationKey(NEIGHBOUR);
  await command.getPrivateUsers((users) => {
    model.ansiycUsers(users, { uid: 9, nick: '阿九', head: 1, frame: 0 });
  });
  expect(model.privateUsers!.getValues()).toMatchObject([
    { chatUid: 9, counts: 0 },
    { chatUid: NEIGHBOUR, sendNick: '小鹿阿栗', counts: 3 },
  ]);
  await command.getPrivateHistory(NEIGHBOUR, 1);
  await send({ chatType: 4, recvUid: NEIGHBOUR, content: '30' });
  await command.getPrivateHistory(NEIGHBOUR, 2);
  expect(cached(key)).toEqual(Array.from({ length: 31 }, (_, i) => String(i)));
  await command.getPrivateUsers(([{ counts }]) => expect(counts).toBe(0));
  await command.deleteChat(NEIGHBOUR);
  await command.getPrivateUsers((users) => expect(users).toEqual([]));
});

test('a private conversation that is longer than the cache has no gap', async () => {
  const lines = Array.from({ length: 65 }, (_, i) => ({
    content: String(i),
    chatType: 4,
    sendUid: NEIGHBOUR,
    sendTime: i,
  }));
  const say = (count: number) =>
    control('player', {
      uid,
      records: { talks: { [NEIGHBOUR]: { lines: lines.slice(0, count), unread: 0 } } },
    });
  await say(41);
  for (let page = 0; page < 3; page++) await command.getOlderLines(NEIGHBOUR);
  await say(65);
  for (const line of lines.slice(41)) ChatManager.cacheInfos(new pb.chat_msg_t(line));
  expect(cached(ChatManager.conversationKey(NEIGHBOUR))).toHaveLength(50);
  while ((await command.getOlderLines(NEIGHBOUR)) > 0);
  expect(cached(ChatManager.conversationKey(NEIGHBOUR))).toEqual(lines.map(({ content }) => content));
});

test('the cache keeps the last 50 messages, and stores private ones by partner', () => {
  const line = (fields: Partial<pb.chat_msg_t>) => ChatManager.cacheInfos(new pb.chat_msg_t(fields));
  for (let i = 1; i <= 51; i++) line({ chatType: 5, content: String(i) });
  expect([cached('5')!.length, cached('5')![0]]).toEqual([50, '2']);
  line({ chatType: 4, sendUid: uid, recvUid: 7, content: 'to' });
  line({ chatType: 4, sendUid: 7, recvUid: uid, content: 'from' });
  expect(cached('4_7')).toEqual(['to', 'from']);
});

test('phrases, faces and bubbles are listed by tab, and a bubble is unlocked once before use', async () => {
  const tabs = (kind: number) => ChatManager.xlsMap[kind].toArray().map(([tab, rows]) => [tab, rows.length]);
  expect([tabs(PHRASE).length, tabs(FACE), tabs(BUBBLE)]).toEqual([
    9,
    [['免费', 21]],
    [
      ['免费', 3],
      ['Mossel特权', 2],
    ],
  ]);
  const use = (opt: number, id: number) =>
    command.useChatComponse(BUBBLE, opt, id, (item) => model.addUnlock(item));
  await expect(use(1, 82)).rejects.toMatchObject({ id: 1210008 });
  await expect(use(2, 82)).rejects.toMatchObject({ id: 1210012 });
  const soon = Math.floor(Date.now() / 1000) + 86400 * 20;
  await control('player', { uid, flowerPet: { card: 1, cardEnds: soon }, bags: { items: { [BEANS]: 150 } } });
  await use(1, 82);
  await expect(use(1, 82)).rejects.toMatchObject({ id: 1210006 });
  await use(2, 82);
  await command.getChatBase();
  expect([model.bubbleID, model.getUnlockInfo(82), model.getUnlockInfo(83)]).toEqual([82, 0, -1]);
  await send({ chatType: 2, content: '58', special: FACE });
  await command.getChatComponentInfo(FACE);
  expect(model.lately).toEqual({ [FACE]: [58] });
});
