/*
 * Turns draw results into display data and tells which prizes are special. It all rests on the
 * `godTree` table, where a row gives the prize type and the player's sex picks one of two item
 * columns. `parseReward` builds the `RewardInfo` that the predicates read, while `poolOfTree`
 * walks the whole table to collect what can be drawn.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RewardDetailInfo } from '#clientCore/data/RewardDetailInfo';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { PRIZE, TREE_DRAW } from '#rules/spiritTree';

declare module '#core/xls/xls' {
  interface Tables {
    godTree: {
      id: number;
      module: number;
      type: number;
      item: xls.pair;
      itemMale: xls.pair;
      repeatReward: xls.pair;
    };
  }
}

const FEMALE = 1;

const toItem = ({ v1: id, v2: num }: xls.pair) => ({
  id,
  num,
  name: ItemsInfo.getItemName(id),
  iconUrl: ItemsInfo.getItemIconUrl(id),
});
const itemOf = (row: xls.Row<'godTree'>) => (LocalInfo.sex === FEMALE ? row.item : row.itemMale);

export interface RewardInfo {
  godTreeType: number;
  reward: ReturnType<typeof toItem>;
  /** What a repeat was turned into. */
  decomp?: ReturnType<typeof toItem>;
}

export function parseReward({ id, flag }: pb.GodTree): RewardInfo | undefined {
  const row = xls.get('godTree').get(id);
  // An id without a row gives a notice and undefined, so callers must handle a missing prize.
  if (!row) {
    alert.showSmall(`id:${id}在godTree表中找不到`);
    return undefined;
  }
  // A `flag` of 1 marks a repeat. `reward` still holds the item drawn and `decomp` what it became,
  // so a panel can name both.
  const decomp = flag === 1 ? toItem(row.repeatReward) : undefined;
  return { godTreeType: row.type, reward: toItem(itemOf(row)), decomp };
}

export const isFairy = ({ godTreeType }: RewardInfo) =>
  godTreeType === PRIZE.FAIRY || godTreeType === PRIZE.KING;
/**
 * A repeat of clothes carries `decomp` and is not new. `isFairy` has no such test, so a repeated
 * fairy still counts as one.
 */
export const isNewClothing = ({ godTreeType, decomp }: RewardInfo) =>
  godTreeType === PRIZE.CLOTHES && !decomp;

/** All that the tree can give, each item once. */
export function poolOfTree(): RewardDetailInfo {
  const pool = new RewardDetailInfo();
  for (const row of xls.get('godTree').getValues()) {
    const list = pool.rewardArr[row.type];
    const id = itemOf(row).v1;
    // Rows of other modules are skipped, and so are types for which `rewardArr` has no list.
    if (row.module === TREE_DRAW && list && !list.includes(id)) list.push(id);
  }
  return pool;
}
