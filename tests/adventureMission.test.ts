/*
 * Sends teams on expeditions in a real page and follows them until they return. The single test is
 * one long story: the first team's hours pass while the second is being put together, so its steps
 * depend on the order and on the two moves of the server clock. What the screen promises at the
 * start is compared with the bag at the end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { count } from '#server/item';
import type { Player } from './Player';
import { Playground } from './Playground';

const SCREEN = 'adventureMission.AdventureMissionModule';
const PREPARE = `${SCREEN}.preparePanel`;
const SEARCH = `${SCREEN}.searchingPanel`;
const PICKER = 'selectRole.SelectRoleModule';
const RED_DOT = 'main.btnAdventure._redImg';
const HOUR = 3600;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * Expects the role picker to be open already. It is separate from pick because the test also lets
 * time pass between opening the picker and confirming.
 */
async function confirmFirstRole(player: Player, place: number): Promise<void> {
  await player.tap(`${PICKER}.list[0]`);
  await player.tap(`${PICKER}.btnSure`);
  await player.waitForText(`${SCREEN}.role_${place}.txtInfo`, /^战斗力\d+$/);
}

async function pick(player: Player, place: number): Promise<void> {
  await player.tap(`${SCREEN}.role_${place}`);
  await confirmFirstRole(player, place);
}

test('a team is sent out, comes back while the next is being chosen, and brings what was promised', async () => {
  const uid = 4001;
  const player = await playground.enterAdvanced(uid);
  const held = (id: number) => count(playground.server.world.player(uid), id);
  await player.tap('main.btnChange');
  await player.tap('main.btnAdventure');
  await player.tap('adventure.AdventureModule.mainPanel.btnExplore');
  await player.tap(`${PREPARE}.btnGo`);
  // Without a role the team may not leave, and a message says so.
  await player.waitForText('words', /请先选择出发的角色/);
  for (const place of [0, 1, 2]) await pick(player, place);
  for (const button of ['btnDown', 'btnUp']) await player.tap(`${PREPARE}.${button}`);
  // The rest relies on these two hours: one move of the clock leaves the team on its way, and the
  // second brings it home.
  await player.waitForText(`${PREPARE}.txtHour`, /^2$/);
  // Read before the team leaves, to be compared with what it brings back.
  const promised = Number(await player.waitForText(`${PREPARE}.listReward[0].txtNum`, /^\d{4}$/));
  await player.tap(`${PREPARE}.btnGo`);
  await player.waitForText(`${SEARCH}.listLog[0].txt`, /^\[\d\d:\d\d:\d\d\].*蒲公英原野/);
  await player.waitForText(`${SEARCH}.txtCost`, /^x120$/);
  expect(await player.page.evaluate(`game.where('${SEARCH}.listLog[1]')`)).toBeNull();
  await playground.control('clock', { advance: HOUR });
  // One of two hours has passed, less the seconds the test itself took. The pattern leaves room
  // for up to ten minutes.
  await player.waitForText(`${SEARCH}.txtRestTime`, /^00:5\d:\d\d$/);
  await player.waitFor(`${SEARCH}.listLog[4]`);

  await player.tap(`${SCREEN}.listTeam[1]`);
  // The first team's letter marks the map it is on, so the second team goes to another.
  await player.waitForText(`${SCREEN}.listMap[0].txtTeam`, /^A$/);
  await player.tap(`${SCREEN}.listMap[3]`);
  await pick(player, 0);
  await player.tap(`${PREPARE}.btnUp`);
  await player.tap(`${SCREEN}.role_2`);
  await player.waitFor(`${PICKER}.btnSure`);
  // The first team returns while the picker is open for the second. This must neither close the
  // picker nor lose the role chosen before.
  await playground.control('clock', { advance: HOUR });
  await player.waitForText(`${SCREEN}.listTeam[0].txtState`, /^探索完毕$/);
  await player.waitFor(RED_DOT);
  await confirmFirstRole(player, 2);
  await player.waitForText(`${SCREEN}.role_0.txtInfo`, /^战斗力/);
  await player.tap(`${PREPARE}.btnGo`);
  await player.waitForText(`${SEARCH}.txtMapName`, /^极光雪原$/);

  const leaves = held(LEAVES);
  await playground.beforeReply(uid, 'explore_chapter_opt', () => player.tapTwice(`${SEARCH}.btnCompleteNow`));
  await player.waitFor(`${SEARCH}.imgBox`);
  // Both taps came before the reply, yet the price of 120 is paid once, not 240.
  expect(held(LEAVES)).toBe(leaves - 120);
  await player.tap(`${SEARCH}.btnGetReward`);
  // The second team was called back at once, before it had found anything.
  await player.waitForText('words', /没有收获/);

  const beans = held(FAIRY_BEANS);
  await player.tap(`${SCREEN}.listTeam[0]`);
  await player.waitFor(`${SEARCH}.listReward[0]`);
  await player.tap(`${SEARCH}.btnGetReward`);
  await player.waitForText('dialog.txtTitle', /^获得奖励！$/);
  // Exactly the promised amount: neither the second team's early end nor its empty claim may
  // change it.
  expect(held(FAIRY_BEANS)).toBe(beans + promised);
  await player.takeReward();
  await player.waitUntilGone(RED_DOT);

  // One role is enough to leave. Giving up then has to free its place and take the flag off the
  // map.
  await pick(player, 1);
  await player.tap(`${PREPARE}.btnGo`);
  await player.tap(`${SEARCH}.btnGiveUp`);
  await player.waitFor(`${SCREEN}.role_1.imgArrow`);
  await player.waitUntilGone(`${SCREEN}.listMap[0].boxFlag`);
});
