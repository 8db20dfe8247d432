/*
 * Plays three mini games through the interface, with losses, retries, refusals and a lost reply,
 * and checks what the server received and recorded. The local enter function prepares a record
 * that has reached the games, then connects the player. Moves come from the shared helpers, while
 * choose and takeWin handle the result screen. The tests share one server, so each uses its own
 * uid, and refusals are armed just before the request they should hit.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { LEAVES, STAMINA } from '#rules/item';
import { hasPassed } from '#server/adventure';
import { count } from '#server/item';
import {
  CARD_GAME,
  type Cell,
  cardsOf,
  chainsOf,
  chop,
  LINK_GAME,
  link,
  matchPair,
  passTime,
  RESULT,
  reachGames,
  startFirstStage,
  TREE_GAME,
  textOf,
} from './inGames';
import type { Player } from './Player';
import { Playground } from './Playground';

const ADVENTURE = 'adventure.AdventureModule';
/**
 * Armed separately for each use, since one refusal does not affect the begin that follows it.
 */
const REFUSAL = { name: 'mini_game_begin', id: 0, desc: '现在不行' };

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);

/**
 * The fields are written first, then the record is brought to the games in a transaction. The
 * player connects last and so starts with the finished record.
 */
async function enter(uid: number, fields = {}): Promise<Player> {
  await playground.control('player', { uid, ...fields });
  const { world } = playground.server;
  world.runTransaction(() => reachGames(world, recordOf(uid)));
  return playground.enter(uid);
}

/**
 * One entry for each mini_game_over that the player sent, in order. A repeated request therefore
 * appears twice.
 */
const scoresOf = (uid: number) => playground.sent(uid, 'mini_game_over').map(({ score }) => score);

/** Taps a button of the result, once its opening animation has ended. */
async function choose(player: Player, button: 'btnAgain' | 'btnBack'): Promise<void> {
  // Works only after a loss, because it waits for boxLose.
  await player.waitFor(`${RESULT}.boxLose`);
  await player.settle();
  await player.tap(`${RESULT}.${button}`);
}

async function takeWin(player: Player): Promise<void> {
  await player.waitFor(`${RESULT}.boxWin`);
  // Taps repeatedly: the result ignores early taps, which may have been meant for the game.
  while (await player.page.evaluate((path) => Boolean(window.game.where(path)), `${RESULT}.boxWin`)) {
    await player.page.mouse.click(20, 200);
    await player.settle();
  }
  await player.waitForModules(ADVENTURE);
}

/** Draws with touch events. The other moves use the mouse. */
async function touch(player: Player, cells: Cell[]): Promise<void> {
  // Sends raw protocol events, which allow a touch to move across several flowers before it ends.
  // The first cell starts the touch, later cells move it, and the end carries no points.
  const session = await player.page.context().newCDPSession(player.page);
  for (const [index, cell] of cells.entries()) {
    const flower = `${LINK_GAME}.boxContain.${cell.join('_')}`;
    const place = await player.page.evaluate((path) => window.game.reach(path), flower);
    await session.send('Input.dispatchTouchEvent', {
      type: index ? 'touchMove' : 'touchStart',
      touchPoints: [place!],
    });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('the link game leads back when refused, takes moves back, is lost, and starts again for clovers', async () => {
  const uid = 2701;
  const stage = { stageId: 10404, type: 0 };
  const player = await enter(uid, { bags: { items: { [STAMINA]: 30 } } });
  await playground.control('fail', { uid, ...REFUSAL });
  // A refused game may make the opening fail. That error is ignored, since the next line checks
  // where the player ends up.
  await player.open(LINK_GAME, stage).catch(() => {});
  await player.waitForModules(ADVENTURE);
  await player.tap(`${ADVENTURE}.btnClose`);

  await player.open(LINK_GAME, stage);
  await player.tap('dialog.btnStart');
  await player.waitUntilGone('dialog');
  await player.page.keyboard.press('Shift+A');
  const [first, second, third] = (await chainsOf(player))[0].cells;
  // Draws over three flowers and back to the first, which takes the whole line back. The counter
  // must still show 20; the real pair drawn by touch then makes it 19.
  await link(player, [first, second, third, second, first]);
  expect(await textOf(player, `${LINK_GAME}.txtTime`)).toBe('20');
  await touch(player, [first, second]);
  await player.waitForText(`${LINK_GAME}.txtTime`, /^19$/);

  // Pairs alone are not enough to win, since one of them has a flower that does not count.
  for (let left = 19; left > 0; left--) {
    // Each round spends one move on two flowers, preferring chains with id 1 and otherwise taking
    // the first pair. Nineteen rounds use up the moves that are left.
    const pairs = (await chainsOf(player)).filter(({ cells }) => cells.length > 1);
    await link(player, (pairs.find(({ id }) => id === 1) ?? pairs[0]).cells.slice(0, 2));
  }
  await player.waitForText(`${RESULT}.txtCost`, /^x14$/);
  await choose(player, 'btnAgain');
  await player.waitForText(`${LINK_GAME}.txtTime`, /^20$/);
  await player.waitForText(`${LINK_GAME}.listTarget[0].txt`, /^0\/20$/);
  // Polls, since the screen may restart before the server has charged for the retry.
  await expect.poll(() => count(recordOf(uid), STAMINA)).toBeLessThan(14);

  await player.tap(`${LINK_GAME}.btnClose`);
  await player.waitForModules(ADVENTURE);
  // Only the lost game reported a score. The second one was closed before its end and sent none.
  expect([scoresOf(uid), hasPassed(recordOf(uid), stage.stageId)]).toEqual([[0], false]);
});

test('the card game is lost by the clock, then won; a win whose reply is lost is paid once and shown', async () => {
  const uid = 2702;
  const player = await enter(uid);
  const leaves = count(recordOf(uid), LEAVES);
  await player.open(CARD_GAME);
  await startFirstStage(player);
  // Takes one card from each of two different groups, so the two cannot match and are turned back.
  // The second tap on the first card must not count as a move.
  const [[one], [other]] = await cardsOf(player);
  await player.tapTwice(one);
  await player.waitFor(`${one}.imgCard`);
  await player.tap(other);
  await player.waitUntilGone(`${one}.imgCard`);
  // All 16 cards are still there, which makes the 8 pairs that are matched below.
  expect(await textOf(player, `${CARD_GAME}.txtNum`)).toBe('16');

  await passTime(player, 80);
  await choose(player, 'btnAgain');
  await player.tap('dialog.btnStart');
  // Armed after the lost game has reported, so that it cuts the reply to the win.
  await playground.control('cut', { uid, name: 'mini_game_over' });
  for (let pairs = 0; pairs < 8; pairs++) await matchPair(player);
  const paid = Number(await player.waitForText('dialog.list[0].num', /^\d+$/));
  const [, score] = scoresOf(uid);
  // The lost game sent 0. The win was sent twice with the same score, because its first reply was
  // cut, but the leaves below rise by only one payment.
  expect([score > 0, scoresOf(uid)]).toEqual([true, [0, score, score]]);
  expect([count(recordOf(uid), LEAVES), hasPassed(recordOf(uid), 10705)]).toEqual([leaves + paid, true]);
});

test('the tree game ignores a late begin, is lost to branches, bears a refused retry, and is won', async () => {
  const uid = 2703;
  const stage = { stageId: 10904, type: 0 };
  const player = await enter(uid);
  await player.open(TREE_GAME, stage);
  // Holds the reply until the dialog has been closed, so the begin arrives when the player has
  // already left.
  await playground.beforeReply(uid, 'mini_game_begin', async () => {
    await player.tap('dialog.btnStart');
    await player.tap('dialog.btnClose');
  });
  await player.waitForModules(ADVENTURE);
  await player.tap(`${ADVENTURE}.btnClose`);

  await player.open(TREE_GAME, stage);
  await player.tap('dialog.btnStart');
  await player.waitUntilGone('dialog');
  // Late in the minute branches are dense, so that the lives run out well before the pass mark.
  await passTime(player, 40);
  while (await chop(player, false));
  // Armed only after the first game, so that it meets the retry.
  await playground.control('fail', { uid, ...REFUSAL });
  await choose(player, 'btnAgain');
  await player.tap('dialog.btnStart');
  await player.waitUntilGone('dialog');

  // Every cut must succeed, which makes the final score exactly 25. The remaining time then runs
  // out and ends the game.
  for (let cuts = 0; cuts < 25; cuts++) expect(await chop(player)).toBe(true);
  await passTime(player, 60);
  await takeWin(player);
  expect(scoresOf(uid)).toEqual([expect.any(Number), 25]);
  expect(hasPassed(recordOf(uid), stage.stageId)).toBe(true);
});
