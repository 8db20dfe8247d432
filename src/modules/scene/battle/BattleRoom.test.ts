/*
 * Plays battles in the page against a test server, and checks that what is shown agrees with the
 * server's records. Animation time moves only when a test asks for it: `frame` advances the shared
 * ticker and lets replies in, and `playUntil` repeats that until a condition holds. Two listeners
 * fill `results` and `actionsShown`, which count from the latest `enter`. Through `control`, a
 * test sets up the player or disturbs the server's replies.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { boxes } from '#clientCore/frame/openScreens';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { storage } from '#engine/storage';
import { BATTLE_KIND, FinishResult } from '#rules/scene';
import { FULL_LINEUP } from '../../../../tests/inBattle';
import { enterGarden } from '../../../../tests/inGarden';
import { control } from '../../../../tests/inPage';
import { AnimationControl } from '../animation/AnimationControl';
import { AnimationFactory } from '../animation/AnimationFactory';
import { CopyManager } from '../copy/CopyManager';
import { layers } from '../map/layers';
import { CampEnum } from '../unit/enums';
import { UnitManager } from '../unit/UnitManager';
import { BattleConfig } from './BattleConfig';
import { BattleConstant } from './BattleConstant';
import { BattleManager } from './BattleManager';
import type { PrayItem } from './view/PrayItem';

const UID = 15001;
const CLOVER = 9900006;
const TWO_SHORT_WAVES = 10103;
/** Stages whose enemies are about as strong as the team, so that fighters fall on both sides. */
const STAGES = [10409, 10503, 10505, 10508, 10509, 10602, 10603, 10606, 10609, 10702];
const FIRST_PARTNER = 1410001;
const FIRST_PRAYER = 1620001;

const results: number[] = [];
let actionsShown = 0;
let now = 0;

beforeAll(async () => {
  await enterGarden(UID, { advanced: true, lineup: FULL_LINEUP, bags: { items: { [CLOVER]: 999 } } });
  // `BattleConfig.readRate` accepts 1, 2 and 5, so this is the fastest rate; any other value would
  // fall back to 2.
  storage.setItem('battle_rate', 5);
  EventManager.on(BattleConstant.FIGHT_FINISH, results, ({ result }) => results.push(result));
  EventManager.on(BattleConstant.ONE_ATTACK_END, results, () => actionsShown++);
  // The tests advance the frames themselves, and nothing is drawn.
  stage.draw = () => {};
  stage.visible = false;
  Object.assign(Ticker.shared, { autoStart: false, maxFPS: 0, speed: 1 }).stop();
  // Pixi calls no listeners for a time that is not later than its last update, so the hand-made
  // clock starts at the real one.
  now = performance.now();
});

afterEach(() => {
  leave();
  guide.setSource(() => ({}));
});

const copy = () => CopyManager.ins.currCopy!;
const tap = (node: Sprite) => node.event(Events.CLICK);

async function requests(name: string, counts = (_: Record<string, number>) => true): Promise<number> {
  const response = await fetch(`/control/messages?uid=${UID}`);
  const all: { name: string; fields: Record<string, number> }[] = await response.json();
  return all.filter((each) => each.name === name && counts(each.fields)).length;
}

/**
 * Does nothing if the slot has no button, so a test may call it for an empty slot.
 */
function pray(slot: number): void {
  const button = copy().ui.rightBox.getChildByName(`pray${slot}`);
  button?.event(Events.MOUSE_DOWN);
  button?.event(Events.MOUSE_UP);
}

async function frame(): Promise<void> {
  // By default, Pixi cuts a step to 100 ms. A step of 90 ms stays below that, so no animation time
  // is lost.
  now += 90;
  Ticker.shared.update(now);
  // Waits for a new task, so that replies and promises can run between two frames. Nested calls of
  // `setTimeout` would add a delay of some milliseconds to each frame.
  await new Promise((next) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = next;
    port2.postMessage(0);
  });
}

async function frames(count: number): Promise<void> {
  for (let each = 0; each < count; each++) await frame();
}

async function playUntil(isThere: () => unknown, eachFrame?: () => void): Promise<void> {
  // The limit is in real time, not in frames, as the battle may also be waiting for the server.
  const limit = Date.now() + 60_000;
  while (!isThere()) {
    if (Date.now() > limit) throw new Error(`The battle stands still before ${isThere}`);
    eachFrame?.();
    await frame();
  }
}

async function enter(stageId: number, fields: object = {}): Promise<void> {
  // `fields` comes last, so a test can replace the lineup or the seed. Without that, the seed is 1
  // in each test.
  await control('player', { uid: UID, lineup: FULL_LINEUP, battle: { seed: 1 }, ...fields });
  results.length = actionsShown = 0;
  await SceneManager.ins.enter(BATTLE_KIND.STORY, stageId);
}

function leave(): void {
  // A test may have left already, and `afterEach` calls this again.
  if (!CopyManager.ins.currCopy) return;
  copy().openMod = null;
  copy().close();
  DialogMgr.ins.closeAllDialog();
}

interface Standing {
  team: number;
  position: number;
  hp: number;
  shield: number;
  anger: number;
}

/**
 * Makes both sides comparable: the fallen are dropped and the order no longer matters. A fighter
 * of team 1 at position 2 with 340 hp, no shield and 50 anger becomes "1/2: 340+0, anger 50".
 */
const inWords = (fighters: Standing[]) =>
  fighters
    .filter(({ hp }) => hp > 0)
    .map(({ team, position, hp, shield, anger }) => `${team}/${position}: ${hp}+${shield}, anger ${anger}`)
    .sort();

function shown(): string[] {
  const members = [CampEnum.MY, CampEnum.MONSTER].flatMap((camp) => UnitManager.ins.getTeam(camp).members);
  return inWords(
    members.map(({ campID, data, hp, shield, anger }) => ({
      team: campID + 1,
      position: data.pos,
      hp,
      shield,
      anger,
    })),
  );
}

async function onServer(): Promise<string[]> {
  const { battle } = await (await fetch(`/control/player?uid=${UID}`)).json();
  return inWords(battle.last.field.fighters);
}

/** Plays the battle to its end, and compares both sides after each wave. */
async function playOut(eachFrame?: () => void): Promise<void> {
  // Counts from the results that are already there: after one finished wave, it first waits for
  // the second result.
  for (let waves = results.length + 1; ; waves++) {
    await playUntil(() => results.length >= waves, eachFrame);
    // `shown()` is read before the request goes out, and no frame passes until the reply is
    // compared.
    expect(shown()).toEqual(await onServer());
    if (results.at(-1) !== FinishResult.NEXT_WAVE) return;
  }
}

test('each wave ends as on the server, with many seeds and orders at any time', async () => {
  const ends = new Set<number>();
  for (let seed = 1; seed <= 30; seed++) {
    // The offsets 0 to 4 are below 12, so no partner is seated twice. Seed 1 gives 1410002 for
    // place 0 and 1410006 for place 4.
    const partner = (place: number) => FIRST_PARTNER + ((seed + place) % 12);
    const seats = [partner(0), FULL_LINEUP.seats[1], ...[1, 2, 3, 4].map(partner)];
    const prayers = [0, 4, 7].map((step) => FIRST_PRAYER + ((seed + step) % 11));
    await enter(STAGES[seed % STAGES.length], { lineup: { seats, prayers }, battle: { seed } });
    // Starting from the seed moves the orders to other frames in each battle. With seed 1, the
    // 22nd call reaches 23 and tries slot 2; 46 then tries slot 1, and 69 slot 0.
    let count = seed;
    await playOut(() => {
      if (++count % 23 === 0) pray(count % 3);
      if (count % 97 === 0) tap(copy().ui.btnAuto);
    });
    ends.add(results.at(-1)!);
    leave();
  }
  // Both ends must occur, or the stages would no longer test fallen fighters on either side.
  expect([...ends].sort()).toEqual([FinishResult.LOST, FinishResult.CLEARED]);
  expect(await requests('battle_auto_attack')).toBeGreaterThan(20);
  // Loading a wave sends the same message without a skill, so only those with a `skillId` are
  // prayers.
  expect(await requests('battle_role_attack', ({ skillId }) => skillId > 0)).toBeGreaterThan(20);
});

test('switching auto on while a wave loads neither skips the wave nor plays it twice', async () => {
  await control('delay', { uid: UID, name: 'battle_role_attack', ms: 500 });
  await enter(10503);
  // The room runs orders one after another, so this one waits behind the loading wave and then
  // merges its reply into it.
  tap(copy().ui.btnAuto);
  await playOut();
  expect(BattleConfig.autoFight).toBe(true);
  leave();
  expect(BattleConfig.autoFight).toBe(false);
});

test('a prayer is shown even if its reply is lost, as the wave is loaded again', async () => {
  await enter(10503);
  // Wait for the last wave, so that the next `battle_role_attack` is the prayer.
  await playUntil(() => results.length === 1);
  // Once an action of this wave has ended, the wave's own reply has arrived, and muting can no
  // longer hit it.
  const before = actionsShown;
  await playUntil(() => actionsShown > before);
  await control('mute', { uid: UID, name: 'battle_role_attack' });
  await playUntil(() => copy().ui.animaBar.width > 150);
  pray(0);
  await playUntil(() => (copy().ui.rightBox.getChildByName('pray0') as PrayItem).cdTime.visible);
  await playOut();
});

test('leaving while the result is pending keeps the win, and the win flag is set for one event only', async () => {
  await enter(TWO_SHORT_WAVES);
  await playUntil(() => results.length === 1);
  await control('delay', { uid: UID, name: 'battle_finish', ms: 1000 });
  // The first wave has already sent a `battle_finish`, so only a higher count shows that the
  // second one is pending.
  const before = await requests('battle_finish');
  while ((await requests('battle_finish')) === before) await frame();
  tap(copy().ui.btnPause);
  tap((DialogMgr.ins.dialogMap[0] as unknown as { btnExit: Sprite }).btnExit);
  await playUntil(() => results.length === 2);
  // Gives a second result from the order to leave time to appear. None may come, as the win has
  // already ended the battle.
  await frames(50);
  expect(results).toEqual([FinishResult.NEXT_WAVE, FinishResult.CLEARED]);
  expect(DialogMgr.ins.dialogMap.map((dialog) => dialog.constructor.name)).toEqual(['ResultSucPanel']);

  const flags: unknown[] = [];
  EventManager.once(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, flags, () =>
    flags.push(SystemOpenManager.fightSuccFlag),
  );
  leave();
  // The first value was recorded during the event, the second is read after it. If the event never
  // fired, the list would be too short.
  expect([...flags, SystemOpenManager.fightSuccFlag]).toEqual([true, false]);
});

test('settings that open during an anger skill freeze the battle until they close', async () => {
  await enter(10503);
  await playUntil(() => AnimationControl.ins.freeze.held);
  tap(copy().ui.btnPause);
  const before = actionsShown;
  // These 9000 ms of animation time would be enough for actions to end if the battle were not
  // frozen.
  await frames(100);
  expect(actionsShown).toBe(before);
  DialogMgr.ins.closeAllDialog();
  await playOut();
});

test('skipping a battle during an anger skill removes the dark cover', async () => {
  await enter(10505);
  await playUntil(() => layers.cover.visible && layers.cover.alpha === 1);
  tap(copy().ui.btnJump);
  tap((boxes().at(-1) as unknown as { btnSure: Sprite }).btnSure);
  // No frame passes during this wait, so the result arrives while the cover is still fully dark.
  await vi.waitUntil(() => results.at(-1) === FinishResult.CLEARED);
  await playUntil(() => DialogMgr.ins.dialogMap.length > 0);
  expect(layers.cover.visible).toBe(false);
});

test('no wait hangs if a file is missing or the attacker is removed', async () => {
  const told: string[] = [];
  AnimationFactory.getLabelEffect(
    'res/none.json',
    () => told.push('label'),
    () => told.push('end'),
  );
  await playUntil(() => told.length === 2);
  expect(told).toEqual(['label', 'end']);

  await enter(10503);
  // Positions count from 1, so position 2 stands at `myPoints[1]`. Once its x differs, the fighter
  // is on its way to strike.
  await playUntil(() => BattleManager.fighterAt(1, 2)!.x !== BattleConstant.myPoints[1].x);
  const before = actionsShown;
  UnitManager.ins.getTeam(CampEnum.MY).removeUnit(BattleManager.fighterAt(1, 2)!);
  // The end must be reported during the removal itself, as no frame has passed since.
  expect(actionsShown).toBe(before + 1);
  await playUntil(() => results.length > 0);
});

test.each([
  ['is cast', FULL_LINEUP.prayers, TWO_SHORT_WAVES],
  ['is refused by its button', [1620010, 0, 0], 10104],
  ['does not exist', [0, 0, 0], TWO_SHORT_WAVES],
])("the guide's second wave waits, and starts when the prayer %s", async (_, prayers, stageId) => {
  // `guideExplainsWave` looks for this value, and it keeps the wave of `PRAYER_LESSON`, the
  // second, in the phase `waiting`.
  const step = { mainID: 18, showMaskBehavior: 'waitFightWare' };
  guide.setSource(
    () => step,
    () => true,
  );
  const told = { holes: 0, steps: 0 };
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, told, () => told.holes++);
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, told, () => told.steps++);
  await enter(stageId, { lineup: { ...FULL_LINEUP, prayers } });
  await playUntil(() => told.holes === 1);
  expect([copy().ui.btnAuto.visible, copy().ui.btnJump.visible]).toEqual([false, false]);
  EventManager.event('guide_click_blank');
  await playUntil(() => told.holes === 2);
  const before = actionsShown;
  await frames(50);
  // The second wave has its actions by now, but must neither show one nor complete the guide's
  // step before the click.
  expect([actionsShown, told.steps]).toEqual([before, 0]);
  EventManager.event('guide_click_blank');
  pray(0);
  await playUntil(() => results.length === 2);
  expect(told.steps).toBe(1);
  EventManager.offAllCaller(told);
});
