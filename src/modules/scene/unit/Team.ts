/*
 * Maps each position to at most one fighter. `clear` and `teamAction` loop over the copy that
 * `members` makes.
 */
import type { BoneFighter } from './BoneFighter';
import type { ActionEnum } from './enums';

/** The fighters of one camp, by position. A fighter that is removed is also disposed of. */
export class Team {
  private readonly units = new Map<number, BoneFighter>();

  get members(): BoneFighter[] {
    return [...this.units.values()];
  }

  getUnit(position: number): BoneFighter | undefined {
    return this.units.get(position);
  }

  addUnit(unit: BoneFighter): void {
    // The fighter that already holds the position stays. The new one is disposed of, as its
    // constructor has already put its parts on the stage.
    if (this.units.has(unit.data.pos)) {
      console.error('addTeamError:', '该位置已经有单元了！！');
      unit.dispose();
    } else this.units.set(unit.data.pos, unit);
  }

  removeUnit(unit: BoneFighter): void {
    this.units.delete(unit.data.pos);
    unit.dispose();
  }

  teamAction(action: ActionEnum): void {
    for (const unit of this.members) unit.playAction(action);
  }

  clear(): void {
    for (const unit of this.members) this.removeUnit(unit);
  }
}
