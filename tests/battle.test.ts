/*
 * Plays action battles in a browser page and compares what the screen shows with the battle
 * requests that reached the server. The tests share one playground, opened before the first and
 * closed after the last, and keep apart by entering with different uids, by which the received
 * requests are then filtered. Refusals are ordered from the playground shortly before the tap
 * whose request they should hit, so the order of those steps matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { hasPassed } from '#server/adventure';
import { BATTLE, pick, playToTheEnd, skill, waitForTurn } from './inActionBattle';
import { FULL_LINEUP } from './inBattle';
import type { Player } from './Player';
import { Playground } from './Playground';

const PRACTICE = 10111;
const EVEN = 10503;
const HOPELESS = 10910;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const at = (path: string) => `${BATTLE}.${path}`;

/**
 * Keeps the order of arrival, drops requests without the prefix and shortens the rest:
 * 'battle_enter_level' becomes 'enter_level'. The server must have an interceptor, as its absence
 * is not handled.
 */
function requestsOf(uid: number): string[] {
  const all = playground.server.interceptor!.received.filter((each) => each.uid === uid);
  return all.filter(({ name }) => name.startsWith('battle_')).map(({ name }) => name.replace('battle_', ''));
}

/** Repeats the tap, because a great skill hides the buttons for a moment, perhaps just before the tap. */
async function openMenu(player: Player): Promise<void> {
  // The tap is the whole body of the loop, so it happens at least once, and the loop ends when the
  // page finds the menu.
  do await player.tap(at('setComp.btnMenu'));
  while (!(await player.page.evaluate((path) => window.game.where(path), at('menu'))));
}

test('the practice stage is opened from the test window and won in three waves', async () => {
  const uid = 4401;
  const player = await playground.enterAdvanced(uid, { lineup: FULL_LINEUP, actionBattle: { seed: 7 } });
  await player.open('test.TestModule');
  await player.write('.txtMod', BATTLE);
  await player.tap('.btnOpenMod');
  await playToTheEnd(player);
  await player.waitForText(at('setComp.btnSpeed'), /speed_1/);
  await player.waitFor(at('result.boxWin'));
  await player.waitForText(at('targetComp.txtWave'), /^3\/3$/);
  await player.waitForText(at('result.listRole[3].txtExp'), /^EXP\+80$/);
  expect(hasPassed(playground.server.world.player(uid), PRACTICE)).toBe(true);

  await player.tap(at('result.btnRecord'));
  await player.waitForText(at('stat.boxHeads.head.txtHurt'), /^[1-9]/);
  await player.tap(at('stat'));
  // Two quick taps must start one battle. The list below therefore has two enter_level: one from
  // the opening, one from this restart.
  await player.tapTwice(at('result.btnRestart'));
  await player.waitForText(at('targetComp.txtWave'), /^1\/3$/);
  // How many sync_attack are sent depends on the course of the battle, so they are left out of the
  // comparison.
  expect(requestsOf(uid).filter((name) => name !== 'sync_attack')).toEqual(['enter_level', 'enter_level']);
});

test('after a refused skill the player can pick again, the menu pauses, and a restart stops all animations', async () => {
  const uid = 4402;
  const player = await playground.enterAdvanced(uid, { lineup: FULL_LINEUP, actionBattle: { seed: 7 } });
  await player.open(BATTLE, { stageId: EVEN });
  // Set before the first pick, so that the refusal meets the first attack of this player and not a
  // later one.
  await playground.control('fail', { uid, name: 'battle_sync_attack', id: 1344003 });
  await waitForTurn(player);
  await pick(player);
  await player.waitForText('words', /还不能使用/);
  await waitForTurn(player);
  await player.tapTwice(skill(1));

  await openMenu(player);
  await player.tap(at('menu.btnClose'));
  await waitForTurn(player);
  await player.waitFor(`${skill(1)}.imgMask`);
  await player.tap(skill(1));
  await player.tap(skill(0));

  await openMenu(player);
  // Set only now, because the battle's own opening also sends enter_level and would have used up
  // the refusal. The second tap on btnReturn then succeeds, which is why the list below has
  // close_attack and enter_level twice after the attacks.
  await playground.control('fail', { uid, name: 'battle_enter_level', id: 1344001 });
  await player.tap(at('menu.btnReturn'));
  await player.waitForText('words', /没有可以挑战/);
  await player.tap(at('menu.btnReturn'));
  await waitForTurn(player);
  await player.waitForText(at('movePointComp.txtNum'), /^6$/);

  await player.page.evaluate('game.closeAll()');
  // Requests may still be on their way when closeAll returns, so the list is polled. It is
  // compared as a whole: an extra, absent or misplaced request fails the test.
  await expect
    .poll(() => requestsOf(uid))
    .toEqual([
      ...['enter_level', 'sync_attack', 'sync_attack', 'sync_attack'],
      ...['close_attack', 'enter_level', 'close_attack', 'enter_level', 'level_finish'],
    ]);
});

test('a stage that is too hard is lost, and leaving it sends no further request', async () => {
  const uid = 4403;
  const player = await playground.enterAdvanced(uid);
  await player.open(BATTLE, { stageId: HOPELESS });
  await playToTheEnd(player);
  await player.waitFor(at('result.boxLose'));
  await player.tap(at('result.btnExit'));
  await player.waitForModules();
  // A request sent on leaving would be newer than the last attack and take its place at the end of
  // the list.
  expect(requestsOf(uid).at(-1)).toBe('sync_attack');
});
