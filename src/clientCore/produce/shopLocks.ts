import { LocalInfo } from '#clientCore/data/LocalInfo';
import type * as xls from '#core/xls/xls';
import { fallsShort, UNLOCK_KIND } from '#rules/shop';

export const isUnmet = (condition: xls.pair) => fallsShort(condition, LocalInfo.userLv, LocalInfo.treeLv);

/** Returns the reason why a row of the plant shop cannot be bought yet, or an empty text if it can. */
export function parseUnlockInfo(condition: xls.pair | undefined): string {
  if (!condition || !isUnmet(condition)) return '';
  return `${condition.v1 === UNLOCK_KIND.PLAYER ? '角色等级达到' : '精灵树等级'}${condition.v2}`;
}
