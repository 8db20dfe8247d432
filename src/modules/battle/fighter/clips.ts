/** The clips of a fighter's skeleton, beside an attack for each of its skills. */
export const FighterAni = { Idle: 'idle', Hurt: 'hurt', Dead: 'dead', Move: 'move', Start: 'start' } as const;

export const attackOf = (skillId: number): string => `attack${skillId}`;

export const FighterLabel = {
  /** Where an attack stops for its cut-in. */
  CUT_IN: 'cutIn',
  /** Where the targets of an attack react. */
  COM: 'complete',
  /** Where a hit effect strikes. */
  HIT: 'hit',
} as const;
