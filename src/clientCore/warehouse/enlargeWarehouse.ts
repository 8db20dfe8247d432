import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pb } from '#pb';

/**
 * Uses `itemNum` expansion tickets to enlarge the warehouse. If `itemNum` is 0, buys the next level instead, and pays
 * at most `leaves` (a currency).
 */
export async function enlargeWarehouse(itemNum: number, leaves?: number): Promise<void> {
  const request = new pb.cs_mts_warehouse_capacity({ itemNum, leaves });
  setWarehouseSize(await net.sendAndWait(request));
}

export function setWarehouseSize({
  size,
  pkglvl,
}: Pick<pb.sc_mts_warehouse_capacity, 'size' | 'pkglvl'>): void {
  LocalInfo.pkgSize = size;
  LocalInfo.pkglvl = pkglvl;
  EventManager.event(globalEvent.BACKPACK_UPGRADE);
}
