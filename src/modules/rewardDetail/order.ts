/** The categories of rewards, as indexes in `RewardDetailInfo.rewardArr`. */
export const CATEGORY = { FAIRY: 1, FAIRY_KING: 2, CLOTH: 3, OTHER: 4, ROLE: 5 } as const;

const { FAIRY, FAIRY_KING, CLOTH, OTHER, ROLE } = CATEGORY;

/** The categories that have rewards, in the order of their tabs. */
export function tabsOf(rewards: readonly (readonly number[])[]): number[] {
  return [FAIRY, FAIRY_KING, CLOTH, ROLE, OTHER].filter((category) => rewards[category].length > 0);
}

interface Piece {
  suitId: number;
  quality: number;
}

/** Groups the pieces by suit. Suits of high quality come first. Among equal ones, the order is reversed. */
export function bySuit<Each extends Piece>(pieces: readonly Each[]): Each[][] {
  const suits = [...new Set(pieces.map(({ suitId }) => suitId))];
  return suits
    .map((suit) => pieces.filter(({ suitId }) => suitId === suit))
    .reverse()
    .sort(([one], [other]) => other.quality - one.quality);
}
