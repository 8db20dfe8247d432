import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RewardDetailInfo } from '#clientCore/data/RewardDetailInfo';
import { isFemale } from '#clientCore/data/rewardsOf';
import * as xls from '#core/xls/xls';
import { PRIZE, REPEATED } from '#rules/prize';

/** Result of a draw, as sent by the server. */
export interface Draw {
  /** Id of a row in the table godTree. */
  id: number;
  flag: number;
}

interface ItemInfo {
  id: number;
  name: string;
  num: number;
}

export interface RewardInfo {
  godTreeType: number;
  reward: ItemInfo;
  /** Replacement for a prize that the player already has. */
  decomp?: ItemInfo;
}

const toItem = ({ v1: id, v2: num }: xls.pair): ItemInfo => ({ id, num, name: ItemsInfo.getItemName(id) });
const itemOf = (row: xls.Row<'godTree'>) => (isFemale() ? row.item : row.itemMale);

/** Looks up a drawn prize. If the table lacks it, shows a message and returns undefined. */
export function parseReward({ id, flag }: Draw): RewardInfo | undefined {
  const row = xls.get('godTree').get(id);
  if (!row) {
    alert.showSmall(`id:${id}在godTree表中找不到`);
    return undefined;
  }
  const decomp = flag === REPEATED ? toItem(row.repeatReward) : undefined;
  return { godTreeType: row.type, reward: toItem(itemOf(row)), decomp };
}

export const isFairy = ({ godTreeType }: RewardInfo): boolean =>
  godTreeType === PRIZE.FAIRY || godTreeType === PRIZE.KING;

export const isNewClothing = ({ reward, decomp }: RewardInfo): boolean =>
  !decomp && xls.get('itemCloth').has(reward.id);

/** Lists all prizes that can be drawn from a pool, each item once. */
export function previewOf(pool: number): RewardDetailInfo {
  const preview = new RewardDetailInfo();
  const listed = new Set<number>();
  for (const row of xls.get('godTree').getValues()) {
    const id = itemOf(row).v1;
    if (row.module !== pool || listed.has(id)) continue;
    listed.add(id);
    preview.rewardArr[row.type]?.push(id);
  }
  return preview;
}
