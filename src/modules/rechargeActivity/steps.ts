import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { redPointOf } from '#rules/rechargeActivity';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    RECHARGE_ACTIVITY_GET_REWARD: [];
  }
}

/**
 * A reward of an activity, and its condition. Its place among the activity's steps, not its `packageID`, decides which
 * bit stores the claim.
 */
export type Step = xls.Row<'rechargeActivity'>;

/** The player's payments, spending and claims. */
export type RechargeInfo = pb.sc_get_activity_gift_bag_info;
export type RechargeCount = Exclude<keyof RechargeInfo, 'paidInPetals'>;

export const stepsOf = (activity: number): Step[] =>
  xls
    .get('rechargeActivity')
    .getValues()
    .filter(({ type }) => type === activity);

/** Claims a reward. The window may have closed before the reply, so it learns of the claim by an event. */
export async function getReward({ type, packageID: giftId }: Step): Promise<void> {
  const { item } = await net.sendAndWait(new pb.cs_get_activity_gift_pay_reward({ type, giftId }));
  alert.showReward(GoodsInfo.createArray(item), '恭喜获得');
  EventManager.event('RECHARGE_ACTIVITY_GET_REWARD');
  void RedPoint.reqRedPointRefresh(redPointOf(type));
}
