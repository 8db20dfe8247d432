/*
 * Battles are fought in the real page, and the requests that reached the server are counted to
 * show what was sent, and how often. The helpers from `inBattle` enter a battle, speed it up or
 * hold it still at a chosen moment, so that taps do not race against the fight. Each test has its
 * own uid, because they all share one server.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { STAMINA } from '#rules/item';
import { hasPassed } from '#server/adventure';
import { count } from '#server/item';
import { enterBattle, FULL_LINEUP, freezeWhen, speedUp, unfreeze } from './inBattle';
import type { Player } from './Player';
import { Playground } from './Playground';

const FIRST_BATTLE = 10103;
const ITS_CLOVERS = 6;
const EVEN = 10503;
const HOPELESS = 10909;
const RESULT = 'dialog.btnRecord';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
/**
 * Gives the full lineup and a fixed battle seed, so that the tests using it start from the same
 * conditions.
 */
const enterWithTeam = (uid: number) =>
  playground.enterAdvanced(uid, { lineup: FULL_LINEUP, battle: { seed: 7 } });
const tapBeside = (player: Player) => player.tapPlace(20, 200);

test('a stage of two waves is won, and quick taps on its entrance cost its price only once', async () => {
  const uid = 1501;
  const adventure = { stages: { 10101: 2, 10102: 2 } };
  await playground.control('player', {
    uid,
    adventure,
    battle: { seed: 7 },
    bags: { items: { 9900007: 5000 } },
  });
  const player = await playground.enter(uid);
  // A stage that is not open has to be refused before a real one is tried.
  await player.page.evaluate('game.battle(1, 99999)');
  await player.waitForText('words', /还没有开放/);

  const clovers = count(recordOf(uid), STAMINA);
  // Both calls start in the same turn of the page, before either can have received a reply. That
  // is the hardest case for charging once.
  await player.page.evaluate(`Promise.all([1, 2].map(() => game.battle(1, ${FIRST_BATTLE})))`);
  await player.waitForText('battle.htmlWave', /^1\/2波$/);
  await player.waitForText('battle.htmlWave', /^2\/2波$/);
  await player.waitFor('dialog.list[0]');
  expect(hasPassed(recordOf(uid), FIRST_BATTLE)).toBe(true);
  expect(playground.sent(uid, 'battle_role_pos')).toHaveLength(1);
  // Not an exact amount, since some may grow back during the fight. A second charge would take 12
  // instead of 6.
  expect(count(recordOf(uid), STAMINA)).toBeGreaterThanOrEqual(clovers - ITS_CLOVERS);

  await player.tap(RESULT);
  await player.waitForText('dialog.myList[0].txDamage', /^[1-9]/);
  await player.waitForText('dialog.enemyList[0].txLv', /^2$/);
  await player.tap('dialog.btnClose');
  // Closing the statistics returns to the result, and only the tap beside it leaves the battle.
  await player.waitForModules('ResultSucPanel');
  await tapBeside(player);
  await player.waitUntilGone('battle');
});

test('a lost battle is fought again at its price, and then skipped', async () => {
  const uid = 1502;
  const player = await playground.enterAdvanced(uid);
  await enterBattle(player, HOPELESS);
  await player.waitForText('dialog.txtVim', /^x10$/);
  const clovers = count(recordOf(uid), STAMINA);
  // The first attempt had no such lineup. It is given on the server, while the page still shows
  // the lost battle.
  await playground.control('player', { uid, lineup: FULL_LINEUP });
  // Makes the first request for the enemies fail after the retry, which brings up the dialog with
  // `btnCancel`. Its `btnSure` then lets the battle go on.
  await playground.control('fail', { uid, name: 'get_enemy_role_info', id: 0, desc: '稍等' });
  await player.tapTwice('dialog.btnReStart');
  await player.waitFor('dialog.btnCancel');
  expect(count(recordOf(uid), STAMINA)).toBe(clovers - 10);

  // The next wave waits for the reply.
  await player.waitUntilGone('battle.spMask');
  await player.tap('dialog.btnSure');
  await player.tap('battle.btnJump');
  await player.tap('dialog.btnSure');
  await player.waitFor('dialog.btnReStart');
  // The battle that was fought through is reported with type 1, the skipped one with type 3.
  expect(playground.sent(uid, 'battle_finish').map(({ type }) => type)).toEqual([1, 3]);
});

test('a prayer is refused without enough spirit, then cast, and then cannot be used for a while', async () => {
  const uid = 1503;
  const player = await enterWithTeam(uid);
  const prayer = 'battle.rightBox.pray2';
  await enterBattle(player, EVEN);
  // Holds the fight as soon as the bar and the prayer are there, before enough spirit for a cast
  // has gathered.
  await freezeWhen(player, `game.where('battle.animaBar') && game.where('${prayer}')`);
  await player.tap(prayer);
  await player.waitForText('words', /祈愿值不足/);
  await unfreeze(player);
  // Waits until the bar is wider than 70, and holds the fight again so that the tap falls into
  // that moment.
  await freezeWhen(player, `game.where('battle.animaBar').width > 70`);
  await player.tap(prayer);
  await unfreeze(player);
  await freezeWhen(player, `game.where('${prayer}.cdTime')`);
  await player.waitForText(`${prayer}.cdTime`, /^[1-9]$/);
  // Attacks without a `skillId` are left out. The comparison also checks the length, so exactly
  // one cast is allowed, and the refused tap sent none.
  const casts = playground.sent(uid, 'battle_role_attack').filter(({ skillId }) => skillId);
  expect(casts).toMatchObject([{ skillId: FULL_LINEUP.prayers[2] }]);
  // The fight is still held, so the waiting time cannot run out before this tap.
  await player.tap(prayer);
  await player.waitForText('words', /技能冷却中/);
});

test('after the player has left between two waves, the next wave does not start', async () => {
  const uid = 1504;
  const player = await enterWithTeam(uid);
  await playground.beforeReply(uid, 'battle_finish', async () => {
    await enterBattle(player, FIRST_BATTLE);
    // Only once the first wave has been reported is the player truly between two waves. The reply
    // is held back until the player has left.
    await expect.poll(() => playground.sent(uid, 'battle_finish')).toHaveLength(1);
    await player.tap('battle.btnPause');
    await player.tap('dialog.btnExit');
  });
  await player.waitUntilGone('battle');
  // Longer than the pause and the walk to the next wave would take.
  await player.settle(60);
  // One request for enemies belongs to the first wave. A second would mean that the next wave had
  // started.
  expect(playground.sent(uid, 'get_enemy_role_info')).toHaveLength(1);
  expect(await player.page.evaluate('game.where("battle.own2")')).toBeNull();
});

test('if the connection breaks during a fight, lost replies are requested again, and the battle is won', async () => {
  const uid = 1505;
  const player = await enterWithTeam(uid);
  // Both cuts are set before the battle, so they hit the first request of each kind.
  await playground.control('cut', { uid, name: 'battle_finish' });
  await playground.control('cut', { uid, name: 'battle_role_attack' });
  await enterBattle(player, FIRST_BATTLE);
  await speedUp(player);
  await player.waitFor('dialog.list[0]');
  expect(playground.sent(uid, 'battle_role_attack')).toHaveLength(3);
  // Two waves need two reports, and the one whose reply was lost is sent again: 2 + 1 = 3.
  expect(playground.sent(uid, 'battle_finish')).toHaveLength(3);
});
