import type { pb } from '#pb';
import { FinishResult } from '#rules/scene';
import { GameError } from '../core/GameError';
import type { RandomState } from './dice';
import { ENEMY, type Fighter, monsterFighter, OWN } from './fighter';
import type { BattleSetup } from './kinds';
import { combatRules } from './tables';
import { type Action, type BattleState, type Orders, Wave } from './Wave';

export const OUT_OF_STEP = 1207000;

/** A battle of several waves. Plain data, because it is saved with the player. */
export interface WaveBattle {
  opposition: BattleSetup;
  /** Number of waves that have begun so far. */
  wave: number;
  /** State at the start of the running wave. Between waves, the state at the end of the last one. */
  field: BattleState;
  /** The player's orders in the running wave. Null between waves. */
  orders: Orders | null;
  isAuto: boolean;
}

/**
 * A point in a wave, as the client reports it: a fighter's turn, and the number of prayers directly before or after
 * this turn that the client has already begun to show (`showMagic`).
 */
interface Moment {
  curRound: number;
  actIdx: number;
  showMagic: number;
}

/** Creates a battle. The first fighter in `team` must be the player's own figure. */
export function newWaveBattle(
  opposition: BattleSetup,
  team: Fighter[],
  prayers: number[],
  dice: RandomState,
): WaveBattle {
  const field = {
    luck: dice.luck,
    fighters: team,
    anima: combatRules().reikiOrig + opposition.anima,
    prayers: prayers.map((skillId) => ({ skillId, round: 0 })),
  };
  return { opposition, wave: 0, field, orders: null, isAuto: false };
}

/** Starts the next wave, unless one is running. */
export function beginWave(battle: WaveBattle): void {
  if (battle.orders) return;
  const { waves, level } = battle.opposition;
  battle.field.fighters.push(...waves[battle.wave].map(({ v1, v2 }) => monsterFighter(v1, v2, level)));
  battle.wave += 1;
  battle.orders = { casts: [], autos: [{ at: 0, isOn: battle.isAuto }] };
}

function ordersOf({ orders }: WaveBattle): Orders {
  if (!orders) throw new GameError(OUT_OF_STEP);
  return orders;
}

const fight = (battle: WaveBattle, orders = ordersOf(battle)) =>
  new Wave(battle.field, battle.opposition.rounds, orders);

export const resultsOf = (battle: WaveBattle): pb.attack_result[] =>
  fight(battle).actions.map(({ result }) => result);

/**
 * Simulates the wave again with new orders, and returns its actions from index `from` on. Throws without changing
 * anything if an order is impossible. Orders after the end of the wave are dropped.
 */
function replay(battle: WaveBattle, from: number, { casts, autos }: Orders): pb.attack_result[] {
  const { actions } = fight(battle, { casts, autos });
  const isInTime = ({ at }: { at: number }) => at < actions.length;
  battle.orders = { casts: casts.filter(isInTime), autos: autos.filter(isInTime) };
  return actions.slice(from).map(({ result }) => result);
}

/** Indices of the actions in a turn: first the prayers before it, then the turn itself. */
function turnAt(actions: Action[], team: number, { curRound, actIdx }: Moment): number[] {
  const turn = actions.flatMap(({ round, result }, at) =>
    round === curRound && result.team === team && result.roleIdx === actIdx ? [at] : [],
  );
  if (turn.length === 0) throw new GameError(OUT_OF_STEP);
  return turn;
}

/**
 * Casts a prayer before a turn, after other prayers that the player has cast there. Returns the actions that the
 * client has not shown yet.
 */
export function pray(battle: WaveBattle, skillId: number, before: Moment): pb.attack_result[] {
  const { casts, autos } = ordersOf(battle);
  const from = turnAt(fight(battle).actions, OWN, before)[before.showMagic];
  if (from === undefined) throw new GameError(OUT_OF_STEP);
  let at = from;
  while (casts.some((cast) => cast.at === at)) at += 1;
  return replay(battle, from, { autos, casts: [...casts.filter((cast) => cast.at < at), { at, skillId }] });
}

/**
 * Switches automatic prayers on or off after a turn, or before the first turn if `team` is negative. Returns the
 * actions that the client has not shown yet.
 */
export function switchAuto(battle: WaveBattle, isOn: boolean, after: Moment & { team: number }) {
  let results: pb.attack_result[] = [];
  if (battle.orders && after.team !== 0) {
    const { casts, autos } = battle.orders;
    const turns = after.team < 0 ? 0 : turnAt(fight(battle).actions, after.team, after).at(-1)! + 1;
    const at = turns + after.showMagic;
    results = replay(battle, at, { casts, autos: [...autos.filter((auto) => auto.at < at), { at, isOn }] });
  }
  battle.isAuto = isOn;
  return results;
}

export function endWave(battle: WaveBattle): { result: number; last: Wave } {
  const last = fight(battle);
  const { waves, isEndurance } = battle.opposition;
  battle.field = last.field;
  battle.orders = null;
  if (!last.stands(OWN) || (last.stands(ENEMY) && !isEndurance)) return { result: FinishResult.LOST, last };
  return { result: battle.wave < waves.length ? FinishResult.NEXT_WAVE : FinishResult.CLEARED, last };
}

/** Fights all remaining waves at once. From the next wave on, prayers are cast automatically. */
export function skipToEnd(battle: WaveBattle): { result: number; last: Wave } {
  battle.isAuto = true;
  for (;;) {
    beginWave(battle);
    const end = endWave(battle);
    if (end.result !== FinishResult.NEXT_WAVE) return end;
  }
}
