import type { pb } from '#pb';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    battle_attack_end: [];
    battle_fight_finish: [finish: pb.sc_battle_finish];
    battle_update_bout: [round: number];
    battle_update_wave: [wave: number];
    battle_update_anima: [anima: number];
    battle_update_pray_cd: [cools: pb.skill_cool[]];
    /** Fired when the actions of a wave have arrived. */
    battle_real_start: [];
  }
}

export interface Spot {
  x: number;
  y: number;
}

export const BattleConstant = {
  ONE_ATTACK_END: 'battle_attack_end',
  FIGHT_FINISH: 'battle_fight_finish',
  UPDATE_BOUT: 'battle_update_bout',
  UPDATE_WAVE: 'battle_update_wave',
  UPDATE_ANIMA: 'battle_update_anima',
  UPDATE_PRAY_CD: 'battle_update_pray_cd',

  // The fighters' places on a stage of the design's width. On a wider stage, each side keeps its distance from the edge
  // that is closer to it.
  myPoints: [
    { x: 444, y: 436 },
    { x: 491, y: 538 },
    { x: 432, y: 630 },
    { x: 251, y: 436 },
    { x: 281, y: 538 },
    { x: 183, y: 630 },
  ],
  otherPoints: [
    { x: 876, y: 426 },
    { x: 837, y: 529 },
    { x: 898, y: 622 },
    { x: 1071, y: 426 },
    { x: 1064, y: 543 },
    { x: 1148, y: 620 },
  ],
  /** Where fighters run to before they strike. */
  midPoint: { x: 664, y: 534 },
  /** The place of a prayer's effect, if the effect plays once for all targets. */
  prayPoint: { x: 968, y: 298 },
} as const;

/** The player's side in the server's records. */
export const OWN_TEAM = 1;

/** The kinds of floating numbers. */
export const AttackType = { DAMAGE: 1, CRIT: 2, MISS: 3, CURE: 5 } as const;
export type AttackType = (typeof AttackType)[keyof typeof AttackType];
