import * as alert from '#clientCore/alert/alert';
import { showRareItems } from '#clientCore/alert/showRareItems';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { collectOrTend, refreshIfFailed } from '#clientCore/map/refreshIfFailed';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { ITEM_OPT, ON_MAP } from '#rules/map';
import { ProduceConstant } from './ProduceConstant';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** `getTime` identifies the building. */
    [globalEvent.PRODUCE_SPEED_UP_SUCC]: [getTime: number];
    [globalEvent.GET_ONE_PRODUCT_IN_MODULE]: [getTime: number];
  }
}

// Each reply updates the item of its own request, even if the screen shows another one by then.

/**
 * Starts a batch of `addNum` products. `leaves` is the price that the player has agreed to pay for missing materials.
 */
export async function startBatch(workshop: MapItemInfo, addNum: number, leaves: number): Promise<void> {
  const { getTime } = workshop;
  await change(workshop, new pb.cs_add_product_in_build({ getTime, addNum, leaves }));
  EventManager.event(ProduceConstant.START_PRODUCE);
}

export async function collectProduct(workshop: MapItemInfo): Promise<void> {
  const { getTime } = workshop;
  const reply = await change(workshop, new pb.cs_get_some_build_product({ getTime, num: 1 }));
  EventManager.event(ProduceConstant.GET_ONE_PRODUCED);
  EventManager.event(globalEvent.GET_ONE_PRODUCT_IN_MODULE, getTime);
  showRareItems(reply?.rareItems ?? []);
}

export async function harvestFlower(flower: MapItemInfo): Promise<void> {
  await collectOrTend(flower, ITEM_OPT.HARVEST).catch((failure) => {
    if (flower.putState === ON_MAP) throw failure;
  });
  EventManager.event(globalEvent.HARVEST_ONE_FLOWER, flower.id);
  MapItemsInfoManager.instance.removeHarvested(flower);
  EventManager.event(ProduceConstant.GET_ONE_PRODUCED);
}

/** Finishes the current product, or the whole growth of a flower. `starDust` is the most that it may cost. */
export async function finishNow(item: MapItemInfo, starDust: number): Promise<void> {
  const { getTime } = item;
  await change(item, new pb.cs_some_product_quick_finish({ getTime, starDust }));
  alert.showFWords('加速成功，快去收获产出吧！');
  EventManager.event(ProduceConstant.SHEEP_UP);
  EventManager.event(globalEvent.PRODUCE_SPEED_UP_SUCC, getTime);
}

export async function upgradeWorkshop(workshop: MapItemInfo): Promise<void> {
  const { getTime } = workshop;
  await change(workshop, new pb.cs_build_upgrade_level({ getTime }));
  MapItemsInfoManager.instance.getMapItemInMap(getTime)?.setPos();
}

/**
 * Sends a request and updates the item's record. Returns undefined if the reply was lost but the work has been done.
 */
async function change<Reply extends { build?: pb.Build | null }>(
  item: MapItemInfo,
  request: { readonly $reply?: Reply },
): Promise<Reply | undefined> {
  const reply = await replyOrChange(refreshIfFailed(item, net.sendAndWait(request)), () =>
    workOf(item.buildInfo),
  );
  if (reply) item.refreshItemInfo(reply.build!);
  return reply;
}

/** The data that a request changes: a workshop's level and queue, or the time when a flower began to grow. */
const workOf = (build: pb.Build | undefined) => [build?.attrs?.hAttrs, build?.attrs?.sAttrs?.beginTime];
