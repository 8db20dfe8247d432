/*
 * Turns a slot's condition pair into an open flag and a text for the player. `v1` picks the kind
 * of condition, and `v2` is its value: an item id, a level, a stage id or a number of friends.
 * `isSlotOpen` decides from the player's current data, while `DEMANDS` only supplies the wording.
 */
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { STAGE_STATU } from '#clientCore/adventure/StageInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FriendManager } from '#clientCore/friends/FriendManager';
import * as xls from '#core/xls/xls';
import { isSlotOpen, LOOK_CONDITION } from '#rules/clothSave';

const DEMANDS: Record<number, ((value: number) => string) | undefined> = {
  [LOOK_CONDITION.ITEM]: (id) => `拥有${ItemsInfo.getItemName(id)}`,
  [LOOK_CONDITION.VIP]: (level) => `vip等级${level}`,
  [LOOK_CONDITION.LEVEL]: (level) => `角色等级${level}`,
  [LOOK_CONDITION.STAGE]: (id) => `通过主线关卡${xls.get('stageBase').get(id)?.stageTitle ?? ''}`,
  [LOOK_CONDITION.FRIENDS]: (count) => `好友人数${count}`,
};

/**
 * A stage without info counts as not passed. Any state other than `NO_COMPLETE` counts as passed.
 */
function hasPassed(stageId: number): boolean {
  const stage = AdventureManager.instance.getOneStageInfo(stageId);
  return stage !== undefined && stage.state !== STAGE_STATU.NO_COMPLETE;
}

/** Whether a slot for looks is open now, and the text of its condition. */
export function getUnlockCondition(condition: xls.pair): { unlocked: boolean; txt: string } {
  const unlocked = isSlotOpen(condition, {
    level: LocalInfo.userLv,
    vipLevel: LocalInfo.vipLv,
    friends: FriendManager.instance.friendNum,
    owns: (id) => ItemsInfo.getItemNum(id) > 0,
    hasPassed,
  });
  // A kind without an entry in `DEMANDS` gives an empty text. This does not affect `unlocked`.
  return { unlocked, txt: DEMANDS[condition.v1]?.(condition.v2) ?? '' };
}
