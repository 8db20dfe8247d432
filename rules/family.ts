import type { Row } from './tables';

/** The posts in a family; a lower number ranks higher. */
export const FamlyPost = { SHAIKH: 1, VICE_SHAIKH: 2, ELDER: 3, ELITE: 4, MEMBER: 5 } as const;

/** Rights of a family's members. The values are columns of the table `familyPosition`. */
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

/** Ids of the buildings that every family has. The level of the tree is also the level of the family. */
export const BaseBuild = { TREE: 499995, GARDEN: 499996, SHOP: 499997, TAILOR: 499998 } as const;

/** The currency that members earn by working for their family. */
export const CONTRIBUTION = 9900010;

/** Id of the red point for members who have not donated today. */
export const CAN_DONATE = 801;

export type FamilyLevelRow = Row<'manageBuildingUpdate'>;

/**
 * Returns the level of a building, or 0 if it has no levels. `donated` is the building's experience, which comes from
 * donations.
 */
export function familyBuildingLevel(rows: readonly FamilyLevelRow[], donated: number): number {
  const current = rows.find(({ item }) => item[0].v2 > donated) ?? rows.at(-1);
  return current?.level ?? 0;
}

/** Number of entries on one page of a list of families, members or applicants. */
export const PAGE_SIZE = 10;

/** Returns all ids from `v1` to `v2`, for example those of all emblems. */
export const idsWithin = ({ v1, v2 }: { v1: number; v2: number }) =>
  Array.from({ length: v2 - v1 + 1 }, (_, index) => v1 + index);

export interface MissingGood {
  id: number;
  num: number;
}

/** Goods that a player still needs for an order. */
export function missingGoods(
  goods: readonly { itemId: number; need: number }[],
  owned: (id: number) => number,
): MissingGood[] {
  return goods.map(({ itemId: id, need }) => ({ id, num: need - owned(id) })).filter(({ num }) => num > 0);
}

export const leavesFor = (missing: readonly MissingGood[], priceOf: (id: number) => number) =>
  missing.reduce((sum, { id, num }) => sum + priceOf(id) * num, 0);

/** Returns how many additional donations a day a VIP level allows. */
export const vipDonations = (vipLevel: number) => Math.ceil(vipLevel / 4);

/** Kinds of news about a member or an applicant in `sc_family_member_notify`. */
export const MEMBER_NEWS = { JOINED: 1, EXPELLED: 2, NEW_POST: 3, REFUSED: 4 } as const;

/** Value of `opt` in `cs_family_apply_operation` to apply to a family. */
export const APPLY = 0;
/** Value of `opt` in `cs_family_apply_operation` to leave the family. */
export const LEAVE = 2;
/** Actions of a family's leaders on applicants and members. */
export const MemberOpt = { ACCEPT: 1, REFUSE: 2, ACCEPT_ALL: 3, REFUSE_ALL: 4, EXPEL: 5 } as const;

/** Id of the red point for invitations to a family. */
export const INVITED = 802;
