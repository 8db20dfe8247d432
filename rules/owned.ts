import { ELEMENT_SHARDS, HEART_PETALS } from './item';
import type { Row, Tables } from './tables';

export interface Item {
  id: number;
  cnt: number;
  /** It comes in place of what is owned already, and a screen that names it says so. */
  isExchanged?: boolean;
}

/** Somebody who gets things, and the tables that tell of these. */
export interface Owner {
  /** What one has with an item: the pieces of a suit, or just the item. */
  partsOf(itemId: number): readonly number[];
  /** Whether another one of that would add nothing. */
  owns(partId: number): boolean;
  row<Name extends keyof Tables>(table: Name, id: number): Row<Name> | null | undefined;
}

const FINE = 4;
/** As many as for a king among the fairy sprites. */
const SHARDS_FOR_ROLE = 20;

/** What comes in place of another one. Nothing does for what can be had again and again. */
function inPlaceOf({ row }: Owner, id: number): Item | undefined {
  const piece = row('itemCloth', id);
  if (piece) return { id: HEART_PETALS, cnt: piece.quality >= FINE ? 10 : 5 };
  const role = row('characterId', id);
  if (role) return { id: ELEMENT_SHARDS + role.Identity, cnt: SHARDS_FOR_ROLE };
  const repeat = row('itemBag', id)?.repeatReward;
  return repeat && { id: repeat.v1, cnt: repeat.v2 };
}

/**
 * What somebody gets of a reward: clothes, roles, fairy sprites and blueprints are owned once and for good, so
 * something else comes in place of those that they have, and of all but the first of the same.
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
