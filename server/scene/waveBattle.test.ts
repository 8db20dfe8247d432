/*
 * Plays seeded random battles and checks that the messages sent to the client are enough to
 * rebuild the server's state. anyBattle sets up a battle, watchWave takes its actions from a queue
 * and disturbs them with prayers and switches to auto, and a Watcher applies each action to its
 * own copy of the fighters. Further tests check that saved orders stay bounded and that the
 * element and power recommended in the stage table agree with simulated results.
 */
import { expect, test } from 'vitest';
import type { pb } from '#pb';
import { update } from '#proto/fields';
import { STRONG_AGAINST } from '#rules/role';
import { FinishResult } from '#rules/scene';
import type { Tables } from '#rules/tables';
import { winRate } from '../../tests/sparring';
import { table } from '../core/tables';
import { type RandomState, roll } from './dice';
import { type Fighter, isAlive, OWN, roleFighter } from './fighter';
import { oppositionOf } from './kinds';
import { monsterRow, skillRow } from './tables';
import {
  beginWave,
  endWave,
  newWaveBattle,
  pray,
  resultsOf,
  switchAuto,
  type WaveBattle,
} from './waveBattle';

const stages = [...table('stageBase').values()].filter(({ chapter, wave1 }) => chapter && wave1.length > 0);
const idsOf = (name: keyof Tables) => [...table(name).keys()].map(Number);
const PRAYERS = idsOf('SkillBase').filter((id) => skillRow(id).skillCost.v1 === 2);

/**
 * Uses up one roll of the dice. Adding, removing or reordering picks therefore changes the battle
 * that a given seed produces.
 */
const pick = <T>(dice: RandomState, list: T[]) => list[Math.floor(roll(dice) * list.length)];

/** A battle of six random roles with random prayers against a random stage of similar strength. */
function anyBattle(dice: RandomState): WaveBattle {
  const stage = pick(dice, stages);
  const strength = pick(dice, [0.4, 0.6, 0.8]);
  // Seat 2 comes first because newWaveBattle expects the player's own figure at the head of the
  // team. It is the only one with a `curPray`, and it has a fixed id, while the others are drawn.
  const team = [2, 1, 3, 4, 5, 6].map((seat) => {
    const curPray = seat === 2 ? pick(dice, idsOf('godprayBase')) : 0;
    const id = curPray
      ? 1400001
      : pick(
          dice,
          idsOf('characterId').filter((each) => each > 1410000),
        );
    const training = { id, star: 0, blessLvl: 1, attrs: [], achvAttrs: [], curPray, allPray: [] };
    // The level follows the stage: monsters of level 51 and a strength of 0.4 give ceil(20.4) =
    // 21.
    return roleFighter(training, Math.ceil(stage.monsterLv * strength), seat);
  });
  // The set removes duplicates, so three draws leave between one and three different prayers.
  const prayers = new Set([0, 1, 2].map(() => pick(dice, PRAYERS)));
  // newWaveBattle copies the number in `dice.luck`. Later rolls of the same dice by the test do
  // not disturb the battle's own sequence.
  return newWaveBattle(oppositionOf(stage), team, [...prayers], dice);
}

interface Shown {
  hp: number;
  max: number;
  shield: number;
  anger: number;
}

/** Follows a battle from the server's messages alone, as the client does. */
class Watcher {
  readonly shown = new Map<string, Shown>();
  readonly buffsSeen = new Set<number>();

  /**
   * Takes the current hit points as the maximum, so it suits fighters that enter unhurt. Placing a
   * wounded fighter again would lower the limit for healing.
   */
  place(fighters: Fighter[]): void {
    for (const { team, position, hp, anger } of fighters)
      this.shown.set(`${team}/${position}`, { hp, max: hp, shield: 0, anger });
  }

  /**
   * The order matters: buffs on the actor come first, then its anger, the hits of the skill, and
   * the buffs that the skill causes. Only then can the actor's hit points be compared with
   * `curBlood`.
   */
  show(action: pb.attack_result): void {
    const actor = this.at(action.team, action.roleIdx);
    for (const buff of action.curBuff) this.applyBuff(actor, buff);
    // `curAnger` replaces the shown value, while buffs add to it or subtract from it. Prayers
    // leave the actor's anger alone.
    if (action.skillId && !action.isMagic) actor.anger = action.curAnger;
    for (const { team, attackIdx, type, num, death, critCnt, dodCnt } of action.skillRes) {
      expect(critCnt + dodCnt).toBeLessThanOrEqual(skillRow(action.skillId).hitTimes);
      this.change(this.at(team, attackIdx), type, num, death);
    }
    for (const buff of action.buffRes) this.applyBuff(this.at(buff.team, buff.attackIdx), buff);
    if (!action.isMagic) expect(actor.hp).toBe(action.curBlood);
  }

  private at(team: number, position: number): Shown {
    const fighter = this.shown.get(`${team}/${position}`)!;
    // Fails the test if a message concerns a fighter that has already been shown as dead.
    expect(fighter.hp).toBeGreaterThan(0);
    return fighter;
  }

  /**
   * Type 1 is damage and type 2 is healing; other types are left to applyBuff. The shield absorbs
   * damage first: 50 damage against 100 hit points and a shield of 30 leaves 80 and no shield.
   * Without the `death` flag at least 1 hit point remains, so death comes from the server's flag
   * and not from the sum.
   */
  private change(fighter: Shown, type: number, num: number, death: number): void {
    if (type === 2) fighter.hp = Math.min(fighter.max, fighter.hp + num);
    if (type !== 1) return;
    fighter.hp = death ? 0 : Math.max(1, fighter.hp - Math.max(0, num - fighter.shield));
    fighter.shield = Math.max(0, fighter.shield - num);
  }

  private applyBuff(fighter: Shown, { buffId, buffType, death, curBlood }: pb.cur_buff): void {
    this.buffsSeen.add(buffId);
    for (const { type, num } of buffType) {
      this.change(fighter, type, num, death);
      if (type === 3) fighter.shield = num;
      if (type === 4 || type === 5) fighter.anger += type === 4 ? num : -num;
      // Here `num` is the new maximum itself, not an increase, and the current hit points come
      // from the message.
      if (type === 6) update(fighter, { max: num, hp: curBlood });
    }
  }
}

/**
 * Plays the actions of a wave one by one. Sometimes casts a prayer or switches to auto, with the same requests as the
 * client.
 */
function watchWave(battle: WaveBattle, watcher: Watcher, whim: RandomState): pb.attack_result[] {
  const played: pb.attack_result[] = [];
  // The position reported to the server: the last turn shown, and the prayers shown since. A
  // negative team means that no turn has been shown yet, which switchAuto accepts as the start of
  // the wave.
  const last = { curRound: 1, actIdx: -1, team: -1, showMagic: 0 };
  let ownIdx = -1;
  let queue = resultsOf(battle);
  while (queue.length > 0) {
    // The returned actions replace the whole queue, because everything after the switch has been
    // simulated again.
    if (roll(whim) < 0.05) queue = switchAuto(battle, !battle.isAuto, last);
    const next = queue.findIndex(({ team }) => team === OWN);
    // Cool-downs come from the last action played, so no prayer is tried before the first action
    // of a wave.
    const ready = played.at(-1)?.magicCool.find(({ round }) => round === 0);
    if (next >= 0 && ready && roll(whim) < 0.3) {
      const { roleIdx: actIdx } = queue[next];
      // Own fighters act in ascending order within a round. If the last own turn was index 4 and
      // the next is 1, the index has not risen, so the turn belongs to the next round.
      const before = { ...last, actIdx, curRound: last.curRound + Number(actIdx <= ownIdx) };
      try {
        // Actions before the chosen turn stay in the queue, since `pray` only returns those from
        // the prayer's place on.
        queue = [...queue.slice(0, next), ...pray(battle, ready.skillId, before)];
      } catch (refusal) {
        // Only a lack of prayer points or a running cool-down may refuse the prayer. The
        // assignment is then skipped and the old queue goes on, which matches `replay` leaving the
        // orders unchanged.
        expect(String(refusal)).toMatch(/祈愿值不足|技能冷却中/);
      }
    }
    const action = queue.shift()!;
    played.push(action);
    watcher.show(action);
    // A prayer does not end a turn but only raises the count. The next real turn sets it back to
    // zero.
    if (action.isMagic) last.showMagic += 1;
    else {
      if (action.team === OWN) {
        last.curRound += Number(action.roleIdx <= ownIdx);
        ownIdx = action.roleIdx;
      }
      update(last, { actIdx: action.roleIdx, team: action.team, showMagic: 0 });
    }
  }
  return played;
}

test('the client shows the same state as the server, whenever the player casts a prayer or switches to auto', () => {
  const watcher = new Watcher();
  const ends = new Set<number>();
  // Plays 120 battles, with seeds 3, 6 and so on up to 360. The seed appears in the message of a
  // failed state comparison, so that battle can be repeated.
  for (let luck = 3; luck <= 360; luck += 3) {
    const whim = { luck };
    const battle = anyBattle(whim);
    watcher.place(battle.field.fighters);
    let result: number = FinishResult.NEXT_WAVE;
    while (result === FinishResult.NEXT_WAVE) {
      beginWave(battle);
      // Remembers indices rather than fighters, because endWave replaces `battle.field` and the
      // final values must be read from the new one.
      const present = battle.field.fighters.flatMap((fighter, index) => (isAlive(fighter) ? [index] : []));
      // Own fighters are not placed again, so errors in what is shown carry over into later waves.
      // Dead fighters are left out because entries are keyed by team and position, which a fallen
      // monster may share with a new one.
      watcher.place(battle.field.fighters.filter((fighter) => fighter.team !== OWN && isAlive(fighter)));
      // The actions pieced together from all the replays must equal one simulation with the final
      // orders.
      expect(JSON.stringify(watchWave(battle, watcher, whim))).toBe(JSON.stringify(resultsOf(battle)));
      ({ result } = endWave(battle));
      for (const { team, position, hp, shield, anger } of present.map(
        (index) => battle.field.fighters[index],
      ))
        expect(watcher.shown.get(`${team}/${position}`), `seed ${luck}`).toMatchObject({ hp, shield, anger });
    }
    ends.add(result);
  }
  // Guards the coverage of the random battles: both outcomes must occur, and each buff in the
  // table must have been seen at least once.
  expect([...ends].sort()).toEqual([FinishResult.LOST, FinishResult.CLEARED]);
  expect([...watcher.buffsSeen].sort()).toEqual(idsOf('BuffBase'));
});

test('a client that switches to auto all the time cannot fill the saved battle with orders', () => {
  const battle = anyBattle({ luck: 1 });
  beginWave(battle);
  for (let showMagic = 0; showMagic < 2000; showMagic++)
    switchAuto(battle, showMagic % 2 === 0, { curRound: 1, actIdx: -1, team: -1, showMagic });
  // Every switch lands one action later than the one before. `replay` drops switches at or beyond
  // the end of the wave, so 2000 requests cannot leave more entries than there are actions.
  expect(battle.orders!.autos.length).toBeLessThanOrEqual(resultsOf(battle).length);
});

test('a team of the element that a stage recommends wins with less power', () => {
  const monstersOf = ({ wave1, wave2, wave3 }: (typeof stages)[number]) => [...wave1, ...wave2, ...wave3];
  // Collects stages where fewer than half of the monsters have the element that the recommended
  // one beats. With 3 of 7 a stage is listed, with 4 of 8 it is not.
  const misleading = stages.filter((stage) => {
    const weak = STRONG_AGAINST.find(([strong]) => strong === stage.commend)?.[1];
    const monsters = monstersOf(stage);
    return monsters.filter(({ v1 }) => monsterRow(v1).Identity === weak).length < monsters.length / 2;
  });
  expect(misleading.map(({ id }) => id)).toEqual([]);

  const hardest = stages.filter(({ combat }) => combat === 85000);
  expect(new Set(hardest.map(({ commend }) => commend)).size).toBe(STRONG_AGAINST.length);
  for (const stage of hardest) {
    // All elements get the same 78% of the recommended power, so a difference in the win rate
    // comes from the element.
    const winsWith = (element: number) => winRate(stage, stage.combat * 0.78, 10, element);
    const others = STRONG_AGAINST.map(([element]) => element).filter((element) => element !== stage.commend);
    expect(winsWith(stage.commend), stage.name).toBeGreaterThan(0.7);
    expect(Math.max(...others.map(winsWith)), stage.name).toBeLessThan(0.3);
  }
});

test('the power that a stage recommends is enough, and half of it is not', () => {
  // Gathers the ids of all failing stages before the check, so that one run shows the full list.
  const unfair = stages.filter(
    (stage) => winRate(stage, stage.combat, 10) < 0.8 || winRate(stage, stage.combat / 2, 10) > 0.2,
  );
  expect(unfair.map(({ id }) => id)).toEqual([]);
});
