/*
 * Checks how a team is put together, saved and used: choosing partners and prayers, dragging them
 * between seats and slots, fighting and sweeping a stage. Records are prepared on the server
 * before the page enters, so that the client loads them with its start. Gestures then change the
 * lineup in the page, and seatsOf and prayersOf tell what the server really saved. Seats and slots
 * are numbered from 1 in node paths but from 0 in those arrays, where 0 marks an empty place. Late
 * and refused replies are provoked on purpose, because the screens have to stay consistent with
 * the server through them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { STAMINA } from '#rules/item';
import { hasPassed } from '#server/adventure';
import { prayersOf, seatsOf } from '#server/formation';
import { count } from '#server/item';
import { carry, drag, learnPrayers, stageRecord, uncoverSweep, withTeam } from './inLineup';
import type { Player } from './Player';
import { Playground } from './Playground';

const TEAM = 'formation.FormationModule';
const PICKER = 'selectRole.SelectRoleModule';
const ARRAY = 'battleArray.BattleArrayModule';
const DRAWER = `${ARRAY}.infoPanel`;
const ADVENTURE = 'adventure.AdventureModule';
const STAGE = 'fightInfo.FightInfoModule';
const [LEAD, FIRST, SECOND] = [1400001, 1410001, 1410002];
const [FIRE, SPRING, WIND] = [1620001, 1620002, 1620003];
const EXPERIENCE = 9900007;
const FIRST_BATTLE = 10103;
const ITS_COST = 6;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
const showing = (skill: number) => new RegExp(`pray/${skill}`);

/**
 * The record must exist before withTeam can fill it, and both must happen before the page enters.
 */
async function enterWithTeam(uid: number): Promise<Player> {
  await playground.control('player', { uid, advanced: true });
  withTeam(playground.server.world, recordOf(uid));
  return playground.enter(uid);
}

test('a partner, a prayer and the seats are chosen, and two waves are won with them', async () => {
  const uid = 1301;
  // The two stages before FIRST_BATTLE count as played, which makes the third point on the map,
  // index 2, open it.
  const given = { bags: { items: { [EXPERIENCE]: 30000 } }, adventure: { stages: { 10101: 2, 10102: 2 } } };
  await playground.control('player', { uid, ...given });
  learnPrayers(recordOf(uid));
  const player = await playground.enter(uid);
  await player.tap('main.btnChange');
  await player.tap('main.btnRoleTrain');
  await player.tap(`${TEAM}.list[0]`);
  await player.tap(`${PICKER}.list[0]`);
  // Even if the reply is late, the next slot does not offer the same partner again.
  await playground.beforeReply(uid, 'set_lineup_panel', async () => {
    await player.tap(`${PICKER}.btnSure`);
    await player.tap(`${TEAM}.list[1]`);
  });
  await player.waitForText(`${PICKER}.list[0].imgRoleRect`, new RegExp(`${SECOND}`));
  await player.tap(`${PICKER}.btnCancel`);
  await player.waitForText(`${TEAM}.list[0].imgRoleRect`, new RegExp(`${FIRST}`));
  await player.tap(`${TEAM}.item0`);
  await player.tap('dialog.list[1]');
  await player.tap('dialog.btnSure');
  await player.waitForText(`${TEAM}.item0.icon`, showing(SPRING));
  await player.tap(`${TEAM}.btnBack`);

  await player.open(ADVENTURE);
  await player.tap(`${ADVENTURE}.mainPanel.mapCon.stages.2`);
  // Kept as a number for comparison: the power must rise once a third character and a second
  // prayer have joined.
  const powerOfTwo = Number(await player.waitForText(`${STAGE}.currPower`, /\d/));
  await player.tap(`${STAGE}.btnBattleArray`);
  await player.waitForText(`${ARRAY}.txtLimit`, /^已上阵2\//);
  // Seat 1 holds the lead, whom a partner may not replace. The drag must change nothing, so the
  // same partner is still in the drawer for the next drag.
  await drag(player, `${DRAWER}.list[2]`, `${ARRAY}.box1`);
  await player.waitForText('words', /主角不被允许替换下阵~/);
  await drag(player, `${DRAWER}.list[2]`, `${ARRAY}.box6`);
  await drag(player, `${ARRAY}.box1`, `${ARRAY}.box2`);
  await player.tap(`${ARRAY}.praySkill3`);
  await player.waitForText(`${DRAWER}.list[1].ico`, showing(FIRE));
  await drag(player, `${DRAWER}.list[1]`, `${ARRAY}.praySkill3`);
  const power = await player.waitForText(`${ARRAY}.fightClip`, /\d/);
  expect(Number(power)).toBeGreaterThan(powerOfTwo);

  // Even if the reply to the save is late, the stage panel then shows the new power.
  await playground.control('delay', { uid, name: 'set_battle_array_seat', ms: 1500 });
  await player.tap(`${ARRAY}.btnClose`);
  // Compares the two texts, so the panel must show exactly the figure seen in the array and not
  // the one from before the save.
  expect(await player.waitForText(`${STAGE}.currPower`, /\d/)).toBe(power);
  // The partner from the drawer went to seat 6, index 5. Dragging seat 1 onto the occupied seat 2
  // exchanged the two, so FIRST now stands before LEAD.
  expect(seatsOf(recordOf(uid))).toEqual([FIRST, LEAD, 0, 0, 0, SECOND]);
  expect(prayersOf(recordOf(uid))).toEqual([SPRING, 0, FIRE]);

  const clovers = count(recordOf(uid), STAMINA);
  await player.tapTwice(`${STAGE}.btnFight`);
  for (const part of ['own1', 'own2', 'own6']) await player.waitFor(`battle.${part}`);
  // Read while the battle is still running, so the clovers are already paid at its start.
  expect(count(recordOf(uid), STAMINA)).toBe(clovers - ITS_COST);
  await player.waitForText('battle.htmlWave', /^2\/2波$/);
  await player.waitFor('dialog.btnRecord');
  expect(hasPassed(recordOf(uid), FIRST_BATTLE)).toBe(true);
});

test('several quick drags of prayers are all saved, and a refused save is shown and undone', async () => {
  const uid = 1302;
  const player = await enterWithTeam(uid);
  await player.open(TEAM);
  // The second drag has to build on the first although no reply has come. FIRE moves from slot 1
  // to 3, then SPRING from slot 2 to 1, which gives [SPRING, 0, FIRE]. Saving either drag alone
  // would give a different order.
  await playground.beforeReply(uid, 'set_god_pray_skill', async () => {
    await drag(player, `${TEAM}.item0`, `${TEAM}.item2`);
    await drag(player, `${TEAM}.item1`, `${TEAM}.item0`);
  });
  await player.waitForText(`${TEAM}.item0.icon`, showing(SPRING));
  expect(prayersOf(recordOf(uid))).toEqual([SPRING, 0, FIRE]);

  await player.tap(`${TEAM}.btnFormation`);
  await player.tap(`${ARRAY}.praySkill1`);
  await player.waitForText(`${DRAWER}.list[2].ico`, showing(WIND));
  await drag(player, `${DRAWER}.list[2]`, `${ARRAY}.praySkill1`);
  await player.waitForText(`${ARRAY}.praySkill1.ico`, showing(WIND));
  // Must be set before the panel closes, since closing it sends the changed prayer.
  await playground.control('fail', { uid, name: 'set_god_pray_skill', id: 1313001, desc: '' });
  await player.tap(`${ARRAY}.btnClose`);
  await player.waitForText('words', /阵容没能保存/);
  await player.waitForText(`${TEAM}.item0.icon`, showing(SPRING));
});

test('the drawer scrolls to its last role, and a drag that is cancelled or ends in a wrong place changes nothing', async () => {
  const uid = 1303;
  const player = await enterWithTeam(uid);
  // A copy, so that later changes to the record's array cannot alter what the end of the test
  // compares with.
  const before = [...seatsOf(recordOf(uid))];
  const { mouse } = player.page;
  await player.open(ARRAY);
  // A drag inside the drawer scrolls it. Without this, the role at index 12 could not be reached
  // by the next drag.
  await drag(player, `${DRAWER}.list[7]`, `${DRAWER}.list[0]`);
  await drag(player, `${DRAWER}.list[12]`, `${ARRAY}.box6`);
  await player.waitForText(`${ARRAY}.txtLimit`, /^已上阵6\/6$/);
  // The character in seat 5 covers part of seat 4. There, a partner from the drawer replaces the one in seat 5, a tap
  // changes nothing, and a drag moves the new one.
  const fifth = (await player.page.evaluate((path) => window.game.where(path), `${ARRAY}.box5`))!;
  // The press, the tap and the last drag meet at one point, 0.45 of seat 5's width from its x. If
  // seat 4 took any of them, the final comparison of seats would fail.
  await player.press(`${DRAWER}.list[7]`);
  await mouse.move(fifth.x + 0.45 * fifth.width, fifth.y, { steps: 4 });
  await mouse.up();
  await player.tapPlace(fifth.x + 0.45 * fifth.width, fifth.y);
  await mouse.down();
  // Letting go in the corner of the page, away from the seats, takes the new partner out, so the
  // count falls from 6 to 5.
  await mouse.move(1, 1, { steps: 4 });
  await mouse.up();
  await player.waitForText(`${ARRAY}.txtLimit`, /^已上阵5\/6$/);
  await drag(player, `${ARRAY}.box1`, `${ARRAY}.fightClip`);
  await player.waitForText('words', /主角不被允许下阵哦~/);

  // Unlike drag, carry leaves the button down, so the gesture can be cancelled before the release.
  await carry(player, `${ARRAY}.box3`, `${ARRAY}.fightClip`);
  await player.page.dispatchEvent('canvas', 'pointercancel', { pointerId: 1 });
  await mouse.up();
  await carry(player, `${ARRAY}.box4`, `${ARRAY}.fightClip`);
  // Closes the screen in the middle of a drag. The release that follows finds no panel and must
  // not remove the partner of seat 4.
  await player.page.evaluate('game.closeAll()');
  await mouse.up();
  // Two differences remain: seat 5 (index 4) is empty and seat 6 (index 5) holds the role from the
  // end of the drawer. Seats 3 and 4 are as before, although both were being carried. The save is
  // asynchronous, hence the poll.
  await expect.poll(() => seatsOf(recordOf(uid))).toEqual(before.with(4, 0).with(5, 1410012));

  await player.open('formation.LayoutDialog');
  await drag(player, 'dialog.box1', 'dialog.box2');
  await player.tap('dialog.btnBack');
  await expect.poll(() => seatsOf(recordOf(uid)).slice(0, 2)).toEqual([FIRST, LEAD]);
});

test('a sweep runs as often as the clovers allow and always shows its result; without clovers nothing starts', async () => {
  const uid = 1304;
  await playground.control('player', { uid, advanced: true });
  // This gives 3 * 6 + 2 = 20 clovers. The single sweep leaves 14, and the button for ten then
  // manages two runs and leaves 2, too few for another.
  await playground.control('player', { uid, bags: { items: { [STAMINA]: 3 * ITS_COST + 2 } } });
  const player = await playground.enter(uid);
  await player.open(STAGE, stageRecord(FIRST_BATTLE));
  await uncoverSweep(player);
  // The stage panel is closed before the reply arrives. The reward must appear all the same.
  await playground.beforeReply(uid, 'adventure_challenge_stage', async () => {
    await player.tap(`${STAGE}.btnOne`);
    await player.tap(`${STAGE}.btnClose`);
  });
  await player.takeReward();
  await player.open(STAGE, stageRecord(FIRST_BATTLE));
  await uncoverSweep(player);
  await player.tap(`${STAGE}.btnTen`);
  await player.waitForText('dialog.list[1].txtTimes', /^第2次挑战$/);
  expect(count(recordOf(uid), STAMINA)).toBe(2);
  await player.settle();
  await player.tapPlace(20, 200);
  await player.tap(`${STAGE}.btnOne`);
  await player.tap('dialog.btnSure');
  await player.tap(`${STAGE}.btnFight`);
  // With 2 clovers against a cost of 6 no battle opens. The stage stays, and the panel for buying
  // comes on top.
  await player.waitForModules(STAGE, 'QuickBuyPanel');
});
