import { ELEMENT_SHARDS, HEART_PETALS } from './item';
import type { Row, Tables } from './tables';

export interface Item {
  id: number;
  cnt: number;
  /** Given in place of an item that the player already owns. Screens mention this next to the item. */
  isExchanged?: boolean;
}

/** A player who gets items, with access to the tables that describe them. */
export interface Owner {
  /** Parts of an item: the pieces of a suit, or just the item itself. */
  partsOf(itemId: number): readonly number[];
  /** Whether the player already owns this part, so that a second one would be useless. */
  owns(partId: number): boolean;
  row<Name extends keyof Tables>(table: Name, id: number): Row<Name> | null | undefined;
}

const FINE = 4;
/** Number of shards in place of a role that the player already owns. */
const SHARDS_FOR_ROLE = 20;

/**
 * The replacement for an item that the player already owns. Undefined for items that a player can own more than once.
 */
function inPlaceOf({ row }: Owner, id: number): Item | undefined {
  const piece = row('itemCloth', id);
  if (piece) return { id: HEART_PETALS, cnt: piece.quality >= FINE ? 10 : 5 };
  const role = row('characterId', id);
  if (role) return { id: ELEMENT_SHARDS + role.Identity, cnt: SHARDS_FOR_ROLE };
  const repeat = row('itemBag', id)?.repeatReward;
  return repeat && { id: repeat.v1, cnt: repeat.v2 };
}

/**
 * Returns the items that a player really gets for a reward. Clothes, roles, fairy sprites and blueprints can be owned
 * only once. Those that the player already has, and duplicates in the reward, are replaced with other items.
 */
export function rewardFor(owner: Owner, reward: readonly Item[]): Item[] {
  const met = new Set<number>();
  const exchanged = new Map<number, number>();
  const come = reward.flatMap((item) => {
    const parts = owner.partsOf(item.id);
    const repeats = parts.flatMap((id) => inPlaceOf(owner, id) ?? []);
    if (repeats.length === 0 || item.cnt === 0) return [item];
    const isNew = parts.some((id) => !met.has(id) && !owner.owns(id));
    for (const id of parts) met.add(id);
    const others = item.cnt - Number(isNew);
    for (const { id, cnt } of repeats) exchanged.set(id, (exchanged.get(id) ?? 0) + others * cnt);
    return isNew ? [{ id: item.id, cnt: 1 }] : [];
  });
  const inPlace = [...exchanged].filter(([, cnt]) => cnt > 0);
  return [...come, ...inPlace.map(([id, cnt]) => ({ id, cnt, isExchanged: true }))];
}
