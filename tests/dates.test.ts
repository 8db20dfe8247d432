/*
 * Plays the dates of a role on the bond screen: unlocking, a fork that depends on an answer, the
 * box at the end, the paid reset, and stages that are a game or a battle. To avoid playing through
 * what lies between, the tests move the player's progress directly on the server and wait for the
 * page to name the next stage. The requests sent and the items counted before and after show that
 * steps are passed and paid once.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { LEAVES } from '#rules/item';
import { goToStage, progressOf } from '#server/date';
import { count } from '#server/item';
import { raiseFavourLevel, roleOf } from '#server/role';
import { LINK_GAME } from './inGames';
import type { Player } from './Player';
import { Playground } from './Playground';

const BOND = 'roleChain2.RoleChainModule';
const DATES = `${BOND}.affairPanel`;
const BANNER = `${DATES}.chapterList[0]`;
const stage = (id: number) => `${DATES}.stageMap.stages.${id}`;
const [POSTMAN, DIARY] = [1410001, 1510017];
const [FIRST, BRANCH, FAR, HOME, HOME_BOX] = [80001, 80007, 80008, 80010, 80011];
const [LANTERN_GAME, PUMPKIN_BATTLE] = [81003, 82003];

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);

/**
 * Looks for the name anywhere in the text. It also serves as the wait that lets the page catch up
 * after progress has changed.
 */
const expectNext = (player: Player, name: string) => player.waitForText(`${DATES}.txtNext`, new RegExp(name));

/**
 * Sets the progress on the server without the page taking part, even while the page is open.
 */
function leadTo(uid: number, stageId: number): void {
  const { world } = playground.server;
  world.runTransaction(() => goToStage(world, recordOf(uid), stageId));
}

async function skipStory(player: Player, stageId: number): Promise<void> {
  await player.tap(stage(stageId));
  await player.tap('story.movie.btnSkip');
}

test('a date is unlocked, forks at the answer, pays its box, and is reset to the fork', async () => {
  const uid = 4101;
  const player = await playground.enterAdvanced(uid);
  const diaries = count(recordOf(uid), DIARY);
  const { world } = playground.server;
  world.runTransaction(() => {
    // Starts from level 2, so that the raise leads to 3, the level that the condition on the
    // screen asks for.
    roleOf(recordOf(uid), POSTMAN).favorLvl = 2;
    raiseFavourLevel(world, recordOf(uid), roleOf(recordOf(uid), POSTMAN));
  });
  // The rise in level brings up boxes, which must be closed before the bond screen is used.
  await player.waitFor('dialog');
  await player.closeBoxesUntil("!game.where('dialog')");
  await player.open(BOND);
  await player.tap(`${BOND}.imgTab_0`);
  await player.tap(BANNER);
  await player.waitForText(`${DATES}.conList[0].htmlTx`, /3级 +\(3\/3\)/);
  // A change to another role's date must not change the conditions on the screen.
  leadTo(uid, LANTERN_GAME);
  await player.tap(`${DATES}.btnUnLock`);
  await skipStory(player, FIRST);
  await expectNext(player, '东边在哪边');

  leadTo(uid, BRANCH);
  await expectNext(player, '两阵风');
  await skipStory(player, BRANCH);
  // A skip must not pass this stage, because its story needs an answer. The stage is therefore
  // opened again and played up to the choice.
  await player.waitForText('words.txt', /^故事里有个选择在等你/);
  await player.tap(stage(BRANCH));
  await player.tap('story.movie.btnAuto');
  // The list counts from 0 but the request from 1, so list[1] is sent as choice 2 below.
  await player.tap('story.choice.list[1]');
  await expectNext(player, '请签收');
  // FAR is only tapped. The passes sent, listed below, go from BRANCH to HOME without it.
  await player.tap(stage(FAR));
  await skipStory(player, HOME);
  await expectNext(player, '一张回执');
  await player.tapTwice(stage(HOME_BOX));
  await player.waitFor('dialog');
  await player.closeBoxesUntil("!game.where('dialog')");
  await player.waitUntilGone(`${DATES}.stageMap.stages.arrow`);
  // The box was tapped twice but pays once, which is 2 diaries.
  expect(count(recordOf(uid), DIARY)).toBe(diaries + 2);
  // The number and order of the passes must match, while each request may have further fields.
  expect(playground.sent(uid, 'pass_engagement_story_stage')).toMatchObject([
    { stageId: FIRST },
    { stageId: BRANCH, choice: 2 },
    { stageId: HOME },
  ]);

  const leaves = count(recordOf(uid), LEAVES);
  await player.tap(stage(BRANCH));
  await player.tapTwice(`${DATES}.btnRefresh`);
  await expectNext(player, '两阵风');
  // The reset costs 20 leaves, taken once in spite of the double tap, and the fork is the next
  // stage again.
  expect(count(recordOf(uid), LEAVES)).toBe(leaves - 20);
});

test('the list has the dates of the selected role, and a game and a battle lead back to it', async () => {
  const uid = 4102;
  const player = await playground.enterAdvanced(uid);
  leadTo(uid, LANTERN_GAME);
  leadTo(uid, PUMPKIN_BATTLE);
  // The first list asked for is refused, and the page says so. Going to the next role must load a
  // list nevertheless.
  await playground.control('fail', { uid, name: 'get_engagement_info', id: 0, desc: '稍后再试' });
  await player.open(BOND, 0);
  await player.waitForText(`${DATES}.txtEnd`, /没有送到/);
  await player.tap(`${BOND}.btnRight`);
  await player.tap(BANNER);
  await player.tap(stage(LANTERN_GAME));
  await player.tap('dialog.btnStart');
  await player.tap(`${LINK_GAME}.btnClose`);
  await player.waitForText(`${BANNER}.txtName`, /萤火虫的灯会/);

  await player.tap(`${BOND}.btnRight`);
  await player.tap(BANNER);
  await player.tap(stage(PUMPKIN_BATTLE));
  // The refused start of the battle leads back to the list of dates, so the way through banner,
  // stage and challenge is taken a second time.
  await playground.control('fail', { uid, name: 'battle_role_pos', id: 0, desc: '稍后再试' });
  await player.tap(`${DATES}.btnChallenge`);
  await player.tap('dialog.btnFight');
  await player.waitForText('words.txt', /稍后再试/);
  await player.tap(BANNER);
  await player.tap(stage(PUMPKIN_BATTLE));
  await player.tap(`${DATES}.btnChallenge`);
  await player.tap('dialog.btnFight');
  await player.waitFor('dialog.list[0]');
  // Closes the battle's boxes until the banner can be found again. The battle was not won, so the
  // progress must still be at this stage.
  await player.closeBoxesUntil(`game.where('${BANNER}')`);
  await player.tap(BANNER);
  await expectNext(player, '扎手的家伙');
  expect(progressOf(recordOf(uid), 3)?.stageId).toBe(PUMPKIN_BATTLE);
});
