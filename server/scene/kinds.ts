import type { BattleColumns } from '#rules/tables/adventure';
import { Registry } from '../core/Registry';
import type { Pair } from '../core/tables';
import type { Player, World } from '../core/World';
import type { Item } from '../item';
import type { RandomState } from './dice';
import type { Wave } from './Wave';

/** The enemies and limits of a battle. */
export interface BattleSetup {
  /** Pairs of {monster id, position} for each wave. */
  waves: Pair[][];
  /** Level of all monsters. With 0, each monster has its own level. */
  level: number;
  /** Maximum number of rounds in each wave. */
  rounds: number;
  /** Whether the player wins if enemies are still alive after the last round. Otherwise, that is a loss. */
  isEndurance: boolean;
  canSkip: boolean;
  /** Extra points for prayers at the start of the battle. */
  anima: number;
}

export interface BattleKind {
  /**
   * Takes the price of one battle from the player and returns the enemies. Throws if the player cannot fight this
   * stage now.
   */
  enter(world: World, player: Player, stageId: number, dice: RandomState): BattleSetup;
  /**
   * Records the win and returns its rewards, which the caller gives to the player. `last` is the last wave of the
   * battle.
   */
  win(world: World, player: Player, stageId: number, last: Wave): Item[];
}

/** Table row of a stage with a battle. Stages of dates have no `anima`. */
export type FoughtRow = BattleColumns & { anima?: number };

export function oppositionOf(stage: FoughtRow): BattleSetup {
  return {
    waves: [stage.wave1, stage.wave2, stage.wave3].filter((wave) => wave.length > 0),
    level: stage.monsterLv,
    rounds: stage.showRound,
    isEndurance: false,
    canSkip: stage.jump === 1,
    anima: stage.anima ?? 0,
  };
}

const kinds = new Registry<number, BattleKind>('kind of battle');

/** Registers the rules for one kind of battle. Call it while the module loads. */
export function registerBattles(kind: number, rules: BattleKind): void {
  kinds.set(kind, rules);
}

export const battleKind = (kind: number): BattleKind | undefined => kinds.get(kind);
