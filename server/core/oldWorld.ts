/*
 * Converts a world that was kept in one JSON file into the three parts `players`, `shared` and
 * `records`. Players pass through with only two counters deleted. The tables inside the old shared
 * part are taken out and become records, and whatever is not taken out by name stays in `shared`
 * as it was.
 */
import { readFileSync, statSync } from 'node:fs';
import type { SavedWorld } from './World';

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** Reads a `world.json` of earlier versions and converts it to the present format. Returns undefined without a file. */
export function readOldWorld(file: string): SavedWorld | undefined {
  if (!statSync(file, { throwIfNoEntry: false })) return undefined;
  const { players, shared: all } = JSON.parse(readFileSync(file, 'utf8'));
  // Tests the players themselves too, because the loop below takes them apart. A missing `players`
  // still fails here: the empty object replaces it only in the spread.
  if (![players, all, ...Object.values(players ?? {})].every(isRecord)) throw new Error('it holds no world');
  // Deletes the old daily counters. They are stored separately now.
  for (const { friends, adventure } of Object.values<any>(players)) {
    delete friends?.claimed;
    delete adventure?.challenges;
  }

  const { sessions, accounts, aggregator, orders, named, chat, families, ...shared } = all;
  if (accounts) shared.accountNumbers = { next: accounts.next };
  if (families) shared.familyNumbers = { last: families.lastId };
  const allFamilies: { id: string; members: object }[] = families?.list ?? [];
  // An order `a7` of user `u1` for product `p2` becomes `u1 p2` → `a7` in `unpaidOrderIds`. If two
  // orders share such a pair, the later one stays.
  const unpaid = Object.entries<{ userID: string; productID: string }>(aggregator?.orders ?? {});
  const records = {
    sessions: sessions ?? {},
    accounts: accounts?.byNumber ?? {},
    channelNumbers: aggregator?.users ?? {},
    unpaidOrders: aggregator?.orders ?? {},
    unpaidOrderIds: Object.fromEntries(
      unpaid.map(([id, order]) => [`${order.userID} ${order.productID}`, id]),
    ),
    deliveredOrders: orders?.delivered ?? {},
    chosenNames: named?.names ?? {},
    chatLines: chat?.lines ?? {},
    families: Object.fromEntries(allFamilies.map((family) => [family.id, family])),
    lastFamilies: Object.fromEntries(
      allFamilies.flatMap(({ id, members }) => Object.keys(members).map((uid) => [uid, id])),
    ),
  };
  return { players, shared, records };
}
