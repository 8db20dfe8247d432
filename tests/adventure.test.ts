/*
 * Plays the adventure screens in a real page: the story chapters, the chronicles and the daily
 * trials. Each test first gives a player of its own the stages, items or battle seed it needs,
 * then taps through the screens and compares them with the server's record. The tests share one
 * playground, and the last one moves its clock, which stays moved. Refused, delayed and held
 * replies create the moments in which a second tap could do harm.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { LEAVES, STAMINA } from '#rules/item';
import { hasPassed } from '#server/adventure';
import { count } from '#server/item';
import { FULL_LINEUP } from './inBattle';
import { RESULT, startFirstStage, winFirstLinkGame } from './inGames';
import type { Player } from './Player';
import { Playground } from './Playground';

const ADVENTURE = 'adventure.AdventureModule';
const STORY = `${ADVENTURE}.mainPanel`;
const CHRONICLES = `${ADVENTURE}.mainMwl`;
const TRIALS = 'adventureAct.AdventureActModule';
const STAGE_PANEL = 'fightInfo.FightInfoModule';
const EXPERIENCE = 9900007;
const FIRST_CHEST = { id: 1550001, cnt: 5 };
const CHALLENGE_PRICE = 20;
const REFUSAL = { id: 1209001, desc: '现在不行' };
/**
 * Numbered as by Date.getDay, where Sunday is 0.
 */
const TUESDAY = 2;
const DAY = 24 * 3600;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
/**
 * The index counts from 0 within the chapter on show, so in the first chapter slot(0) is stage
 * 10101.
 */
const slot = (index: number) => `${STORY}.mapCon.stages.${index}`;
const tapBeside = (player: Player) => player.tapPlace(20, 200);
/** Closes the result of a fight, which ignores taps at first. */
async function leaveResult(player: Player): Promise<void> {
  // The tap that follows goes to a bare point and names no node, so the dialog has to be ready
  // beforehand. Its record button is the sign of that.
  await player.page.waitForFunction("game.reach('dialog.btnRecord')");
  await player.settle();
  await tapBeside(player);
}
/**
 * Builds the state of the first stages of chapter one: claimed(2) gives 10101 and 10102 the value
 * 2. That value means that nothing is left to claim, while 1 stands for a passed stage whose chest
 * is still waiting.
 */
const claimed = (stages: number) =>
  Object.fromEntries(Array.from({ length: stages }, (_, index) => [10101 + index, 2]));

test('the first chapter is played by story, game and battle to a chest, which a double tap claims once', async () => {
  const uid = 1601;
  await playground.control('player', { uid, battle: { seed: 7 }, bags: { items: { [EXPERIENCE]: 5000 } } });
  const player = await playground.enter(uid);
  await player.tap('main.btnChange');
  await player.tap('main.btnAdventure');
  await player.tap(slot(0));
  // The story has no fixed number of parts here: skipping goes on until the map marks the second
  // stage as the current one.
  await player.skipStoriesUntil(`game.where('${slot(1)}.imgNow')`);
  expect(hasPassed(recordOf(uid), 10101)).toBe(true);

  await player.tap(slot(1));
  await startFirstStage(player);
  await winFirstLinkGame(player);
  await player.waitForText(`${RESULT}.txtName`, /^铃芽$/);
  await player.settle();
  await tapBeside(player);
  await player.waitFor(`${slot(2)}.imgNow`);
  await player.tap(slot(2));
  await player.tap(`${STAGE_PANEL}.btnFight`);
  await leaveResult(player);

  await player.waitFor(`${slot(2)}.imgLight`);
  // Counted after the fight and before the chest is opened, so that the difference is the content
  // of the chest alone.
  const before = count(recordOf(uid), FIRST_CHEST.id);
  // Both taps fall before the reply arrives, while the stage still looks claimable. This is when a
  // second claim could be sent.
  await playground.beforeReply(uid, 'get_adventure_award', () => player.tapTwice(slot(2)));
  await player.takeReward();
  await player.waitUntilGone(`${slot(2)}.imgLight`);
  expect(count(recordOf(uid), FIRST_CHEST.id)).toBe(before + FIRST_CHEST.cnt);
  // The count of items alone would not reveal a second request that the server had refused.
  expect(playground.sent(uid, 'get_adventure_award')).toHaveLength(1);
  await player.waitFor(`${slot(3)}.imgNow`);
});

test('after a failed start the next list opens what stages unlock; a boss chest ends the chapter', async () => {
  const uid = 1602;
  // The first seven stages are done with, the chest of the boss stage 10108 is unclaimed, and the
  // first stage of chapter two is passed.
  const stages = { ...claimed(7), 10108: 1, 10201: 2 };
  await playground.control('player', { uid, adventure: { stages }, bags: { items: { [STAMINA]: 0 } } });
  const refuseList = () =>
    playground.control('fail', { uid, name: 'get_adventure_open_chapter', ...REFUSAL });
  await refuseList();
  const player = await playground.enter(uid);
  // A refusal is used up by one request. The first one meets the request made while entering, so
  // another is needed for the opening of the window, which then shows the empty text.
  await refuseList();
  await player.open(ADVENTURE);
  await player.waitFor(`${STORY}.txtEmpty`);
  await player.tap(`${ADVENTURE}.btnClose`);

  await player.open(ADVENTURE);
  await player.waitFor(`${STORY}.btnExplore`);
  // The second opening gets the list and goes to chapter two, where the player's next stage is.
  await player.waitForText(`${STORY}.txtTitle`, /^第二章$/);
  await player.tap(slot(1));
  // The player was given no stamina, so tapping the stage leads to the offer to buy some instead
  // of the fight.
  await player.waitForModules(ADVENTURE, 'QuickBuyPanel');
  await player.tap('dialog.btnCancel');

  // Back to chapter one, where the chest of stage 10108 is still to be claimed.
  await player.tap(`${STORY}.btnLeft`);
  await player.tap(`${STORY}.imgRewardDetail`);
  await player.takeReward();
  await player.waitFor(`${STORY}.panelPlot`);
});

test('a boss is fought between its two stories, leaves a chest and opens bonds and the next chapter', async () => {
  const uid = 1605;
  const bags = { items: { [EXPERIENCE]: 20000 } };
  // Seven claimed stages leave the boss, the eighth, as the next one to play.
  await playground.control('player', { uid, adventure: { stages: claimed(7) }, battle: { seed: 7 }, bags });
  const player = await playground.enter(uid);
  await player.open(ADVENTURE);
  await player.tap(`${STORY}.btnEnter`);
  await player.tap(`${STAGE_PANEL}.btnFight`);
  await player.waitFor('story.movie.btnSkip');
  await player.skipStoriesUntil("game.where('battle.htmlBout')");
  // Proves that a second story follows the battle. Skipping alone would not, since it names only
  // the result that comes afterwards.
  await player.waitFor('story.movie.btnSkip');
  await player.skipStoriesUntil("game.where('dialog.btnRecord')");
  await leaveResult(player);
  await player.waitForText('dialog.txtTitle', /^羁绊开启啦！$/);
  // Closes however many boxes come up, until no dialog covers the map.
  await player.closeBoxesUntil("!game.where('dialog')");
  await player.waitFor(`${STORY}.imgRewardDetail`);
  await player.tap(`${STORY}.btnRight`);
  await player.waitForText(`${STORY}.txtTitle`, /^第二章$/);
});

test('a chronicle tab that failed is tapped again, a challenge bought once, and a stage reached', async () => {
  const uid = 1603;
  const player = await playground.enterAdvanced(uid);
  await player.open(ADVENTURE);
  await playground.control('fail', { uid, name: 'adventure_get_stage_counts_limit', ...REFUSAL });
  await player.tap(`${ADVENTURE}.clip_act`);
  await player.waitForText('words', /./);
  // The first tap was refused, so the tab must not count as opened: tapping it again has to ask
  // the server once more.
  await player.tap(`${ADVENTURE}.clip_act`);
  await player.waitForText(`${CHRONICLES}.txtTimes`, /^\/3$/);

  await player.tap(`${ADVENTURE}.clip_main`);
  await playground.control('delay', { uid, name: 'adventure_get_stage_counts_limit', ms: 1500 });
  // Leaves the chronicles before their delayed reply is in. The story panel, chosen last, has to
  // be the one on show.
  for (const tab of ['clip_act', 'clip_main']) await player.tap(`${ADVENTURE}.${tab}`);
  await player.waitFor(STORY);
  await player.tap(`${ADVENTURE}.clip_act`);

  const leaves = count(recordOf(uid), LEAVES);
  await player.tap(`${CHRONICLES}.btnAdd`);
  await playground.beforeReply(uid, 'adventure_buy_stage_counts_limit', () =>
    player.tapTwice('dialog.btnSure'),
  );
  // One purchase raises the limit from 3 to 4 and costs 20 leaves. If both taps counted, it would
  // be 5 and 40.
  await player.waitForText(`${CHRONICLES}.txtUseTimes`, /^4$/);
  expect(count(recordOf(uid), LEAVES)).toBe(leaves - CHALLENGE_PRICE);
  await player.tap('dialog.btnCancle');

  await player.tap(`${CHRONICLES}.list[0]`);
  await player.waitForText('dialog.list[1].txtUnlock', /^（完成关卡秘闻1-1解锁）$/);
  // This stage is locked. Tapping it has to leave the dialog open, because the next line taps the
  // first stage in the same list.
  await player.tap('dialog.list[1]');
  await player.tap('dialog.list[0]');
  await player.waitForText(`${STAGE_PANEL}.txTitle`, /^会跑的书$/);

  await player.tap(`${STAGE_PANEL}.btnBattleArray`);
  await player.tap('battleArray.BattleArrayModule.btnClose');
  // Closing the line-up returns to the stage panel, with the screens below it still open.
  await player.waitForModules(ADVENTURE, 'MwlDetailPanel', STAGE_PANEL);
});

test("the weekday's trials come first, and the vault's battle uses up one of the day's counts", async () => {
  const uid = 1604;
  const today = new Date(playground.server.world.clock.nowMs).getDay();
  // Adding 7 keeps the distance positive: from a Friday (5) it is 4 days, and from a Tuesday a
  // whole week. The clock moves before the player enters, so the page starts on that day.
  await playground.control('clock', { advance: (7 + TUESDAY - today) * DAY });
  const player = await playground.enterAdvanced(uid, { lineup: FULL_LINEUP, battle: { seed: 7 } });
  await player.tap('main.btnChange');
  await player.tap('main.btnTrain');
  await player.waitForText(`${TRIALS}.mc_0.txtName`, /^水之试炼$/);
  // A trial that is closed on Tuesdays comes further down and names its days.
  await player.waitForText(`${TRIALS}.mc_3.txtDay`, /^周三、周日开启$/);

  await player.tap(`${TRIALS}.mc_1`);
  await player.waitForText('dialog.txMonsterName', /宝箱/);
  const left = Number(await player.waitForText('dialog.txtUseTimes', /\d/));
  await player.tap('dialog.btnFight');
  await leaveResult(player);
  await player.tap(`${TRIALS}.mc_1`);
  // The pattern is anchored at both ends, so that an expected 1 does not match 10 or 11.
  await player.waitForText('dialog.txtUseTimes', new RegExp(`^${left - 1}$`));
  await player.tap('dialog.btnClose');

  await player.tap(`${TRIALS}.mc_0`);
  await player.tap('dialog.list[0]');
  await player.tap(`${STAGE_PANEL}.btnFight`);
  await player.waitForText('battle.htmlBout', /回合/);
});
