/** The clips that every fighter's skeleton has. It also has an attack clip for each of its skills. */
export const FighterAni = { Idle: 'idle', Hurt: 'hurt', Dead: 'dead', Move: 'move', Start: 'start' } as const;

export const attackOf = (skillId: number): string => `attack${skillId}`;

export const FighterLabel = {
  /** The label at which an attack stops for its cut-in. */
  CUT_IN: 'cutIn',
  /** The label at which the targets of an attack react. */
  COM: 'complete',
  /** The label at which a hit effect reaches its target. */
  HIT: 'hit',
} as const;
