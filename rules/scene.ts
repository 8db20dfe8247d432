// Numbers in the messages of battles in waves.

/** Reasons why the client ends a wave: it has shown the whole wave, the player leaves, or the player skips the wave. */
export const FinishType = { OVER: 1, BACK: 2, JUMP: 3 } as const;

export const FinishResult = { LEFT: 0, NEXT_WAVE: 1, LOST: 2, CLEARED: 3, GIVEN_UP: 4 } as const;

/** Result of a skill for one target. */
export const EffectType = { NONE: 0, DAMAGE: 1, CURE: 2, MISS: 3 } as const;

/** Changes that a buff makes to a fighter, as the client shows them. */
export const BuffType = {
  DAMAGE: 1,
  CURE: 2,
  SHIELD: 3,
  ADD_ANGER: 4,
  MINUS_ANGER: 5,
  MAX_HP_CHANGE: 6,
} as const;

/** Kinds of battles, by the feature that they belong to. */
export const BATTLE_KIND = { STORY: 1, CHRONICLE: 2, TRIAL: 3, DATE: 4, VAULT: 5 } as const;
