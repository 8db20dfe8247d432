/*
 * Tests how the battle's control and model handle steps that the server sends. Both are single
 * instances shared by the tests, so each test starts on a battle that beforeEach has set up anew
 * and afterEach leaves. The battle tests push steps, let completeAction stand for the end of an
 * animation, and then check the recorded actions or the model. The remaining tests cover the
 * stored settings and the attack animation of a figure.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { storage } from '#engine/storage';
import { pb } from '#pb';
import { control as door, enterAs } from '../../../tests/inPage';
import { type BattleAction, changesOf } from './actions';
import { BattleControl } from './BattleControl';
import { BattleEvent } from './BattleEvent';
import { BattleModel } from './BattleModel';
import { AutoMode, BattleSetting, SpeedMode } from './BattleSetting';
import { FighterBone } from './fighter/FighterBone';
import { TABLES } from './tables';

const UID = 44001;
const [ROLE, MONSTER, SKILL] = [1400001, 1700001, 1600001];

const control = BattleControl.instance;
const model = BattleModel.instance;
const shown: BattleAction[] = [];
/**
 * Keeps the part of the type after the colon, such as 'Move' or 'Turn'.
 */
const kindsShown = () => shown.map(({ type }) => type.split(':')[1]);

/**
 * Makes the server push a message, and waits until the client has handled it. The reply to a later request comes only
 * after that.
 */
async function push(name: string, fields: object): Promise<void> {
  await door('push', { uid: UID, name, fields });
  await net.sendAndWait(new pb.cs_get_all_role_info());
}

/**
 * A change of one fighter's blood by its place on the server. The amount is added, so -30 takes
 * 100 to 70.
 */
const blow = (rolePos: number, diffBlood: number) => ({
  diffRoleInfo: [{ rolePos, diffRoleAttr: { diffBlood } }],
});

beforeAll(async () => {
  await enterAs(UID);
  await Promise.all(TABLES.map((table) => xls.load(table)));
  EventManager.on(BattleEvent.EV_START_ACTION, shown, (action) => shown.push(action));
});

beforeEach(async () => {
  const entry = { stageId: 10111, playerId: UID };
  // The array is emptied and not replaced, because the listener added in beforeAll keeps pushing
  // into this one.
  shown.length = 0;
  control.init(entry);
  model.init();
  model.initByEntry(entry);
  await control.reqBattleInfo();
  control.start();
  // Leaves the control with nothing to show, so that the first step a test pushes starts at once
  // and is shown[0].
  control.completeAction();
});

afterEach(() => control.exit());

test('actions are shown one at a time and in order, even if the menu opens and closes', async () => {
  await push('battle_sync_attack', { skillId: SKILL, nextRoleIdx: 1, actionValue: 15 });
  await push('battle_sync_attack', { skillId: SKILL, nextRoleIdx: -1 });
  control.pause();
  control.resume();
  // The second step has arrived but has to wait, and reopening the menu during the first move must
  // not start it.
  expect(kindsShown()).toEqual(['Move']);

  control.pause();
  // The move ends while the menu is open, so the next action may appear only after resume.
  control.completeAction();
  expect(kindsShown()).toEqual(['Move']);
  control.resume();
  // The turn is on show but not completed, so the model still has the old index. The next
  // completeAction applies it.
  expect(model.moveIndex).toBe(0);
  control.completeAction();
  control.completeAction();
  expect(kindsShown()).toEqual(['Move', 'Turn', 'Move']);
  expect(model).toMatchObject({ moveIndex: 1, movePoint: 12 });
});

test('no choice is sent for a turn that the server has played meanwhile', async () => {
  await push('battle_sync_attack', { skillId: SKILL, nextRoleIdx: 0 });
  control.completeAction();
  await push('battle_sync_attack', { skillId: SKILL, nextRoleIdx: -1 });
  const heard: unknown[] = [];
  // Added after both pushes, so it would hear only a step that the server plays in answer to a
  // choice.
  net.listen(pb.sc_battle_sync_attack, heard, (step) => heard.push(step));
  control.completeAction(model.currMoveRole.skillInfos[0].id);
  // Waits for a later reply, by which time an answer to a choice would have arrived. Without it
  // the empty list would prove nothing.
  await net.sendAndWait(new pb.cs_get_all_role_info());
  expect(heard).toEqual([]);
});

test('a fighter dies by the second of two changes, and the model changes only after both are shown', async () => {
  const own = model.getRoleByPos(1)!;
  const { blood } = own;
  // With a blood of 100 the changes are -99, -8 and +10: the first leaves 1, the second kills, and
  // the third revives.
  const diffRoleList = [blow(1, 1 - blood), blow(1, -8), blow(1, 10)];
  await push('battle_sync_attack', { skillId: SKILL, nextRoleIdx: -1, diffRoleList });
  const fates = changesOf(shown[0]).map(({ diffRoleInfo }) => model.calDeadAndReborn(diffRoleInfo[0]));
  expect(fates).toEqual([
    { dead: false, reborn: false },
    { dead: true, reborn: false },
    { dead: false, reborn: true },
  ]);
  expect(own.blood).toBe(blood);
  control.completeAction();
  // The result is 10 and not 3, so the blood stops at 0 on death and the rest of the blow is lost.
  expect(own.blood).toBe(10);
});

test("the player's side is on the left even if the server numbers the other side first", async () => {
  const { totalBlood } = model.getRoleByPos(1)!;
  const roleList = [
    { rolePos: 2, roleId: MONSTER, blood: 100 },
    { rolePos: 5, roleId: ROLE, blood: 1 },
  ];
  // firstUid is not the player, so the two sides change places: 2 on the server becomes 6 here,
  // and 5 becomes 1.
  await push('battle_enter_level', { roleList, firstUid: UID + 1 });
  await push('battle_sync_attack', { skillId: SKILL, nextRoleIdx: -1, diffRoleList: [blow(2, -30)] });
  control.completeAction();
  control.completeAction();
  // The monster has 100 - 30 = 70 left, which shows that the blow at server place 2 found it at
  // place 6. The player's fighter is expected to have its full blood, not the 1 from the message.
  expect(model.moveQueue).toMatchObject([
    { idx: 0, realPos: 6, isEnemy: true, blood: 70 },
    { idx: 1, realPos: 1, isEnemy: false, blood: totalBlood, totalBlood },
  ]);
});

test('stored settings are restored, and invalid ones get their defaults', () => {
  storage.setItem('battle.speed', 1);
  storage.setItem('battle.auto', 'x');
  BattleSetting.init();
  expect([BattleSetting.speed, BattleSetting.auto]).toEqual([SpeedMode.Speed2, AutoMode.AutoNone]);
  // The default is also written back, so the invalid text does not stay in the storage.
  expect(storage.getItem('battle.auto')).toBe('2');
});

// The first case names a clip that the figure lacks, the second a clip without the labels that the
// attack waits for.
test.each([
  ['clip', 'attack0'],
  ['label', `attack${SKILL}`],
])('an attack without its %s still ends', async (_missing, clip) => {
  const bone = new FighterBone(ROLE);
  // The same two waits as in an attack: up to 'cutIn', then on to 'complete'. If either promise
  // stayed open, the test would run into its time limit.
  const attack = bone.playToLabel(clip, 'cutIn', true).then(() => bone.resumeToLabel('complete', false));
  await expect(attack).resolves.toBeUndefined();
  bone.dispose();
});
