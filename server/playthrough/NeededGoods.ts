import type { Row } from '#rules/tables';
import { type Pair, row } from '../core/tables';
import { rowsOf, type ScriptedPlayer } from './ScriptedPlayer';

export type Formula = Row<'manageBuildingFormula'>;

export const formulaOf = (buildId: number): Formula =>
  row('manageBuildingFormula', row('manageBuildingId', buildId)!.unlock1Formula)!;

/** Goods that the player needs, the most urgent first. For each missing product, its materials are added too. */
export class NeededGoods {
  readonly missing = new Map<number, number>();
  /** Items in the bag that are not reserved for needed goods. */
  private readonly spare: Map<number, number>;

  constructor(me: ScriptedPlayer) {
    this.spare = new Map(me.bag);
  }

  add(goods: readonly Pair[]): void {
    for (const { v1: id, v2: needed } of goods) {
      const held = Math.min(needed, this.spare.get(id) ?? 0);
      this.spare.set(id, (this.spare.get(id) ?? 0) - held);
      this.addNew(id, needed - held);
    }
  }

  /** Adds goods that must be newly made, even if the bag already has some. */
  addNew(id: number, count: number): void {
    if (count === 0) return;
    this.missing.set(id, (this.missing.get(id) ?? 0) + count);
    const formula = rowsOf('manageBuildingFormula').find(({ outputItem }) => outputItem === id);
    this.add(formula?.material.map(({ v1, v2 }) => ({ v1, v2: v2 * count })) ?? []);
  }

  spareOf(id: number): number {
    return this.spare.get(id) ?? 0;
  }
}
