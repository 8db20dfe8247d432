// Numbers of the sexes, as in accounts and tables.
export const FEMALE = 1;
export const MALE = 2;
export type Sex = typeof FEMALE | typeof MALE;

/** Whether something is for players of this sex. Sex 0 means for everybody. */
export const isForSex = (thing: { sex: number }, sex: number): boolean =>
  thing.sex === 0 || thing.sex === sex;
