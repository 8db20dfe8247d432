import * as net from '#core/net/net';
import { pb } from '#pb';
import { IN_PACKAGE } from '#rules/map';
import type { MapItemInfo } from './MapItemInfo';

/**
 * Waits for the reply to a request about an item in the player's home. If the request fails, reloads the item's record
 * before rejecting, because an earlier request with a lost reply may have changed the item. If the server no longer has
 * the item, the record is marked as in the package.
 */
export function refreshIfFailed<Reply>(item: MapItemInfo, reply: Promise<Reply>): Promise<Reply> {
  return reply.catch(async (failure) => {
    await lookUp(item).catch(() => {});
    throw failure;
  });
}

async function lookUp(item: MapItemInfo): Promise<void> {
  const { builds } = await net.sendAndWait(new pb.cs_map_build_opt(), true);
  const build = builds.find(({ getTime }) => getTime === item.getTime);
  item.refreshItemInfo(build ?? new pb.Build({ ...item.buildInfo, whereIs: IN_PACKAGE }));
}

/**
 * Collects the products of an item in the player's home, or waters, fertilises or weeds it. `opt` is one of `ITEM_OPT`.
 */
export function collectOrTend(item: MapItemInfo, opt: number): Promise<pb.sc_map_build_produce_opt> {
  const itemInfo = [item.createOptInfo(opt)];
  return refreshIfFailed(item, net.sendAndWait(new pb.cs_map_build_produce_opt({ itemInfo })));
}
