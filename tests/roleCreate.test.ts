import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Player } from './Player';
import { Playground } from './Playground';

const LOGIN = 'login2.LoginModule';
const CREATION = 'roleCreate.RoleCreateModule';
const NAMING = `${CREATION}._mcEnterNamePanel`;
const ACCOUNT = 610001;
const STORY = 'story.movie';
/** The last eyebrows, the second eyes and the first mouth of men. */
const FACE = { eyebrow: 4100220, eye: 4100215, mouth: 4100210 };

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

async function arrive(): Promise<Player> {
  const player = await playground.visit();
  await player.tap('dialog.btnSure');
  await player.tap(`${LOGIN}.boxStart.txTips`);
  await player.write(`${LOGIN}.inputZh`, String(ACCOUNT));
  await player.write(`${LOGIN}.inputPw`, 'flower');
  await player.tap(`${LOGIN}.btnLogin`);
  await player.tap(`${LOGIN}.boxServer.txTips`);
  return player;
}

const requests = (wanted: string) =>
  playground.server.interceptor!.received.filter(({ name }) => name === wanted).map(({ fields }) => fields);

/** Waits for a story by the words that it begins with, and skips it. */
async function skip(player: Player, beginning: RegExp): Promise<void> {
  await player.waitForText(`${STORY}.mcTalkDialog.txtTalk`, beginning);
  await player.tap(`${STORY}.btnSkip`);
}

async function rename(player: Player, name: string): Promise<void> {
  await player.tap(`${NAMING}.txtNameInput`);
  await player.page.keyboard.press('Control+A');
  await player.page.keyboard.type(name);
}

test('a new player chooses a name and a look, and appears in the garden with them', async () => {
  const player = await arrive();
  await skip(player, /^很久/);

  // The first name is another player's. The second is still being typed when the player confirms it, twice.
  await playground.beforeReply(ACCOUNT, 'get_recommend_nick', async () => {
    await skip(player, /^是一粒光/);
    await rename(player, '渡口的白舟');
  });
  // A suggestion that comes late does not replace what the player has typed.
  await player.catchUp();
  await player.tap(`${NAMING}.btnSure`);
  await player.waitForText('words.txt', /^这个名字已经有人用啦/);
  await rename(player, '小🌸鱼');
  await player.tapTwice(`${NAMING}.btnSure`);

  await skip(player, /^小鱼……小鱼！/);
  await skip(player, /^雾散了/);
  await skip(player, /^嗯……/);
  await player.tap(`${CREATION}.mcSex_2`);
  // There are three of each, so two steps one way are one the other way.
  await player.tapTwice(`${CREATION}.list[0].btnNext`);
  await player.tapTwice(`${CREATION}.list[1].btnPrev`);
  await player.tapTwice(`${CREATION}.btnCreate`);
  await skip(player, /^哇/);
  await player.page.waitForFunction(() => window.game.ready());

  expect(requests('set_user_name')).toMatchObject([{ uname: '渡口的白舟' }, { uname: '小鱼' }]);
  expect(requests('create_role_set_attrs')).toMatchObject([{ sex: 2, ...FACE, account: String(ACCOUNT) }]);
  const { profile, clothes } = playground.server.world.player(ACCOUNT).data as any;
  expect(profile).toMatchObject({ nick: '小鱼', sex: 2 });
  expect(clothes.worn).toEqual(expect.arrayContaining(Object.values(FACE)));
});
