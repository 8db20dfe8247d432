import type { Row } from './tables';

export type Pattern = Row<'familyClothStore'>;

export interface SuitLock {
  text: string;
  /** Whether the player must complete an earlier suit first. */
  lacksSuit?: boolean;
}

/** Id of the red point for clothes that the player can make in the temple. */
export const TEMPLE_RED_POINT = 4601;

const HUT = { HUT_LEVEL: 1, PLAYER_LEVEL: 2 } as const;
const TEMPLE = { PLAYER_LEVEL: 1, SUIT: 2 } as const;

const levelText = (level: number) => `角色达到${level}级后解锁`;

/** Returns the first requirement of a suit in the tailor's hut that is not met, or undefined if all are met. */
export function hutLock({ openRequire }: Pattern, hutLevel: number, level: number): SuitLock | undefined {
  for (const { v1: kind, v2: needed } of openRequire) {
    if (kind === HUT.HUT_LEVEL && hutLevel < needed) return { text: `裁缝小铺${needed}级解锁` };
    if (kind === HUT.PLAYER_LEVEL && level < needed) return { text: levelText(needed) };
  }
  return undefined;
}

/**
 * Why a suit of the temple is locked, or undefined if it is open. The text names the level even if an earlier suit is
 * missing.
 */
export function templeLock(
  { openRequire }: Pattern,
  level: number,
  hasSuit: (suitId: number) => boolean,
): SuitLock | undefined {
  const needed = openRequire.find(({ v1 }) => v1 === TEMPLE.PLAYER_LEVEL)?.v2 ?? 1;
  const lacksSuit = openRequire.some(({ v1, v2 }) => v1 === TEMPLE.SUIT && !hasSuit(v2));
  return lacksSuit || level < needed ? { text: levelText(needed), lacksSuit } : undefined;
}
