import * as net from '#core/net/net';
import { pb } from '#pb';
import { IN_PACKAGE } from '#rules/map';
import type { MapItemInfo } from './MapItemInfo';

/**
 * Gives the reply about an item of the own home. What fails may have been done all the same, now or by an earlier
 * request whose reply was lost: so the item's record is brought up to date first. A flower that is gone counts as packed.
 */
export function upToDate<Reply>(item: MapItemInfo, reply: Promise<Reply>): Promise<Reply> {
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

/** Collects from an item of the own home, or tends it: `opt` is one of `ITEM_OPT`. */
export function workOn(item: MapItemInfo, opt: number): Promise<pb.sc_map_build_produce_opt> {
  const itemInfo = [item.createOptInfo(opt)];
  return upToDate(item, net.sendAndWait(new pb.cs_map_build_produce_opt({ itemInfo })));
}
