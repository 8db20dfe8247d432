import type { pb } from '#pb';
import { FinishResult } from '#rules/scene';
import { GameError } from '../core/GameError';
import type { Dice } from './dice';
import { ENEMY, type Fighter, monsterFighter, OWN } from './fighter';
import type { Opposition } from './kinds';
import { combatRules } from './tables';
import { type Action, type Field, type Orders, Wave } from './Wave';

export const OUT_OF_STEP = 1207000;

/** A battle from wave to wave, as plain data. */
export interface Course {
  opposition: Opposition;
  /** How many waves have come. */
  wave: number;
  /** As the running wave began; between waves, as the last one ended. */
  field: Field;
  /** Those of the running wave; none between waves. */
  orders: Orders | null;
  isAuto: boolean;
}

/** A fighter's turn, and how many prayers beside it the client has begun to show. */
interface Moment {
  curRound: number;
  actIdx: number;
  showMagic: number;
}

/** The team's first fighter is the player's own figure. */
export function newCourse(opposition: Opposition, team: Fighter[], prayers: number[], dice: Dice): Course {
  const field = {
    luck: dice.luck,
    fighters: team,
    anima: combatRules().reikiOrig + opposition.anima,
    prayers: prayers.map((skillId) => ({ skillId, round: 0 })),
  };
  return { opposition, wave: 0, field, orders: null, isAuto: false };
}

/** Brings on the next wave, unless one is running. */
export function beginWave(course: Course): void {
  if (course.orders) return;
  const { waves, level } = course.opposition;
  course.field.fighters.push(...waves[course.wave].map(({ v1, v2 }) => monsterFighter(v1, v2, level)));
  course.wave += 1;
  course.orders = { casts: [], autos: [{ at: 0, isOn: course.isAuto }] };
}

function ordersOf({ orders }: Course): Orders {
  if (!orders) throw new GameError(OUT_OF_STEP);
  return orders;
}

const fight = (course: Course, orders = ordersOf(course)) =>
  new Wave(course.field, course.opposition.rounds, orders);

export const resultsOf = (course: Course): pb.attack_result[] =>
  fight(course).actions.map(({ result }) => result);

/** Orders that cannot be followed are refused, and leave the wave as it was. Those for after its end are not kept. */
function rewind(course: Course, from: number, { casts, autos }: Orders): pb.attack_result[] {
  const { actions } = fight(course, { casts, autos });
  const isInTime = ({ at }: { at: number }) => at < actions.length;
  course.orders = { casts: casts.filter(isInTime), autos: autos.filter(isInTime) };
  return actions.slice(from).map(({ result }) => result);
}

/** The actions of a turn by their numbers: the prayers before it, then the turn itself. */
function turnAt(actions: Action[], team: number, { curRound, actIdx }: Moment): number[] {
  const turn = actions.flatMap(({ round, result }, at) =>
    round === curRound && result.team === team && result.roleIdx === actIdx ? [at] : [],
  );
  if (turn.length === 0) throw new GameError(OUT_OF_STEP);
  return turn;
}

/** Casts a prayer before a turn, behind those that the player has cast there already. Gives all not yet shown. */
export function pray(course: Course, skillId: number, before: Moment): pb.attack_result[] {
  const { casts, autos } = ordersOf(course);
  const from = turnAt(fight(course).actions, OWN, before)[before.showMagic];
  if (from === undefined) throw new GameError(OUT_OF_STEP);
  let at = from;
  while (casts.some((cast) => cast.at === at)) at += 1;
  return rewind(course, from, { autos, casts: [...casts.filter((cast) => cast.at < at), { at, skillId }] });
}

/** Switches after a turn, or before the first one when `team` is negative. Gives all not yet shown. */
export function switchAuto(course: Course, isOn: boolean, after: Moment & { team: number }) {
  let results: pb.attack_result[] = [];
  if (course.orders && after.team !== 0) {
    const { casts, autos } = course.orders;
    const turns = after.team < 0 ? 0 : turnAt(fight(course).actions, after.team, after).at(-1)! + 1;
    const at = turns + after.showMagic;
    results = rewind(course, at, { casts, autos: [...autos.filter((auto) => auto.at < at), { at, isOn }] });
  }
  course.isAuto = isOn;
  return results;
}

export function endWave(course: Course): { result: number; last: Wave } {
  const last = fight(course);
  const { waves, isEndurance } = course.opposition;
  course.field = last.field;
  course.orders = null;
  if (!last.stands(OWN) || (last.stands(ENEMY) && !isEndurance)) return { result: FinishResult.LOST, last };
  return { result: course.wave < waves.length ? FinishResult.NEXT_WAVE : FinishResult.CLEARED, last };
}

/** Fights all that is left; in the waves to come prayers are cast as they get ready. */
export function skipToEnd(course: Course): { result: number; last: Wave } {
  course.isAuto = true;
  for (;;) {
    beginWave(course);
    const end = endWave(course);
    if (end.result !== FinishResult.NEXT_WAVE) return end;
  }
}
