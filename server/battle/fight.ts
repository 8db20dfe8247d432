import { pb } from '#pb';
import {
  MOST_POINTS,
  NO_NEXT_TURN,
  pointsFor,
  SIDE_SIZE,
  STAR_KIND,
  type StarredStage,
  starConditionsOf,
} from '#rules/battle';
import type { Pair } from '../core/tables';
import type { RandomState } from '../scene/dice';
import { ENEMY, type Fighter, isAlive, isUnder, monsterFighter, OWN } from '../scene/fighter';
import { type BattleSetup, oppositionOf } from '../scene/kinds';
import { EFFECT, skillRow } from '../scene/tables';
import { beginTurn, buffsOf, rolePosOf, useSkill } from './changes';

const OPENING_POINTS = 4;
/** Action points that a side gains at the start of each of its fighters' turns. */
const POINTS_A_TURN = 2;

/** A battle that waits for the player to choose a skill. It is saved with the player, so it holds only JSON data. */
export interface Fight extends RandomState {
  uid: number;
  opposition: BattleSetup;
  conditions: Pair[];
  /** All fighters of this wave in the order of their turns, including the defeated ones. */
  order: Fighter[];
  turn: number;
  wave: number;
  /** The round within this wave; `totalRounds` counts the rounds of all waves. */
  round: number;
  totalRounds: number;
  /** Action points of each side. */
  points: Record<number, number>;
}

export const moverOf = ({ order, turn }: Fight): Fighter => order[turn];

export const canPay = (fight: Fight, skillId: number): boolean =>
  fight.points[moverOf(fight).team] >= pointsFor(skillRow(skillId));

const stands = ({ order }: Fight, side: number) => order.some((each) => each.team === side && isAlive(each));

/**
 * Whether one side is defeated or the rounds are used up. After `play` this means that the battle is over, since `play`
 * starts the next wave itself.
 */
export const isWaveOver = (fight: Fight): boolean =>
  !stands(fight, OWN) || !stands(fight, ENEMY) || fight.round > fight.opposition.rounds;

export const isWon = (fight: Fight): boolean => !stands(fight, ENEMY);

export function newFight(uid: number, stage: StarredStage, team: Fighter[], dice: RandomState): Fight {
  const fight: Fight = {
    ...dice,
    uid,
    opposition: oppositionOf(stage),
    conditions: starConditionsOf(stage),
    order: team,
    turn: 0,
    wave: 0,
    round: 0,
    totalRounds: 0,
    points: { [OWN]: OPENING_POINTS },
  };
  beginWave(fight);
  return fight;
}

/**
 * Starts the next wave. The player's side begins, and keeps its hit points, buffs and action points. Then the sides
 * alternate.
 */
function beginWave(fight: Fight): void {
  const { waves, level } = fight.opposition;
  const own = fight.order.filter(({ team }) => team === OWN);
  const enemies = waves[fight.wave].slice(0, SIDE_SIZE).map(({ v1 }, i) => monsterFighter(v1, i + 1, level));
  fight.order = [...own, ...enemies].sort((a, b) => a.position - b.position);
  fight.turn = fight.order.findIndex((each) => each.team === OWN && isAlive(each));
  fight.wave += 1;
  fight.round = 1;
  fight.totalRounds += 1;
  fight.points[ENEMY] = 0;
  gainPoints(fight);
}

function gainPoints(fight: Fight): void {
  const { team } = moverOf(fight);
  fight.points[team] = Math.min(MOST_POINTS, fight.points[team] + POINTS_A_TURN);
}

export const waveOf = ({ order, points, turn, wave, uid }: Fight) => ({
  roleList: order.map(
    (each) =>
      new pb.BattleRoleInfo({
        rolePos: rolePosOf(each),
        roleId: each.id,
        blood: each.hp,
        buffList: buffsOf(each),
      }),
  ),
  actionValue: points[OWN],
  curIdx: turn,
  curRound: wave,
  firstUid: uid,
});

/**
 * Returns which of the stage's conditions for a star are still met, as one bit for each. The first condition has the
 * highest bit.
 */
export function starsOf({ conditions, order, totalRounds }: Fight): number {
  const fallen = order.filter((each) => each.team === OWN && !isAlive(each)).length;
  const holds = ({ v1: kind, v2: limit }: Pair) => {
    if (kind === STAR_KIND.WITHIN_ROUNDS) return totalRounds <= limit;
    return kind === STAR_KIND.FEWER_FALLEN ? fallen < limit : true;
  };
  return conditions.reduce((bits, condition) => 2 * bits + Number(holds(condition)), 0);
}

/** Moves on to the next fighter who can act. Skips fighters who are stunned, or defeated by their buffs. */
function passTurn(fight: Fight) {
  const passed: pb.DiffRoleEntry[] = [];
  while (!isWaveOver(fight)) {
    fight.turn = (fight.turn + 1) % fight.order.length;
    if (fight.turn === 0) {
      fight.round += 1;
      fight.totalRounds += 1;
    }
    const next = moverOf(fight);
    if (!isAlive(next) || isWaveOver(fight)) continue;
    const worked = beginTurn(next);
    if (isAlive(next) && !isUnder(next, EFFECT.STUN)) {
      gainPoints(fight);
      return {
        passed,
        nextRoleIdx: fight.turn,
        actionValue: fight.points[next.team],
        nextdiffRoleInfo: worked,
      };
    }
    passed.push(...worked);
  }
  return { passed, nextRoleIdx: NO_NEXT_TURN };
}

function act(fight: Fight, skillId: number): pb.sc_battle_sync_attack {
  const [roleIdx, mover, skill] = [fight.turn, moverOf(fight), skillRow(skillId)];
  fight.points[mover.team] -= pointsFor(skill);
  const done = useSkill(fight, mover, skill, fight.order);
  const { passed, ...next } = passTurn(fight);
  const diffRoleList = [...done, ...passed];
  return new pb.sc_battle_sync_attack({ roleIdx, skillId, diffRoleList, star: starsOf(fight), ...next });
}

/**
 * Plays the player's skill, and the enemies' turns until the player can act again or the battle ends. Returns the
 * messages for the client.
 */
export function play(fight: Fight, skillId: number): (pb.sc_battle_sync_attack | pb.sc_battle_enter_level)[] {
  const steps = [act(fight, skillId)];
  while (!isWaveOver(fight) && moverOf(fight).team === ENEMY) {
    const strongest = moverOf(fight).skills.findLast((id) => canPay(fight, id))!;
    steps.push(act(fight, strongest));
  }
  if (!isWon(fight) || fight.wave === fight.opposition.waves.length) return steps;
  beginWave(fight);
  return [...steps, new pb.sc_battle_enter_level(waveOf(fight))];
}
