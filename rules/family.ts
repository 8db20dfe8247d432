import type { Row } from './tables';

/** The posts in a family; a lower number ranks higher. */
export const FamlyPost = { SHAIKH: 1, VICE_SHAIKH: 2, ELDER: 3, ELITE: 4, MEMBER: 5 } as const;

/** Rights of a post in the family, with their columns in `familyPosition`. */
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

/** The currency that members earn by working for their family. */
export const CONTRIBUTION = 9900010;

/** The red point of a member who may donate. */
export const CAN_DONATE = 801;

export type FamilyLevelRow = Row<'manageBuildingUpdate'>;

/** The level that donations have brought a building to, 0 for one that has no levels. */
export function familyBuildingLevel(rows: readonly FamilyLevelRow[], donated: number): number {
  const current = rows.find(({ item }) => item[0].v2 > donated) ?? rows.at(-1);
  return current?.level ?? 0;
}

/** Number of entries on one page of a list of families, members or applicants. */
export const PAGE_SIZE = 10;

/** The ids of the emblems or of the boards, from the first and the last. */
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

/** How often more a day a VIP may donate. */
export const vipDonations = (vipLevel: number) => Math.ceil(vipLevel / 4);

/** Kinds of news about a member or an applicant in `sc_family_member_notify`. */
export const MEMBER_NEWS = { JOINED: 1, EXPELLED: 2, NEW_POST: 3, REFUSED: 4 } as const;

/** Codes in requests: players apply to a family or leave it, and its leaders accept, refuse or expel players. */
export const APPLY = 0;
export const LEAVE = 2;
export const MemberOpt = { ACCEPT: 1, REFUSE: 2, ACCEPT_ALL: 3, REFUSE_ALL: 4, EXPEL: 5 } as const;

/** The red point of an invitation. */
export const INVITED = 802;
