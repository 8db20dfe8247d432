/*
 * Follows the collection album through its pages: badges, flowers, characters, suits and the
 * weekly report. Replies are delayed or refused at chosen moments to show that a page copes with
 * late data and can be tried again. Rewards are checked against the server's record as well as on
 * the screen, so that a double tap or a second attempt cannot pay twice unnoticed.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { LEAVES } from '#rules/item';
import { clientData } from '#server/account';
import { count, give } from '#server/item';
import type { Player } from './Player';
import { Playground } from './Playground';

const ALBUM = 'collection.CollectionModule';
const SEEN_FLOWERS = 49800001;
const CHRONICLE = 1;
/**
 * In seconds. The report test advances the clock by seven of these, 604,800.
 */
const DAY = 86400;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const saved = (uid: number) => playground.server.world.player(uid);
/**
 * Orders a refusal for this player's next request of that name. The tests then repeat the same tap
 * and expect it to succeed.
 */
const refuse = (uid: number, name: string) =>
  playground.control('fail', { uid, name, id: 0, desc: '稍后再试' });

async function acceptReward(player: Player): Promise<void> {
  // Needed before the closing: its condition, that no dialog is there, already holds while the
  // reward is still on its way, and the box would then appear later and cover the page.
  await player.waitFor('dialog');
  await player.closeBoxesUntil("!game.where('dialog')");
}

test('a player earns a badge by giving clovers, claims it, and finds its points in the profile', async () => {
  const uid = 2101;
  const player = await playground.enterAdvanced(uid);
  await player.tap('main.btnFriend');
  // Gives clovers to the friends, which fulfils the badge claimed below.
  await player.tap('.btnAllGive');
  await player.tap('.btnClose');
  await player.waitForModules();

  await player.tap('main.btnCollect');
  // Holds the answer back for 800 milliseconds, so that the tab can be tapped before the badges
  // have arrived.
  await playground.control('delay', { uid, name: 'get_all_badge_collections_info', ms: 800 });
  await player.tap('.page.imgBadge');
  await player.tap('.page.tab_1');
  const badge = '.page.list[0]';
  await player.waitForText(`${badge}.txtDetail`, /送给好友2片四叶草/);
  // Counted after the gifts to friends and before the claim, so that the difference is the reward
  // alone.
  const leaves = count(saved(uid), LEAVES);
  await refuse(uid, 'get_badge_collections_reward');
  await player.tap(`${badge}.btnRwd`);
  await player.waitForText('words', /稍后再试/);
  await playground.beforeReply(uid, 'get_badge_collections_reward', () => player.tapTwice(`${badge}.btnRwd`));
  await acceptReward(player);
  // Two requests in all: the refused one and a single one for the double tap. The 5 leaves are
  // paid once.
  expect([playground.sent(uid, 'get_badge_collections_reward').length, count(saved(uid), LEAVES)]).toEqual([
    2,
    leaves + 5,
  ]);
  await player.waitForText('.page.txtProgress', /^5\/120$/);
  // Waits for any text and then checks that the claimed clover badge has left the first place.
  expect(await player.waitForText(`${badge}.txtDetail`, /./)).not.toMatch(/四叶草/);

  await player.tap('.btnClose');
  await player.waitFor('.page.imgBadge');
  await player.tap('.btnClose');
  await player.waitForModules();
  await player.open('selfInfo.SelfInfoModule');
  await player.waitForText('.personTab.txtAchievimentNum', /^5$/);
});

test('suits, characters and flowers are claimed and seen once, and a page that fails can be tried again', async () => {
  const uid = 2102;
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  // The suit is given before the album is opened, so that its page has a reward to claim.
  world.runTransaction(() => give(world, saved(uid), [{ id: 2100017, cnt: 1 }]));
  await player.tap('main.btnCollect');

  await refuse(uid, 'get_client_common_data');
  await player.tap('.page.imgGarden');
  await player.waitForText('words', /稍后再试/);
  await player.tap('.page.imgGarden');
  await player.tap('.page.list[4]');
  await player.waitUntilGone('.page.list[4].imgNew');
  // The seen flowers are kept as bits. 0b10001 is 16 + 1: bit 4 for the tapped list[4], and bit 0,
  // which is set although this test does not tap list[0].
  await expect.poll(() => clientData(saved(uid)).values[SEEN_FLOWERS]).toBe(0b10001);
  await player.tap('.btnClose');

  await player.tap('.page.imgRole');
  await player.waitForText('.page.txtProgress', /3/);
  await player.tap('.page.btnRwd');
  await player.waitForText('dialog.list[0].txtAdd', /^\+300$/);
  await player.tap('dialog.btnSure');
  await player.waitUntilGone('.page.list[0].imgRed');
  await player.tap('.btnClose');

  await player.tap('.page.imgCloth');
  await player.waitFor('.page.red_1');
  await player.tap('.page.listView.list[0]');
  await player.tap('.page.detailView.clipRwd');
  await player.tap('.page.detailView.btnGet');
  await acceptReward(player);
  await player.waitUntilGone('.page.red_1');
  await player.tap('.page.tab_5');
  await player.waitForText('.page.detailView.txtName', /云鸢远航/);
  // Goes to another tab and back, since the detail view has to follow the selected tab.
  await player.tap('.page.tab_1');
  await player.waitForText('.page.detailView.txtName', /青花烟雨/);
  await player.tap('.page.tab_5');
  await player.tap('.page.detailView.btnWant');
  await player.waitForModules('pray.PrayModule');
});

test("last week's report shows real figures and the player's name as text, three lines at a time", async () => {
  const uid = 2103;
  const player = await playground.enterAdvanced(uid, { profile: { nick: '<b>花</b>' } });
  const { world } = playground.server;
  // The planting must come before the clock is moved, so that it lies in the week that the report
  // covers. The 7 is the number of flowers expected in the text.
  world.runTransaction(() => world.emitAction(saved(uid), 'plant', 900001, 7));
  await playground.control('clock', { advance: 7 * DAY });
  await playground.control('delay', { uid, name: 'get_chronicle_info', ms: 800 });
  await player.open(ALBUM, CHRONICLE);
  await player.tap('.page.btn_3');
  await player.waitForText('.page.list[0].txtDetail', /第一株晨露百合/);
  await player.tap('.page.btnHistory');
  await player.waitForText('words', /整理中/);
  await player.tap('.page.btnLastWeek');
  // The player's name holds tags, which must be shown letter for letter.
  await player.waitForText('.page.txt_0', /^<b>花<\/b>，/);
  await player.waitForText('.page.txt_2', /种下了7株花/);
  // The pages of the report reuse the same text fields, so the new content of txt_0 proves the
  // turn. After the second turn there is nothing further and btnNext disappears.
  for (const text of [/小屋/, /礼物/]) {
    await player.tap('.page.btnNext');
    await player.waitForText('.page.txt_0', text);
  }
  await player.waitUntilGone('.page.btnNext');
  await player.tap('.btnClose');
  await player.waitFor('.page.btnHistory');
});
