import type { BattleColumns } from '#rules/tables/adventure';
import { Registry } from '../core/Registry';
import type { Pair } from '../core/tables';
import type { Player, World } from '../core/World';
import type { Item } from '../item';
import type { Dice } from './dice';
import type { Wave } from './Wave';

/** What a battle is fought against. */
export interface Opposition {
  /** {monster, position} for each wave. */
  waves: Pair[][];
  /** The monsters' level; 0 leaves each its own. */
  level: number;
  /** Of each wave. */
  rounds: number;
  /** Whether it is a win, not a loss, to be standing when the rounds run out. */
  isEndurance: boolean;
  canSkip: boolean;
  /** Spirit to begin with, beyond the usual. */
  anima: number;
}

export interface BattleKind {
  /** Refuses a stage that the player cannot fight now, else takes what a try costs. */
  enter(world: World, player: Player, stageId: number, dice: Dice): Opposition;
  /** Notes the win and tells its rewards, which the caller hands over. `last` is the wave that ended it. */
  win(world: World, player: Player, stageId: number, last: Wave): Item[];
}

/** Dates have no `anima`. */
export type FoughtRow = BattleColumns & { anima?: number };

export function oppositionOf(stage: FoughtRow): Opposition {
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

/** A feature with stages of its own says here how they are entered and won. */
export function offerBattles(kind: number, rules: BattleKind): void {
  kinds.set(kind, rules);
}

export const battleKind = (kind: number): BattleKind | undefined => kinds.get(kind);
