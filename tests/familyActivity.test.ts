/*
 * Takes players through what a family offers on its map: making and exchanging clothes, the quiz,
 * and picking fruit. The tests share one playground and therefore one server clock, which they
 * move to set times around an activity's opening instead of waiting. Each test takes the next
 * opening from the current time, so it does not matter how far an earlier test has moved the
 * clock. Expected values come from the screen and from the server's world, which the tests also
 * change directly to prepare a situation.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { update } from '#proto/fields';
import { BaseBuild } from '#rules/family';
import { ACTIVITY } from '#rules/familyActivity';
import { hasPiece } from '#server/clothes';
import { row } from '#server/core/tables';
import { experienceForLevel, familyOf } from '#server/family/register';
import { addExperience } from '#server/familyBuilds';
import { picking } from '#server/familyPickItem';
import { quizzes } from '#server/familyQA';
import { count } from '#server/item';
import { visitOf } from '#server/map';
import { moveInto, nextOpening, walkToFamily } from './inFamily';
import type { Player } from './Player';
import { Playground } from './Playground';

const TAILOR = 'familyTailor.FamilyTailorModule';
const NEW_PIECE = 'drawReward.DrawRewardModule';
const QUIZ = 'familyQA.FamilyQAModule';
const CONTRIBUTION = 9900010;
const FRIEND = 990001;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const world = () => playground.server.world;
const ownFamily = (uid: number) => familyOf(world(), world().player(uid))!;
const sent = (name: string) => playground.server.interceptor!.received.filter((each) => each.name === name);
/**
 * The control takes a difference, so a target of 1600 at 1000 advances by 600. Targets within a
 * test have to rise, or the difference becomes negative.
 */
const moveClockTo = (second: number) => playground.control('clock', { advance: second - world().clock.now });

async function enterFamily(uid: number, name: string): Promise<Player> {
  await playground.control('player', { uid, advanced: true });
  // The player joins the family before entering the game, so the client knows the right family
  // from its first load.
  world().runTransaction(() => moveInto(world(), world().player(uid), name));
  const player = await playground.enter(uid);
  await walkToFamily(player);
  return player;
}

/** Taps beside a dialog until it has closed. It ignores taps until it is fully open. */
async function dismiss(player: Player, path: string): Promise<void> {
  // Without this wait, a dialog that has not appeared yet would look closed and the loop would end
  // at once.
  await player.waitFor(path);
  while (await player.page.evaluate((each) => window.game.where(each), path)) {
    await player.page.mouse.click(200, 8);
    await player.settle();
  }
}

test('a piece of clothing is made in the hut and exchanged in the temple, each once', async () => {
  const uid = 381;
  const player = await enterFamily(uid, '橡果议会');
  const contribution = count(world().player(uid), CONTRIBUTION);
  await player.tap('main.btnTailor');
  await player.tap(`${TAILOR}.suitPanel.list[3]`);
  // The fourth suit is still locked, so tapping it gives only a notice.
  await player.waitForText('words.txt', /^当前图纸尚未解锁/);
  await player.tap(`${TAILOR}.suitPanel.list[0]`);
  await playground.control('fail', { uid, name: 'create_family_suit_clothes', id: 0, desc: '针断了' });
  await player.tap(`${TAILOR}.makePanel.btnMake`);
  await player.waitForText('words.txt', /^针断了$/);
  await playground.beforeReply(uid, 'create_family_suit_clothes', () =>
    player.tapTwice(`${TAILOR}.makePanel.btnMake`),
  );
  await dismiss(player, NEW_PIECE);
  await player.waitForText(`${TAILOR}.makePanel.txProgress`, /^收集进度:1\/8$/);
  await player.waitFor(`${TAILOR}.makePanel.imgCom`);
  // Two requests are expected: the refused one and one from the double tap. Only the successful
  // one costs the 360.
  expect([
    sent('create_family_suit_clothes').length,
    contribution - count(world().player(uid), CONTRIBUTION),
  ]).toEqual([2, 360]);
  await player.tap(`${TAILOR}.btnBack`);
  await player.waitForText(`${TAILOR}.suitPanel.list[0].txProgress`, /^1\/8$/);
  await player.tap(`${TAILOR}.btnBack`);
  await player.waitForModules();

  await player.open('clothChange.ClothChangeModule');
  await player.tap('clothChange.ClothChangeModule.btnTemple');
  await player.waitFor(`${TAILOR}.suitPanel.list[1].txCloth`);
  await player.tap(`${TAILOR}.suitPanel.list[0]`);
  await player.tap(`${TAILOR}.makePanel.tab2`);
  await player.tap(`${TAILOR}.makePanel.clothList[1]`);
  await player.tap(`${TAILOR}.makePanel.btnMake`);
  await dismiss(player, NEW_PIECE);
  await player.waitFor(`${TAILOR}.makePanel.clothList[1].imgHas`);
  expect(hasPiece(world().player(uid), 130931)).toBe(true);
  await player.tap(`${TAILOR}.btnBack`);
  await player.tap(`${TAILOR}.btnBack`);
  // Two steps back must lead to the wardrobe from which the temple was opened, not to the map.
  await player.waitForModules('clothChange.ClothChangeModule');

  // A reward dialog that closes because the player changes the map is shown again there.
  await player.open(TAILOR);
  for (const part of ['suitPanel.list[0]', 'makePanel.tab2', 'makePanel.clothList[2]', 'makePanel.btnMake'])
    await player.tap(`${TAILOR}.${part}`);
  await player.waitFor(NEW_PIECE);
  // With void the callback returns nothing, so evaluate does not wait for the visit to finish.
  await player.page.evaluate((friend) => void window.game.visit(friend), FRIEND);
  await player.takeReward();
  await player.waitForText('main.txtName', /^小鹿阿栗$/);
});

test('two players on the map are reminded of the quiz, play it, and see each other go out', async () => {
  const opening = nextOpening(world(), ACTIVITY.QUIZ);
  await moveClockTo(opening - 3600);
  const ann = await playground.enterAdvanced(382);
  const { GARDEN } = BaseBuild;
  // Without experience the garden starts out locked, so that it can be unlocked later while both
  // players are on the map.
  world().runTransaction(() => (ownFamily(382).buildings[GARDEN].donate = 0));
  const [bea] = await Promise.all([enterFamily(383, ownFamily(382).name), walkToFamily(ann)]);
  // The garden of the family is unlocked on the day of the quiz.
  world().runTransaction(() => addExperience(world(), ownFamily(382), GARDEN, experienceForLevel(GARDEN, 1)));
  // This is 29 minutes and 50 seconds before the opening, just past the half hour that the
  // announcement speaks of.
  await moveClockTo(opening - 1790);
  await ann.waitForText('familyActivity.quizBanner.txtTitle', /即将开始/);
  const ticker = () =>
    ann.page.evaluate(() => [1, 2].map((line) => window.game.text(`ticker.txChat${line}`)).join());
  await expect.poll(ticker).toContain('【家族公告】家族答题活动将在30分钟后');

  // Bea has come too early to play, and enters automatically when the quiz starts.
  await bea.tap('familyActivity.quizBanner.btnJoin');
  // The countdown starts near 1790, and the pattern accepts anything down to 1700, which leaves a
  // slow machine about 90 seconds.
  await bea.waitForText(`${QUIZ}.txtTime`, /^17\d\d$/);
  await bea.waitFor(`${QUIZ}.imgWatch`);

  await moveClockTo(opening - 500);
  await playground.control('fail', {
    uid: 382,
    name: 'join_family_answer_activity',
    id: 0,
    desc: '挤不进去',
  });
  await ann.tap('familyActivity.quizBanner.btnWatch');
  await ann.waitForText('words.txt', /^挤不进去$/);
  await bea.waitUntilGone(`${QUIZ}.imgWatch`);
  // The banner's number comes from the server's side of the quiz, so it shows that Bea counts as a
  // player before Ann joins.
  await ann.waitForText('familyActivity.quizBanner.txtNum1', /^[1-9]$/);
  await ann.tap('familyActivity.quizBanner.btnWatch');
  await bea.waitFor(`${QUIZ}.boxContain.382`);
  await ann.waitFor(`${QUIZ}.boxContain.383`);

  // Sides are chosen before each question opens, so that a slow machine is never too late.
  const quiz = () => quizzes.running(world(), ownFamily(382))!;
  const question = (index: number) => row('familyAnswer', quiz().questions[index])!;
  // Side 1 is the left button and any other the right. The poll ends once the server has the
  // choice, so the clock may then be moved.
  const choose = async (player: Player, uid: number, side: number) => {
    await player.tap(`${QUIZ}.${side === 1 ? 'btnLeft' : 'btnRight'}`);
    await expect.poll(() => quiz().field[uid]).toBe(side);
  };
  const { content, rightAnswer } = question(0);
  // The sides are 1 and 2, so 3 minus the right answer is the wrong one: 1 becomes 2 and 2 becomes
  // 1. Ann stays in and Bea goes out.
  await Promise.all([choose(ann, 382, rightAnswer), choose(bea, 383, 3 - rightAnswer)]);
  const before = count(world().player(383), CONTRIBUTION);
  await moveClockTo(opening + 1);
  // The pattern passes over the text that announces the start, so the first match is the question
  // itself.
  expect(await ann.waitForText(`${QUIZ}.txtQues`, /^(?!答题即将)/)).toBe(content);
  // From now on Ann does not move, until she is out or has won.
  await moveClockTo(opening + 16);
  await ann.waitUntilGone(`${QUIZ}.boxContain.383`);
  await bea.waitFor('dialog.boxBand');
  // Bea is credited with 20 on going out, and once the result is closed she stays on as a
  // spectator.
  expect(count(world().player(383), CONTRIBUTION) - before).toBe(20);
  await dismiss(bea, 'dialog.boxBand');
  await bea.waitFor(`${QUIZ}.imgWatch`);

  await moveClockTo(opening + 300);
  await dismiss(ann, 'dialog.boxBand');
  for (const player of [ann, bea]) {
    await player.tap('dialog.btnSure');
    await player.waitForModules();
  }
  await moveClockTo(opening + 18 * 60);
  await ann.waitForText('familyActivity.quizBanner.txtTime', /^00:0[7-9]:/);
});

test('a player who comes in the middle of a round picks what lies near, and nothing after leaving', async () => {
  const uid = 384;
  const opening = nextOpening(world(), ACTIVITY.PICKING);
  await moveClockTo(opening - 60);
  const player = await playground.enterAdvanced(uid);
  await moveClockTo(opening + 1);
  await playground.beforeReply(uid, 'get_family_activity_info', async () => {
    // Entering the game may already have sent this request, so the count is taken before the tap,
    // and one more has to follow.
    const entries = sent('enter_map').length;
    await player.tap('main.btnFamily');
    await expect.poll(() => sent('enter_map').length).toBeGreaterThan(entries);
    // Moves the three rare fruits to the player, who may take two of them, and all others far away.
    const { x, y } = visitOf(world(), world().player(uid))!;
    world().runTransaction(() => {
      // For a player at 500, 400 the rare fruits go to 477, 401, which is 30 to the right of and
      // 30 above the exact spot. A fruit with posId 4 goes to x 3000.
      for (const fruit of picking.openIfDue(world(), ownFamily(uid))!.fruits)
        update(
          fruit,
          // The first two numbers are the distance from a fruit's corner to the feet of a player who stands on it.
          fruit.posId > 9 ? { x: x - 53 + 30, y: y + 31 - 30 } : { x: 2600 + 100 * fruit.posId },
        );
    });
  });
  await player.waitForText('familyActivity.basket.txtNum_3', /^x2$/);
  await player.waitForText('familyActivity.pickingBanner.txtRestNum', /^10$/);
  // Three fruits are within reach but only two may be kept. The longer pause gives the client time
  // to ask again for the third, which would raise the count above three.
  await player.settle(10);
  expect(sent('family_map_pick_item')).toHaveLength(3);

  // The first round has ended by now, so its result is shown and the banner turns to the second
  // round.
  await moveClockTo(opening + 181);
  await dismiss(player, 'dialog.boxBand');
  await player.waitForText('familyActivity.pickingBanner.txtRound1', /^第二轮$/);
  // The banner belongs to the family's map, so it has to vanish when the player leaves during the
  // activity.
  await player.tap('main.btnBack');
  await player.waitFor('main.btnProduce');
  await player.waitUntilGone('familyActivity.pickingBanner');
});
