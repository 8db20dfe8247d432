/** The posts in a family; a lower number ranks higher. */
export const FamlyPost = { SHAIKH: 1, VICE_SHAIKH: 2, ELDER: 3, ELITE: 4, MEMBER: 5 } as const;

/** What a post may do, by the columns of `familyPosition`. */
export const FamilyAuthority = {
  NOMINATE: 'nominate',
  APPROVE: 'approve',
  DISMISS: 'dismiss',
  LEAVE: 'leave',
  CHANGESTATEMENT: 'changeStatement',
  CHANGEBADGE: 'changeBadge',
  ARRANGEMENT: 'arrangement',
  UNLOCK: 'unlock',
} as const;
export type Authority = (typeof FamilyAuthority)[keyof typeof FamilyAuthority];

/** The buildings that every family has. The tree's level is the family's. */
export const BaseBuild = { TREE: 499995, GARDEN: 499996, SHOP: 499997, TAILOR: 499998 } as const;

export interface FamilyLevelRow {
  level: number;
  /** The second number of the first pair is the experience at which the level ends. */
  item: readonly { v2: number }[];
}

/** The level that donations have brought a building to, 0 for one that has no levels. */
export function familyBuildingLevel(rows: readonly FamilyLevelRow[], donated: number): number {
  const current = rows.find(({ item }) => item[0].v2 > donated) ?? rows.at(-1);
  return current?.level ?? 0;
}
