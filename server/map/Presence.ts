import { Transaction } from '../core/Transaction';
import type { Player } from '../core/World';

export interface Visit {
  /** Key of the map, made by `mapKey` from its type, id and owner. */
  map: string;
  x: number;
  y: number;
}

/** The map and position of each player who is on a map. Not saved. */
export class Presence {
  private readonly visits = new Map<Player, Visit>();
  private readonly byMap = new Map<string, Set<Player>>();

  visitOf(player: Player): Readonly<Visit> | undefined {
    return this.visits.get(player);
  }

  playersOn(map: string): Player[] {
    return [...(this.byMap.get(map) ?? [])];
  }

  /** Sets the player's map and position, or removes the player from all maps if `visit` is undefined. */
  place(player: Player, visit: Visit | undefined): void {
    const before = this.visits.get(player);
    this.put(player, visit);
    Transaction.onRollback(() => this.put(player, before));
  }

  private put(player: Player, visit: Visit | undefined): void {
    const before = this.visits.get(player);
    if (before && before.map !== visit?.map) this.remove(player, before.map);
    if (!visit) {
      this.visits.delete(player);
      return;
    }
    this.visits.set(player, visit);
    const there = this.byMap.get(visit.map) ?? new Set();
    this.byMap.set(visit.map, there.add(player));
  }

  private remove(player: Player, map: string): void {
    const there = this.byMap.get(map)!;
    there.delete(player);
    if (there.size === 0) this.byMap.delete(map);
  }
}
