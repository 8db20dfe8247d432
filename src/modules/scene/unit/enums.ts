/** The clips of the fighters' skeletons. */
export const ActionEnum = {
  DEAD: 'dead',
  HURT: 'hurt',
  IDLE: 'idle',
  MOVE: 'move',
  ATTACK_1: 'attack1',
  ATTACK_2: 'attack2',
  CHEER: 'start',
} as const;
export type ActionEnum = (typeof ActionEnum)[keyof typeof ActionEnum];

/** Labels in the clips of effects. */
export const EventEnum = { COMPLETE: 'complete', HIT: 'hit' } as const;

export const CampEnum = { MY: 0, MONSTER: 1 } as const;
export type CampEnum = (typeof CampEnum)[keyof typeof CampEnum];
