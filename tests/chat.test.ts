import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Player } from './Player';
import { Playground } from './Playground';

const CHAT = 'chat.ChatModule';
const [ANN, BEN] = [2001, 2002];
const MARKUP = '<b>你好</b>';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/** The texts of the list's lines, also of those out of view. */
const linesOf = (player: Player) =>
  player.page.evaluate((chat) => {
    const texts = Array.from({ length: 40 }, (_, i) => window.game.text(`${chat}.chatPanel.${i}.txContent`));
    return texts.filter(Boolean);
  }, CHAT);

async function pullDown(player: Player): Promise<void> {
  const { x, y, width, height } = (await player.page.evaluate(
    (path) => window.game.where(path),
    `${CHAT}.chatPanel`,
  ))!;
  const { mouse } = player.page;
  await mouse.move(x + width / 2, y + 10);
  await mouse.down();
  await mouse.move(x + width / 2, y + height - 10, { steps: 4 });
  await mouse.up();
}

test('two players talk in private; older lines come once each, and a refused text is not lost', async () => {
  const ann = await playground.enter(ANN);
  const ben = await playground.enter(BEN);
  const older = Array.from({ length: 25 }, (_, i) => `第${i}句`);
  const lines = older.map((content, i) => ({
    content,
    chatType: 4,
    sendUid: ANN,
    recvUid: BEN,
    sendTime: 1000 + i,
  }));
  await playground.control('player', { uid: BEN, chat: { talks: { [ANN]: { lines, unread: 0 } } } });

  await ann.open(CHAT, { chatType: 4, uid: BEN, nick: '园丁', head: 0, frame: 0 });
  await ann.waitFor(`${CHAT}.column.list[0]`);
  await ann.write(`${CHAT}.inputChat`, MARKUP);
  await playground.control('fail', { uid: ANN, name: 'send_chat_msg', id: 1, desc: '稍后再试' });
  await ann.tap(`${CHAT}.btnSend`);
  await ann.waitForText('words', /./);
  await ann.tap(`${CHAT}.btnSend`);
  await expect.poll(() => linesOf(ann), { timeout: 20_000 }).toEqual([MARKUP]);

  await ben.open(CHAT);
  await ben.tap(`${CHAT}.tab4`);
  await expect.poll(() => linesOf(ben), { timeout: 20_000 }).toEqual([...older.slice(6), MARKUP]);
  await ben.write(`${CHAT}.inputChat`, '你也好');
  await ben.tap(`${CHAT}.btnSend`);
  await expect.poll(() => linesOf(ann), { timeout: 20_000 }).toEqual([MARKUP, '你也好']);

  const afterPulling = async () => {
    await pullDown(ben);
    await ben.settle(30);
    return linesOf(ben);
  };
  await expect.poll(afterPulling, { timeout: 40_000 }).toEqual([...older, MARKUP, '你也好']);
});
