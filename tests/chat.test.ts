/*
 * Lets two players, Ann and Ben, chat in the channels and in private through refusals, broken
 * connections and a changed clock. It is a single long test cut into helpers, and each helper
 * relies on the open tabs, conversations and lines that the one before it left behind, so their
 * order is fixed. What need not be done by hand is put straight into the server's world in a
 * transaction, and the pages are then polled until they show it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { EXPERIENCE } from '#rules/item';
import { sendToChannel, sendPrivateMessage as whisperTo } from '#server/chat';
import { conversationsOf, type Line } from '#server/chat/chatData';
import { count, give } from '#server/item';
import { moveInto } from './inFamily';
import type { Player } from './Player';
import { Playground } from './Playground';

const CHAT = 'chat.ChatModule';
const [ANN, BEN] = [2001, 2002];
const CHAT_FLOWER = 1511001;
const MARKUP = '<b>你好</b>';
const REFUSAL = { id: 1, desc: '稍后再试' };

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/** The texts of the list's lines, also of those out of view. */
const linesOf = (player: Player) =>
  player.page.evaluate((chat) => {
    // Asks for 40 places, more than the 27 lines of the longest conversation here, and drops those
    // without a text.
    const texts = Array.from({ length: 40 }, (_, i) => window.game.text(`${chat}.chatPanel.${i}.txContent`));
    return texts.filter(Boolean);
  }, CHAT);

const expectEmptyField = (player: Player, path: string) =>
  expect.poll(() => player.page.evaluate((field) => window.game.text(field), path)).toBe('');

async function pullDown(player: Player): Promise<void> {
  const { x, y, width, height } = (await player.page.evaluate(
    (path) => window.game.where(path),
    `${CHAT}.chatPanel`,
  ))!;
  const { mouse } = player.page;
  // Drags from 10 pixels below the panel's top to 10 above its bottom. For a panel at y 100 with
  // height 500 that is from 110 to 590. The move is split into steps so that the page receives
  // several mouse moves, as in a real drag.
  await mouse.move(x + width / 2, y + 10);
  await mouse.down();
  await mouse.move(x + width / 2, y + height - 10, { steps: 4 });
  await mouse.up();
}

/**
 * Compares only as many lines from the end as are expected, so older lines do not matter. The
 * expected lines must be adjacent and the last ones: a message shown twice at the end fails.
 */
const reads = (player: Player, lines: string[]) =>
  expect.poll(async () => (await linesOf(player)).slice(-lines.length)).toEqual(lines);

async function talkInEveryChannel(ann: Player, ben: Player): Promise<void> {
  const { world } = playground.server;
  const both = (path: string) => Promise.all([ann.tap(path), ben.tap(path)]);
  const greeting = { content: '早呀', special: 0, chatType: 1 };
  world.runTransaction(() => sendToChannel(world, world.player(ANN), greeting));
  await ben.waitForText('ticker.txChat1', /早呀$/);
  await both('ticker');
  await reads(ben, ['欢迎新来的花园主人，有空来我家坐坐呀！', '早呀']);

  // Counted before sending. The double tap below must cost a single flower, so 10 flowers have to
  // become 9.
  const flowers = count(world.player(ANN), CHAT_FLOWER);
  await ann.tap('.imgChat');
  await ann.write('dialog.inputChat', MARKUP);
  await playground.beforeReply(ANN, 'send_chat_msg', () => ann.tapTwice('dialog.btnSend'));
  // The tags must appear as they were typed and not be taken as formatting.
  await reads(ben, [MARKUP]);
  await ann.waitForModules(CHAT);
  await ann.waitForText('.txFlowerCnt', new RegExp(`^${flowers - 1}$`));

  await both('.tab3');
  await ann.tap('.btnFace');
  await ann.tap('.picker.grid.0');
  await reads(ben, ['早上好呀~']);
  await ann.tap('.picker.leftList[1]');
  // The cells keep their paths when another list is chosen on the left. Waiting for a part that
  // only the new kind of cell has prevents a tap on a cell of the old list.
  await ann.waitFor('.picker.grid.0.imgBubble');
  await ann.tap('.picker.grid.0');
  await ann.tap('.picker.grid.0');
  await ann.tap('dialog.btnSure');
  await ann.waitFor('.picker.grid.0.txUsing');

  await both('.tab2');
  await ann.tap('.picker.leftList[0]');
  await ann.waitFor('.picker.grid.0.imgFace');
  await ann.tap('.picker.grid.0');
  await ben.waitForText('.chatPanel.4.face', /emoji.10001/);

  // Enough experience for a rise in level, which is announced to Ben. Ann gets boxes of her own
  // from it, and they must be closed before the next helper can tap the screen behind them.
  world.runTransaction(() => give(world, world.player(ANN), [{ id: EXPERIENCE, cnt: 1e8 }]));
  await ben.waitForText('.notice.txNotice', /^恭喜园丁2001升到了/);
  await ann.closeBoxesUntil("!game.where('dialog')");
}

/** Ben starts a private chat from one of Ann's messages, while she has opened one with another friend. */
async function whisper(ann: Player, ben: Player, older: string[]): Promise<void> {
  await ann.tap('.btnClose');
  await ann.tap('main.btnFriend');
  await ann.tap('.list[0].btnChat');
  await ann.waitForModules(CHAT);
  // The message with the face, which Ben has just waited for at the same index.
  await ben.tap('.chatPanel.4.head');
  await ben.tap('alert.UserInfoTip.btnChat');
  await ben.waitForText('.column.list[0].txName', /^园丁2001$/);
  await ben.write('.inputChat', '在吗');
  // Ben's first attempt is refused. He then taps btnSend again without typing, so this passes only
  // if the refused text stays in the field.
  await playground.control('fail', { uid: BEN, name: 'send_chat_msg', ...REFUSAL });
  await ben.tap('.btnSend');
  await ben.waitForText('words', /./);
  await ben.tap('.btnSend');

  await ann.waitForText('.column.list[1].txNum', /^1$/);
  await ann.tap('.column.list[1]');
  await ann.waitUntilGone('.column.list[1].numBg');
  // The conversation opens with its last 20 lines: 19 of the 25 older ones, 第6句 to 第24句, and the
  // new one.
  await expect.poll(() => linesOf(ann)).toEqual([...older.slice(6), '在吗']);
  // Keyboards of phones add a space after a word.
  await ann.write('.inputChat', '在呀 ');
  await ann.page.keyboard.press('Enter');
  // Ann typed a space at the end, but the line arrives without it.
  await reads(ben, ['在吗', '在呀']);
  await expectEmptyField(ann, '.inputChat');
  await ben.waitForText('.chatPanel.1.bubble', /300101/);

  // Runs anew at each poll, so Ann keeps pulling until the older lines have come. Because the
  // complete list is compared, a pull that brings lines already shown would fail the test.
  const afterPulling = async () => {
    await pullDown(ann);
    await ann.settle(30);
    return linesOf(ann);
  };
  await expect.poll(afterPulling).toEqual([...older, '在吗', '在呀']);

  // The notice of the earlier refusal must be gone first. The wait for any text in 'words' below
  // would otherwise be met by the old notice.
  await ben.waitUntilGone('words');
  await playground.control('fail', { uid: BEN, name: 'delete_private_chat_msg', ...REFUSAL });
  await ben.tap('.column.list[0].del');
  await ben.waitForText('words', /./);
  await ben.tap('.column.list[0].del');
  await ben.waitUntilGone('.column.list[0]');
  expect(await linesOf(ben)).toEqual([]);
}

/**
 * Ann's connection breaks as her messages arrive: one to Ben, who has no conversations, and one to all, which costs a
 * flower.
 */
async function sendIntoBreak(ann: Player, ben: Player): Promise<void> {
  // Called again before the second message, since a cut is used up by the message it meets.
  const breakAtMessage = () => playground.control('cut', { uid: ANN, name: 'send_chat_msg' });
  await breakAtMessage();
  await ann.write('.inputChat', '等等我');
  await ann.page.keyboard.press('Enter');
  await ann.waitForModules();
  await ann.tap('ticker');
  await ann.tap('.tab4');
  // The message reached the server although the connection broke, so it must be there after Ann
  // returns, and only once. The field must be empty too, or she would be led to send it again.
  await reads(ann, ['在吗', '在呀', '等等我']);
  await ben.waitForText('.column.list[0].txNum', /^1$/);
  await ben.waitUntilGone('.txEmpty');
  await expectEmptyField(ann, '.inputChat');

  await ann.tap('.tab1');
  await ann.tap('.imgChat');
  await ann.write('dialog.inputChat', '有人去湖边吗');
  await breakAtMessage();
  await ann.tap('dialog.btnSend');
  await ann.waitForModules();
  await ann.tap('ticker');
  await reads(ann, [MARKUP, '有人去湖边吗']);
  await ann.tap('.imgChat');
  await expectEmptyField(ann, 'dialog.inputChat');
  await ann.tap('dialog.btnClose');
  await ann.tap('.tab4');
}

/** Ann's connection breaks while she is writing to Ben. Ben then sends her a message, and another one to all. */
async function speakToNobody(ann: Player): Promise<void> {
  const { server } = playground;
  // Ben is the sender and Ann the receiver.
  const [from, to] = [BEN, ANN].map((uid) => server.world.player(uid));
  await ann.write('.inputChat', '我想说');
  // Dropped before the transaction, so that both messages are written while Ann is away and she
  // has to learn of them on her return.
  server.drop(ANN);
  server.world.runTransaction(() => {
    whisperTo(server.world, from, to, { content: '还在吗', special: 0, chatType: 4 });
    sendToChannel(server.world, from, { content: '有人吗', special: 0, chatType: 2 });
  });
  await ann.waitForModules();
  await ann.tap('ticker');
  await ann.tap('.tab4');
  await reads(ann, ['在呀', '等等我', '还在吗']);
  await ann.waitForText('.inputChat', /^我想说$/);
  await ann.tap('.tab2');
  await reads(ann, ['有人吗']);
  // The text written in the private chat is still in the field after the change of tab, and is now
  // sent to the channel of this tab.
  await ann.tap('.btnSend');
  await reads(ann, ['有人吗', '我想说']);
}

/** Ann's device corrects its clock. Her next message must not have to wait until the clock has caught up. */
async function setClockBack(ann: Player): Promise<void> {
  await ann.page.evaluate((hour) => {
    // Keeps the real function before replacing it. The clock goes on running, 3,600,000
    // milliseconds, one hour, behind.
    const { now } = Date;
    Date.now = () => now() - hour;
  }, 3_600_000);
  await ann.write('.inputChat', '晚上好');
  await ann.page.keyboard.press('Enter');
  await reads(ann, ['我想说', '晚上好']);
}

test('two players talk in every channel and in private; older lines come once each, and a refused text is not lost', async () => {
  const { world } = playground.server;
  for (const uid of [ANN, BEN]) {
    await playground.control('player', { uid, advanced: true });
    world.runTransaction(() => moveInto(world, world.player(uid), '橡果议会'));
  }
  // 25 numbered lines with sendTime 1000 to 1024, so that their order is certain and a lost or
  // repeated line shows in the list. They are stored before the players enter.
  const older = Array.from({ length: 25 }, (_, i) => `第${i}句`);
  const said = { chatType: 4, sendUid: BEN, recvUid: ANN };
  const lines = older.map((content, i) => ({ ...said, content, sendTime: 1000 + i }));
  world.runTransaction(() =>
    conversationsOf(world, world.player(ANN)).set(BEN, { lines: lines as Line[], unread: 0 }),
  );

  const [ann, ben] = await Promise.all([playground.enter(ANN), playground.enter(BEN)]);
  await talkInEveryChannel(ann, ben);
  await whisper(ann, ben, older);
  await sendIntoBreak(ann, ben);
  await speakToNobody(ann);
  await setClockBack(ann);
});
